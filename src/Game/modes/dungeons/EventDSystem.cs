namespace Tovrin;

/// <summary>An event's chain of rooms, in which the party may get up once.</summary>
public sealed class EventDSystem : BaseSystem
{
    public override string? Door => null;

    public override async Task ReadyDungeon(ITableData? tableData, bool create)
    {
        await base.ReadyDungeon(tableData, create);
        RsrtCnt = 1;
    }
}
