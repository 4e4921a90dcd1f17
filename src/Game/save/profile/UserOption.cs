/*
 * Holds the player's settings as saved properties. InitData takes the language from the device and
 * leaves the rest to ClearPrologue, which therefore sets them back without touching the language;
 * a load only adds the notification types that LocalPush lacks.
 */
namespace Tovrin;

/// <summary>The player's switches.</summary>
public partial class UserOption : UserDataBase
{
    public SystemLanguage SystemLanguage { get; set; } = SystemLanguage.English;

    public bool IsBGM { get; set; }

    public bool IsSFX { get; set; }

    public bool IsHaptic { get; set; }

    /// <summary>Floating numbers: 0 none, 1 critical hits only, 2 all.</summary>
    public int IsFont { get; set; }

    public bool IsDeadBody { get; set; }

    public bool IsFx { get; set; }

    /// <summary>Which notifications the player wants; none until asked for.</summary>
    public Dictionary<LocalNotificationType, bool> LocalPush { get; set; } = [];

    public bool IsSleep { get; set; }

    public override void InitData()
    {
        SystemLanguage = SystemLanguages.OfDevice;
        ClearPrologue();
    }

    public override void ClearPrologue()
    {
        IsSleep = false;
        IsBGM = IsSFX = IsHaptic = IsDeadBody = IsFx = true;
        IsFont = 2;
        InitPush();
    }

    public override void OnStart() => AddMissingPushes();

    public void InitPush()
    {
        LocalPush.Clear();
        AddMissingPushes();
    }

    /// <summary>
    /// TryAdd succeeds only for a type without an entry: it stores false, and the answer is false.
    /// Otherwise the stored value is the answer, so asking can write to LocalPush.
    /// </summary>
    public bool IsPush(LocalNotificationType type) => !LocalPush.TryAdd(type, false) && LocalPush[type];

    public void SetPush(LocalNotificationType type, bool on) => LocalPush[type] = on;

    private void AddMissingPushes()
    {
        foreach (var type in Enum.GetValues<LocalNotificationType>()) LocalPush.TryAdd(type, false);
    }
}
