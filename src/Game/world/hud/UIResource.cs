/*
 * Shows the counters for the gathered resources and owns the notes on the buttons of UIPackage.
 * SetUI swaps the three usual counters for the event's one according to the world, then has
 * UIPackage refresh its buttons. The note methods can be called singly whenever their own
 * condition may have changed.
 */
namespace Tovrin;

/// <summary>Wood, stone and roast, and the column of buttons beside them.</summary>
public class UIResource : UIBase
{
    /// <summary>With this much gold a visit to the pub is worth it.</summary>
    private const int PubGold = 100;

    private HudCounter Tree = null!;
    private HudCounter Stone = null!;
    private HudCounter Meat = null!;
    private HudCounter EventDrop = null!;

    public UIPackage UIPackage { get; set; } = null!;

    public Label TreeText => Tree.Text;

    public Label StoneText => Stone.Text;

    public Label MeatText => Meat.Text;

    public Label SEText => EventDrop.Text;

    private Picture SEMainImg => EventDrop.Icon;

    public override void OnEnter()
    {
        UIPackage.OnEnter();
        UpdateShopNote();
        UpdateNewbieNote(false);
        UpdatePubNote();
    }

    public override void OnRenewal() { }

    public override void OnExit() { }

    public void UpdateResource()
    {
        foreach (var counter in (HudCounter[])[Tree, Stone, Meat, EventDrop]) counter.Refresh();
    }

    /// <summary>
    /// A type not listed here ends up in Tree, so only resources of this column should be passed
    /// in.
    /// </summary>
    public void UpdateResource(RESOURCE_TYPE resourceType, int value) => (resourceType switch
    {
        RESOURCE_TYPE.EVT_DROP => EventDrop,
        RESOURCE_TYPE.MEAT => Meat,
        RESOURCE_TYPE.STONE => Stone,
        _ => Tree,
    }).CountIn(value);

    /// <summary>An event's world has a resource of its own in place of the three.</summary>
    public void SetUI()
    {
        var isEvent = UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;
        foreach (var counter in (HudCounter[])[Tree, Stone, Meat]) counter.Object.SetActive(!isEvent);
        // Being in an event's world is not enough: one record must belong to the current event
        // world and carry the WORLD_LEVEL flag. A record without eventInfo compares null with true
        // and so does not count.
        var hasDrop = isEvent && UserDataManager.UserEvent.eData.Values.Any(static record =>
            record.worldData == Logic_Event.curEWorldData && record.eventInfo?.HasFlag(EVENT_ELEMENT_FLAG.WORLD_LEVEL) == true);
        EventDrop.Object.SetActive(hasDrop);
        if (hasDrop) SEMainImg.Sprite = TableAccess.GetResourceItemSprite(RESOURCE_TYPE.EVT_DROP);
        UIPackage.SetBtn();
    }

    public void UpdateShopNote() => UIPackage.ShopNote.SetActive(UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT && Logic_Shop.HasNote());

    /// <summary>
    /// Forcing skips only the question whether there is news; a closed shop gets no note either
    /// way.
    /// </summary>
    public void UpdateNewbieNote(bool isForce) => UIPackage.newbieShopNote.SetActive(Logic_NewbieShop.IsOpen() && (isForce || Logic_NewbieShop.IsNewbieShopNote()));

    /// <summary>
    /// The limit itself counts: 100 gold lights the note, 99 does not.
    /// </summary>
    public void UpdatePubNote() => UIPackage.pubNote.SetActive(UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD) >= PubGold);
}
