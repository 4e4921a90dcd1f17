/*
 * Shows items in three ways: as a catalogue, as a filtered list of heroes and as goods landing
 * beside the party. The catalogue needs only a new player's save and the popup canvas, and fills a
 * grid with cells from the item table. The other two start the running game and wait four seconds
 * before they touch its popups or its world.
 */
namespace Tovrin;

/// <summary>What the player can find, and how it comes to him.</summary>
internal static class GoodsExhibits
{
    private const int FirstRoom = 900;

    /// <summary>Charms, every slot of every place with the grades in turn, the crests and one room service.</summary>
    [Exhibit]
    private static void GoodsCatalogue()
    {
        SampleGame.NewPlayer();
        var panel = new SceneObject("Panel", UIManager.Instance.PopupCanvas).Add<Picture>();
        panel.Sprite = ResourceManager.GetSprite("panel");
        panel.Layout.Place(0, 0, 720, 1280);
        var grid = panel.Object.Add<Grid>();
        (grid.Padding, grid.Gap) = (new Margins(12), new Vector2(2));

        foreach (var item in TableAccess.GetTableItemDictionary()!.FindAll(IsShown))
            Logic_ItemNavigation.SetInvenCellNonDisplayCount(PoolManager.UIPool.Spawn<UIInventoryCell>(panel.Object)!, item.Key);

        // Items without an equipment row show only if they are charms. Equipment up to NECKLACE
        // must have the grade index % 10 / 2, in whole numbers: an index ending in 4 or 5 shows
        // only with grade 2. Categories beyond it go by World instead.
        static bool IsShown(TableItemData item) => TableAccess.GetTableEquipData(item.itemDetailKey) is { } equip
            ? equip.category > (int)EQUIP_TYPE.NECKLACE ? equip.World <= FirstRoom : (int)item.itemGrade == equip.index % 10 / 2
            : item.itemType == ITEM_TYPE.CHARM;
    }

    [Exhibit]
    private static async Task GoodsFilteredHeroes()
    {
        await RunningGame.Start();
        await Delay.Seconds(4);
        UIStateManager.Send(EventMessageKeys.OpenHeroManagementPopup);
        await Delay.Seconds(1);
        var filter = UIManager.Instance.PopupCanvas.GetBelow<DropdownFilter>()!;
        filter.Object.GetBelow<DropDown>()!.Chosen = (int)Logic_Filter.HeroFilterType.RARE;
        // Called by hand after the choice is written, so that it runs with RARE already chosen.
        filter.OnChange();
    }

    [Exhibit]
    private static async Task GoodsArriving()
    {
        await RunningGame.Start();
        await Delay.Seconds(4);
        // Measured from where the party stands, so it can be worked out only once the game runs.
        var place = HeroManager.Instance.GroupPoint + new Vector2(2, -4);
        UtilDunmere.GetDropItem(new DropItemData("Item001432", 1, 1), place + new Vector2(-1, 0), null, false);
        // This one is a routine and has to be started; the calls around it act directly. No wait
        // follows, so the task ends while the goods are still arriving.
        Routine.Start(UtilDunmere.CorDropResource(place + new Vector2(3, 0), RESOURCE_TYPE.TREE, 22, RSN_KEY.DROP, true));
        UtilDunmere.GetReward(new RewardData(REWARD_TYPE.RESOURCE, nameof(RESOURCE_TYPE.GOLD), 500), place, RSN_KEY.QST);
        UtilDunmere.GetReward(new RewardData("Item001312", 1), place, RSN_KEY.QST);
        UtilDunmere.GetReward(new RewardData("Item003002", 5), place, RSN_KEY.QST);
    }
}
