/*
 * Climbs each candle that is open today and has a floor left, one after the other. Do picks the
 * candle and starts the first fight; Climb then fights on until it must stop, and goes home, from
 * where the next candle is reached.
 */
namespace Tovrin;

/// <summary>The Tall Candle, and the small ones on their days: floor after floor until one is lost.</summary>
public sealed class TowerChore : Chore
{
    private const int MostFloors = 12;

    public override bool IsDue => Sees("Challenge") && User.tBtn && Candles.Any();

    public override ChoreOrder Order => ChoreOrder.Fight;

    private static IEnumerable<UNIT_ATTRIBUTE> Candles => ((UNIT_ATTRIBUTE[])[UNIT_ATTRIBUTE.NONE, UNIT_ATTRIBUTE.STR, UNIT_ATTRIBUTE.DEX, UNIT_ATTRIBUTE.INT])
        .Where(static candle => Towers.NextFloor(candle) is not null && (candle == UNIT_ATTRIBUTE.NONE || (User.atBtn && Towers.IsOpenToday(candle))));

    protected override async Task Do()
    {
        // The list is fixed before the first climb, since Candles asks for the floors anew
        // whenever it is enumerated.
        foreach (var candle in Candles.ToList())
        {
            await Press("Challenge", "Tower");
            if (User.atBtn) await Press(button => button.Object.GetAbove<UITowerCell>()?.Attribute == candle, $"the candle {candle}");
            await Await<UITowerPopupView>();
            await Press("Start");
            await Await<UIBonfirePopupView>();
            await Press("Strongest", "Start");
            await Climb(candle);
        }
    }

    private async Task Climb(UNIT_ATTRIBUTE candle)
    {
        for (var (floors, reached) = (1, User.GetTowerLv(candle)); ; floors++)
        {
            await Fight<UITowerResultPopupView>();
            // A won fight must have raised the level by one: from level 7, the third fight has to
            // leave 10, and 9 means that it was lost.
            if (User.GetTowerLv(candle) < reached + floors || floors == MostFloors || Towers.NextFloor(candle) is null || !await TryPress("GoOn", 3)) break;
            await Until(static () => Open<UITowerResultPopupView>() is null, "the next floor begins");
        }
        await Press("Done");
        await Home();
    }
}
