/*
 * Runs a producer's stock while its building stands on the map. Restore applies the bought
 * upgrades and then calls CheckTime, which turns the time away into batches; SetUp and StartEvent
 * start production too. CorCreateResource then adds a batch whenever the timer runs out and rests
 * while the stock is full. The routine and the collecting code share the same BuildingData, so
 * taking stock is what wakes a full producer.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A building that makes wood, stone, roast, gold or an item: a batch every few seconds until it is full, also while the player is away.</summary>
public sealed partial class ResourceBuildingActor : BuildingActor
{
    /// <summary>
    /// The position in this array is also the index into Define_BUILDING_RESOURCE_INIT, so a new
    /// order changes which building gets how many batches.
    /// </summary>
    private static readonly RESOURCE_TYPE[] FirstStocks = [RESOURCE_TYPE.TREE, RESOURCE_TYPE.STONE, RESOURCE_TYPE.GOLD, RESOURCE_TYPE.MAP];

    private Routine? _production;

    /// <summary>Its record in the save; none for a building that was finished during this visit.</summary>
    public UserBuildingData? UserBuildingData { get; private set; }

    private BuildingData Stock => BuildingData;

    private bool Produces => TableWorldBuildingData.Produces();

    public void CheckTime()
    {
        if (UserBuildingData is not { } record || !Produces) return;
        Stock.CatchUp(record);
        StartProduction();
    }

    /// <summary>The first of its kind has something to give right away.</summary>
    public override void StartEvent()
    {
        base.StartEvent();
        if (TableWorldBuildingData.index != 0 || Array.IndexOf(FirstStocks, Stock.ResourceType) is not (>= 0 and var place)) return;
        var now = APIManager.GetNowUnixTime();
        var batches = UtilDunmere.DefineInt("Define_BUILDING_RESOURCE_INIT", place);
        // With 5 to a batch, 2 batches and room for 8, the stock starts at 8, not 10.
        Stock.CurrentAmount = Math.Clamp(Stock.CreateAmount * batches, 0, Stock.CreateMax);
        Stock.RefreshCreateTime(now, Stock.SecondsOfStock);
        StartProduction();
    }

    protected override void OnRowKnown()
    {
        UserBuildingData = null;
        tableBuildingUpgradeData = UpgradeFrom(Level);
    }

    protected override void SetUp()
    {
        base.SetUp();
        StartProduction();
    }

    protected override void Restore(UserBuildingData? record)
    {
        UserBuildingData = record;
        base.Restore(record);
        if (record is null || !Produces) return;
        // Level 3 replays the steps of levels 0, 1 and 2. This has to come before CheckTime, which
        // reckons with the upgraded amount, room and pace.
        foreach (var step in TableWorldBuildingData.Upgrades().Where(step => step.level < Level)) Levelup(step, true);
        tableBuildingUpgradeData = UpgradeFrom(Level);
        BuildingBody?.SetLevel(Level);
        CheckTime();
    }

    private void ShowStock(int inFlight = 0)
    {
        BuildingUI?.SetDamage(Stock.CurrentAmount + inFlight, Stock.CreateMax);
        BuildingBody?.SetWorking(Stock.CurrentAmount < Stock.CreateMax);
    }

    private void StartProduction()
    {
        // Two loops at once would both advance the timer, so the old one stops first.
        _production?.Stop();
        _production = StartRoutine(CorCreateResource());
    }

    private IEnumerator CorCreateResource()
    {
        ShowStock();
        while (true)
        {
            do
            {
                // The timer isn't cleared first: a batch begun during the absence goes on from the
                // rest that CatchUp left.
                Stock.Timer += Clock.Delta;
                yield return null;
            }
            while (Stock.Timer < Stock.CreateTimer);
            Stock.CurrentAmount = Math.Clamp(Stock.CurrentAmount + Stock.CreateAmount, 0, Stock.CreateMax);
            ShowStock();
            BuildingBody?.Bounce();
            UIStateManager.Send(EventMessageKeys.Update_Resource_Building);
            yield return Wait.Until(() => Stock.CurrentAmount < Stock.CreateMax);
            // The time spent full doesn't count towards the next batch.
            Stock.Timer = 0;
        }
    }
}
