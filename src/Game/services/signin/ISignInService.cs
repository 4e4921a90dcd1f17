namespace Tovrin;

/// <summary>Asks the player who they are.</summary>
public interface ISignInService
{
    Task<SignInAnswer> SignInAsync();
}

/// <param name="Code">Good once, for a credential; nothing when the player gave up.</param>
/// <param name="Error">What went wrong, in short and for the player.</param>
public sealed record SignInAnswer(string? Code, string? Error = null, string Message = "");
