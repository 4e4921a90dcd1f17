namespace Tovrin;

/// <summary>The field as far as it stands. Saved data is loaded and changed before there is a map or a party, too.</summary>
public static class LiveField
{
    private static readonly Held<bool> Halted = new(() => false);

    /// <summary>For trials: what the field brings by itself would hide what they compare.</summary>
    internal static bool IsHalted
    {
        get => Halted.Value;
        set => Halted.Value = value;
    }

    public static MapManager? Map => MapManager.IsValid() ? MapManager.Instance : null;

    public static UnitManager? Units => UnitManager.IsValid() ? UnitManager.Instance : null;

    public static HeroManager? Party => HeroManager.IsValid() ? HeroManager.Instance : null;

    /// <summary>
    /// A lesson has the player's attention, or he is leaving, and nothing is saved: so nobody fights, camps or gathers either. Fades,
    /// poses, building shows, the camera and windows go on, since lessons wait for them.
    /// </summary>
    public static bool IsStill =>
        IsHalted || HostApplication.IsFieldClosed || (UserDataManager.IsLoaded && (UserDataManager.UserTutorial.IsPlaying() || UserDataManager.Instance.Block_SAVE) && !UserDataManager.User.IsPrologue());

    /// <summary>Without a map the player counts as being in the world.</summary>
    public static FIELD_TYPE Kind => UserDataManager.CurrentField;

    public static bool IsWorld => UtilDunmere.IsWorld(Kind);

    public static bool IsAbyss => Kind.HasFlag(FIELD_TYPE.ABYSS);

    /// <summary>Whether a bonus that is meant for these fields counts here.</summary>
    public static bool IsWithin(FIELD_TYPE fields) => fields.HasFlag(Kind);
}
