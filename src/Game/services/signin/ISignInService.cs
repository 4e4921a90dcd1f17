namespace Tovrin;

/// <summary>Asks the player who they are.</summary>
public interface ISignInService
{
    Task<SignInAnswer> SignInAsync();

    /// <summary>Without asking, for a player whom the service remembers. The game's own remembers nobody.</summary>
    Task<SignInAnswer> SignInSilentlyAsync() => Task.FromResult(new SignInAnswer(null));

    /// <summary>With the platform's account for games, where it has one.</summary>
    Task<SignInAnswer> SignInForGamesAsync() => SignInAsync();

    /// <returns>Whether the service knows the holder of this token.</returns>
    Task<bool> SignInByIdentityAsync(string identityToken) => Task.FromResult(false);

    /// <param name="disconnects">The account also takes back what it has allowed the game.</param>
    void SignOut(bool disconnects) { }
}

/// <param name="Code">Good once, for a credential; nothing when the player gave up.</param>
/// <param name="Error">What went wrong, in short and for the player.</param>
public sealed record SignInAnswer(string? Code, string? Error = null, string Message = "");
