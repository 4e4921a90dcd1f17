using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>The season pass follows the calendar.</summary>
public partial class UserShop
{
    /// <summary>Seconds ahead in which a pass counts as the next one: a day and an hour.</summary>
    private const int PassLookAhead = 90_000;

    [JsonIgnore]
    public TablePassGroupData? CurrentPassData => string.IsNullOrEmpty(CurrentPassKey) ? null : TableAccess.GetTablePassGroupData(CurrentPassKey);

    /// <summary>The pass that is about to start, while none runs.</summary>
    [JsonIgnore]
    public TablePassGroupData? NextPassData => CurrentPassData is null ? PassAt(APIManager.GetNowUnixTime() + PassLookAhead) : null;

    /// <returns>Whether another pass, or none, runs from now on.</returns>
    public bool CheckSeasonPass()
    {
        var key = PassAt(APIManager.GetNowUnixTime())?.Key ?? "";
        if (key == CurrentPassKey) return false;
        StartPass(key);
        HoldBackNextSeasonHero();
        gPassData.Clear();
        return true;
    }

    private static TablePassGroupData? PassAt(long time) =>
        TableAccess.GetTablePassGroupDictionary()?.Find(pass => UtilDunmere.IsEnableTime(time, pass.startTime, pass.endTime));

    private void StartPass(string key)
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
