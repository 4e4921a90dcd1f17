/*
 * Walks to the normal treasure box when it can be reached, spins its wheel once and keeps the
 * prize.
 */
namespace Tovrin;

/// <summary>A treasure box by the way: one turn of its wheel.</summary>
public sealed class TreasureChore : Chore
{
    public override bool IsDue => Box is { } box && Eyes.CanGet(box.Object.Position);

    public override double Rest => 300;

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static BuildingActor? Box => MapManager.Instance.TreasureBuilding?.GetBox(ELITE_TYPE.NORMAL);

    protected override async Task Do()
    {
        var box = Box!;
        // The walk also ends when the box is gone or another has taken its place; then no wheel is
        // open, and there is nothing to spin.
        await Enter(box, () => Open<UITreasureRoulettePopupView>() is not null || Box != box, 60);
        if (Open<UITreasureRoulettePopupView>() is null) return;
        await Press("Spin");
        await Until(static () => Sees("Keep"), "the wheel rests", 30);
        await Press("Keep");
    }
}
