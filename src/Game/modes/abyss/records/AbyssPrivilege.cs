namespace Tovrin;

/// <summary>The privilege that is sold for the abyss. The days between two seasons are not counted against it.</summary>
public sealed partial class AbyssPrivilege
{
    private const int Day = 86400;

    public bool isActive { get; set; }

    /// <summary>When it ends, in Unix seconds.</summary>
    [SavedTime(SavedTime.Wait)] public long leftTime { get; set; }

    public bool HasPrivilege() => isActive;

    /// <summary>The seconds that it still lasts.</summary>
    public long DiffTime() => isActive ? leftTime - APIManager.GetNowUnixTime() : 0;

    /// <summary>Begins anew: what was left is not added.</summary>
    public void OnActive() => (isActive, leftTime) = (true, APIManager.GetNowUnixTime() + UserShop.PrivilegeSeconds);

    /// <summary>True when the item is this privilege.</summary>
    public bool AddPrivilege(string key)
    {
        if (key != ItemKeys.AbyssPrivilege) return false;
        OnActive();
        if (!UserDataManager.UserAbyss.HasOpenAbyssSeason()) AddDiffTime();
        return true;
    }

    public void AddDiffTime() => leftTime += UserDataManager.UserAbyss.abyssSchedule.GetCorrectionAbyssPrivilegeLeftTime() * Day;

    public void SeasonEnd()
    {
        if (!isActive) return;
        if (DiffTime() < 1) OnExpiration();
        else AddDiffTime();
    }

    public void OnExpiration() => Clear();

    public void Clear()
    {
        (isActive, leftTime) = (false, 0);
        if (PlayerPrefsManager.AbyssAutoEnter != 0) PlayerPrefsManager.AbyssAutoEnter = 0;
    }

    /// <summary>How long it still lasts, or how long it would.</summary>
    public string GetLeftTimeText() => UtilDunmere.LocalizeFormat("LocalizePackageDesc000030", OfferTime.DaysOrHours(isActive ? DiffTime() : UserShop.PrivilegeSeconds));
}
