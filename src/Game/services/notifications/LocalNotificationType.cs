namespace Tovrin;

public enum LocalNotificationType
{
    /// <summary>New heroes sit in the pub.</summary>
    PUB,
}
