namespace Tovrin;

/// <summary>Tells the player something outside the game's window.</summary>
public interface INotificationService
{
    /// <returns>A number to cancel it by.</returns>
    int Schedule(string title, string text, double seconds);

    void Cancel(int id);

    void CancelAll();
}
