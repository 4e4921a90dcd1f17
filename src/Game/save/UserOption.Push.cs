namespace Tovrin;

public partial class UserOption
{
    /// <summary>Which notifications the player wants; none until asked for.</summary>
    public Dictionary<LocalNotificationType, bool> LocalPush { get; set; } = [];

    public bool IsPush(LocalNotificationType type) => LocalPush.GetValueOrDefault(type);

    public void SetPush(LocalNotificationType type, bool on) => LocalPush[type] = on;
}
