/*
 * Builds the profile's starting states and carries it through load and calendar. InitData sets up
 * the prologue and ClearPrologue the real start; each sets its own values first and then calls
 * StartAfresh for the common rest. OnStart adjusts the profile's values and fetches the table rows
 * that levels and wallet rely on. The Change methods and EndSeason renew what is limited by time.
 */
namespace Tovrin;

/// <summary>A new player, each start, and the turns of the calendar.</summary>
public partial class User
{
    /// <summary>The prologue shows the game as a veteran plays it.</summary>
    public const int PrologueLevel = 59;

    private const int LargestStoredMax = 1250;

    public override void InitData()
    {
        (Level, ExpBonus, CurrentWorld) = (PrologueLevel, 0, 0);
        rCTime = lastSeason = ldefSeason = 0;
        updateTime = playTime = 0;
        ggLogin = apLogin = false;
        playDay = 1;
        lastDay = APIManager.GetNowUnixTime();
        // Must follow the assignment of Level, from which StartAfresh looks up the next level's
        // row.
        StartAfresh();
    }

    public override void ClearPrologue()
    {
        (Level, ExpBonus, CurrentWorld) = (0, 1, 1);
        lastSeason = ldefSeason = APIManager.GetCurrentSeason();
        // The define is in minutes and rCTime in seconds: 30 becomes 1800.
        rCTime = UtilDunmere.DefineInt("Define_DEFAULT_CAMP_TIME") * 60;
        lastTime = APIManager.GetNowUnixTime();
        StartAfresh();
    }

    public override void OnStart()
    {
        // InitData leaves 0 here, which as a factor would wipe out all experience.
        ExpBonus = Math.Max(ExpBonus, 1);
        LookUpNextLevel();
        campMaxUp = TableAccess.GetTableDefineData("Define_CAMP_MAX_UP");
        foreach (var type in (ReadOnlySpan<RESOURCE_TYPE>)[RESOURCE_TYPE.MEAT, RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE])
        {
            var entry = GetResourceData(type);
            // Limits only the base maximum, 1400 to 1250 for example; GetMaxValue still adds the
            // storehouse bonuses on top, and the amount held isn't touched.
            entry.max = Math.Min(entry.max, LargestStoredMax);
        }
        portrait.OnStart();
    }

    public override void ChangeDay()
    {
        // Sets the time instead of adding to it, so what was left of yesterday's lapses.
        rCTime = TotalGlobalStat.GetCampTime();
        dCnt = 0;
        AddResource(RESOURCE_TYPE.RUINS, UtilDunmere.DefineInt("Define_RUINS_RESOURCE_VALUE"), "CHANGE_DAY");
        Craft.ChangeDay();
    }

    public override void ChangeWeek() => Craft.ChangeWeek();

    public override void ChangeMonth() => Craft.ChangeMonth();

    public override void EndSeason(FIELD_TYPE fieldType)
    {
        if (fieldType == FIELD_TYPE.DEFENCE) ldefSeason = APIManager.GetCurrentSeason();
        if (fieldType != FIELD_TYPE.DIMENSION) return;

        lastSeason = APIManager.GetCurrentSeason();
        // Half of what lies above the reset level is climbed again.
        var best = Math.Max(dMaxLv, dLogLv);
        var reset = UtilDunmere.DefineInt("Define_RIFT_RESET_LV");
        // With a reset level of 100, a best of 161 gives 100 + 61 / 2 = 130, since the division
        // rounds down. A best below 100 leaves both levels as they are.
        if (best >= reset) dLv = dMaxLv = reset + ((best - reset) / 2);
        SetAmount(RESOURCE_TYPE.DIMENSIONAL_STONE, 0);
    }

    /// <summary>What a new player and one who has just left the prologue have in common.</summary>
    private void StartAfresh()
    {
        Exp = TrainingLevel = 0;
        TwLv = sTwLv = dTwLv = iTwLv = 0;
        dLv = dMaxLv = dCnt = gLv = gMaxLv = dfLv = dfMaxLv = 0;
        nBhLv = tBhLv = iBhLv = bBhLv = buBhLv = 0;
        nBhMaxLv = tBhMaxLv = iBhMaxLv = bBhMaxLv = buBhMaxLv = 0;
        InfinityLv.Clear();
        CurInfLv = IsCamp = IsReturn = 0;
        CampTime = ReturnTime = 0;
        trBtn = pBtn = eBtn = bBtn = mBtn = ddBtn = tBtn = atBtn = false;
        dBtn = spBtn = gBtn = dfBtn = rnBtn = atfBtn = rdBtn = bhBtn = false;
        hPower = tExp = tTree = tStone = tMeat = tRStone = 0;
        maxDPS = 0;
        FillWallet();
        LookUpNextLevel();
        // TrainingLevel is 0 by now, so this clears the bonuses that earlier training gave.
        UpdateLevelStat();
        storyData.Clear();
        contributionData.Clear();
        portrait.Clear();
        Craft.Clear();
        recodingData.Clear();
    }
}
