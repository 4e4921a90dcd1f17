namespace Tovrin;

/// <summary>The privilege that is sold for the abyss.</summary>
public sealed partial class AbyssPrivilege
{
    public bool isActive { get; set; }

    /// <summary>When it ends, in Unix seconds.</summary>
    public long leftTime { get; set; }

    /// <summary>Begins anew: what was left is not added.</summary>
    public void OnActive() => (isActive, leftTime) = (true, APIManager.GetNowUnixTime() + UserShop.PrivilegeSeconds);

    /// <summary>True when the item is this privilege.</summary>
    public bool AddPrivilege(string key)
    {
        if (key == ItemKeys.AbyssPrivilege) OnActive();
        return key == ItemKeys.AbyssPrivilege;
    }
}
