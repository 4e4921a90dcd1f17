using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The season pass follows the calendar.</summary>
public partial class UserShop
{
    /// <summary>Seconds ahead in which a pass counts as the next one: a day and an hour.</summary>
    private const int PassLookAhead = 90_000;

    private const int MostKeptPasses = 3;

    private static readonly string[] PassProducts = ["Shop990000", "Shop990001", "Shop990003", "Shop990004"];

    [JsonIgnore]
    public TablePassGroupData? CurrentPassData => string.IsNullOrEmpty(CurrentPassKey) ? null : TableAccess.GetTablePassGroupData(CurrentPassKey);

    /// <summary>The pass that is about to start, while none runs.</summary>
    [JsonIgnore]
    public TablePassGroupData? NextPassData => CurrentPassData is null ? PassAt(APIManager.GetNowUnixTime() + PassLookAhead) : null;

    /// <summary>During the sale, and for everybody who has never bought a pass.</summary>
    [JsonIgnore]
    public bool IsPassSale => APIManager.GetNowUnixTime() is var now
        && ((UtilDunmere.DefineInt("Define_PASS_SALE_TIME", 0) < now && now < UtilDunmere.DefineInt("Define_PASS_SALE_TIME", 1))
            || PassProducts.All(key => PurchaseDatas.GetValueOrDefault(key) == 0));

    [JsonIgnore] public string PassProduct => IsPassSale ? "Shop990003" : "Shop990000";

    [JsonIgnore] public string PassPremiumProduct => IsPassSale ? "Shop990004" : "Shop990001";

    [JsonIgnore] public string PassUpgradeProduct => IsPassSale ? "Shop990005" : "Shop990002";

    /// <summary>The player has earned something on the running pass; a level may have used all of it up.</summary>
    public bool HasPassProgress => CurrentPassData is not null && (PassExp > 0 || PassLv > 1);

    /// <summary>
    /// A pass ends only when its time is over. One that a clock which was ahead has begun too early gives way to the former one, and goes
    /// on with the next season; if nothing is known of the former, it lasts until the end of the next.
    /// </summary>
    /// <returns>Whether another pass, or none, runs from now on.</returns>
    public bool CheckSeasonPass()
    {
        var now = APIManager.GetNowUnixTime();
        var running = PassAt(now);
        var key = running?.Key ?? "";
        if (key == CurrentPassKey) return false;
        var kept = KeptPasses.Find(pass => pass.Key == key);
        if (kept is null && CurrentPassData?.startTime > now)
        {
            if (running is not null && PassAt(running.endTime) is { } next) CurrentPassKey = next.Key;
            return false;
        }
        if (running is not null) kept ??= KeptPasses.Find(pass => TableAccess.GetTablePassGroupData(pass.Key)?.startTime > now);
        KeepPass();
        InitPass(key);
        if (kept is not null) Resume(kept);
        HoldBackNextSeasonHero();
        return true;
    }

    public void InitPass(string key)
    {
        ResetPass(key);
        UserDataManager.UserInventory.UpdatePassive(true);
    }

    /// <summary>Experience for the season pass; lost between seasons.</summary>
    public void AddPassExp(int exp)
    {
        if (CurrentPassData is null && PassAt(APIManager.GetNowUnixTime()) is { } begun) InitPass(begun.Key);
        if (CurrentPassData is { } pass) (PassLv, PassExp) = pass.Climb(PassLv, PassExp + exp);
    }

    public void PassActive(bool active)
    {
        if (!active || CurrentPassData is null) return;
        CurrentPassActive = true;
        SetDefaultContract();
        SavePass();
    }

    /// <summary>The season's hero joins, and plays at the player's level.</summary>
    public void SetDefaultContract()
    {
        if (CurrentPassData?.seasonHero is not { Length: > 0 } hero) return;
        var heroes = UserDataManager.UserHero;
        if (heroes.FindHero(hero) is null)
        {
            heroes.AddHero(hero, RSN_KEY.SEASON_PASS, 0, 0, -1);
            UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(hero));
        }
        heroes.ContractHero(CONTRACT_TYPE.PASS, hero, clearTime: true);
    }

    /// <summary>A bought pass stays bought, whatever the server says.</summary>
    internal static void SavePass() => ServerSave.Upload("Pass").Forget();

    private static TablePassGroupData? PassAt(long time) =>
        TableAccess.GetTablePassGroupDictionary()?.Find(pass => UtilDunmere.IsEnableTime(time, pass.startTime, pass.endTime));

    private void KeepPass()
    {
        if (CurrentPassKey is { Length: > 0 } key)
        {
            KeptPasses.Add(new KeptPass
            {
                Key = key,
                Active = CurrentPassActive,
                Up = PassUp,
                Level = PassLv,
                Exp = PassExp,
                Free = [.. FreePassRewards],
                Premium = [.. PremiumPassRewards],
                Growth = gPassData,
            });
            if (KeptPasses.Count > MostKeptPasses) KeptPasses.RemoveAt(0);
        }
        gPassData = new GrowthPassData();
    }

    private void Resume(KeptPass kept)
    {
        KeptPasses.Remove(kept);
        (CurrentPassActive, PassUp, PassLv, PassExp, FreePassRewards, PremiumPassRewards, gPassData) = (kept.Active, kept.Up, kept.Level, kept.Exp, kept.Free, kept.Premium, kept.Growth);
        UserDataManager.UserInventory.UpdatePassive(true);
    }

    private void ResetPass(string key)
    {
        CurrentPassKey = key;
        CurrentPassActive = PassUp = false;
        PassLv = 1;
        PassExp = 0;
        FreePassRewards.Clear();
        PremiumPassRewards.Clear();
    }

    private void HoldBackNextSeasonHero()
    {
        if (CurrentPassData is null) return;
        foreach (var drop in TableAccess.RowsOf(TableAccess.GetTableDropItemDictionary())) drop.RemoveNextSeasonItem();
    }

    /// <summary>The hero of a season is won by its pass first, and the next season's hero stays a surprise.</summary>
    public bool IsKeptByPass(string heroKey)
    {
        if (CurrentPassData is not { } running) return NextPassData is { } next && (heroKey == next.seasonHero || heroKey == next.nextHero);
        return heroKey == running.nextHero || (heroKey == running.seasonHero && UserDataManager.UserHero.FindHero(heroKey) is null);
    }
}
