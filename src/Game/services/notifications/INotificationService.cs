namespace Tovrin;

/// <summary>Tells the player something outside the game's window.</summary>
public interface INotificationService
{
    /// <summary>Where notes can't be shown, nothing offers them.</summary>
    bool IsAvailable => true;

    void Register(NotificationChannel channel) { }

    /// <summary>Ends when the player has answered, whatever he said. A desktop doesn't ask.</summary>
    Task AskPermissionAsync() => Task.CompletedTask;

    /// <returns>A number to cancel it by.</returns>
    int Schedule(string title, string text, double seconds, string channel);

    void Cancel(int id);

    void CancelAll();
}

/// <summary>A kind of note that the player can switch off in his system. Ours have the usual importance, a badge, and neither light nor vibration.</summary>
public sealed record NotificationChannel(string Id, string Name, string Description);
