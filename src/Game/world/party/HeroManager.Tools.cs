/*
 * Decides whether gathering uses an event's axe or pick in place of the plain one, and shows that
 * tool's effect at the target. ToolFor answers for the rest: if SetDirty was called, it first has
 * SetToolName count the bag again, then looks the item up. Where it returns null, the image keys
 * fall back to the plain pictures and no effect spawns. Call SetDirty after the bag's tools
 * change, or the old answer stands.
 */
namespace Tovrin;

/// <summary>Season events lend the heroes a better axe and a better pick.</summary>
public partial class HeroManager
{
    private const string EventAxe = "Item009101";
    private const string EventPick = "Item009102";

    private bool _toolsAreStale = true;

    /// <summary>
    /// Holds what SetToolName last found; reading it doesn't count the bag again, as ToolFor does
    /// when the flags are stale.
    /// </summary>
    public bool hasEventWoodTool { get; private set; }

    public bool hasEventORETool { get; private set; }

    public string WoodItemImgKey => ToolFor(RESOURCE_TYPE.TREE)?.image ?? "Ax_01";

    public string OREItemImgKey => ToolFor(RESOURCE_TYPE.STONE)?.image ?? "Pick_01";

    /// <summary>The bag's tools may have changed.</summary>
    public void SetDirty() => _toolsAreStale = true;

    public void SetToolName()
    {
        var bag = UserDataManager.UserInventory;
        hasEventWoodTool = bag.GetInventoryItemCount(EventAxe) > 0;
        hasEventORETool = Logic_Event.FindEventDataWithToolItemKey(EventPick) is not null && bag.GetInventoryItemCount(EventPick) > 0;
        _toolsAreStale = false;
    }

    /// <summary>An event's tool sparkles where it strikes.</summary>
    public void SpawnGatheringEffect(RESOURCE_TYPE type, Vector2 targetPos)
    {
        if (ToolFor(type) is { } tool) SpawnToolEffect(targetPos, tool.Key);
    }

    public static void SpawnToolEffect(Vector2 targetPos, string toolItemKey)
    {
        // Effects switched off, an unknown item or a pool that takes no spawner each end it here,
        // before Spawn asks for the same key.
        if (!UserDataManager.UserOption.IsFx || TableAccess.GetTableItemData(toolItemKey) is not { } tool || !PoolManager.EffectPool.TryAddSpawner(tool.itemDetailKey)) return;
        var place = targetPos + new Vector2(Chance.Range(0.1f, 0.4f), Chance.Range(0.1f, 0.4f));
        PoolManager.EffectPool.Spawn<EffectActor>(tool.itemDetailKey, position: place)?.StartTime(1);
    }

    /// <summary>The event's tool that the party has for this work, if any.</summary>
    public TableItemData? ToolFor(RESOURCE_TYPE type)
    {
        if (_toolsAreStale) SetToolName();
        return type switch
        {
            RESOURCE_TYPE.TREE when hasEventWoodTool => TableAccess.GetTableItemData(EventAxe),
            RESOURCE_TYPE.STONE when hasEventORETool => TableAccess.GetTableItemData(EventPick),
            _ => null,
        };
    }
}
