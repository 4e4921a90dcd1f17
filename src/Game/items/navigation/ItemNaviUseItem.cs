/*
 * Offers a held item that can be turned into the wanted one. OnEnter draws the line and sets Take,
 * which leads to OnBtnTrade; there the item's type decides between opening a box popup and filling
 * up with blank cards at once.
 */
namespace Tovrin;

/// <summary>Something that the player holds and can turn into the item: a box, or blank cards.</summary>
public sealed class ItemNaviUseItem : ItemNaviCell
{
    private Picture Card = null!;
    private Picture TradeBtn = null!;
    private UIInventoryCell UIInventoryCell = null!;
    private Label NameText = null!;
    private Label TradeText = null!;

    public void OnEnter(string itemKey, int needAmount, string heroKey)
    {
        // The key must have a table row, as its type and name are read without a check.
        var item = TableAccess.GetTableItemData(itemKey)!;
        Logic_ItemNavigation.SetInvenCellAndCount(UIInventoryCell, itemKey, Logic_ItemNavigation.GetItemCount(itemKey));
        NameText.Text = UtilDunmere.Localize(item.name);
        TradeText.Key = item.itemType == ITEM_TYPE.RESOURCE ? "LocalizeGoods_Write" : "LocalizeGoods_Open";
        // One of a pair opens nothing yet.
        var opens = item.itemType is not (ITEM_TYPE.ITEM_RAN or ITEM_TYPE.ITEM_EX) || new ChanceBox(item, isMissing: true).Most > 0;
        // Only a chance box whose Most is 0 looks closed. Take is set all the same, and OnBtnTrade
        // does not look at this flag.
        Card.Sprite = ResourceManager.GetSprite(opens ? "card-hot" : "card");
        TradeBtn.SetGrey(!opens);
        Take = () => OnBtnTrade(item, needAmount, heroKey);
    }

    private static void OnBtnTrade(TableItemData item, int needAmount, string heroKey)
    {
        // Both kinds of box only open their popup and leave this one open; needAmount and heroKey
        // matter to blank cards alone.
        if (item.itemType is ITEM_TYPE.ITEM_RAN or ITEM_TYPE.ITEM_EX)
        {
            var box = UIItemRandomPopupParam.Create(item.Key);
            box.isNavi = true;
            UIStateManager.Send(EventMessageKeys.OpenItemRandomPopup, box);
        }
        else if (item.itemType == ITEM_TYPE.ITEM_SEL)
        {
            var box = UIItemSelectPopupParam.Create(item.Key);
            box.RSN = RSN_KEY.RECHARGE;
            UIStateManager.Send(EventMessageKeys.OpenItemSelectPopup, box);
        }
        else if (UtilDunmere.ParseResource(item.itemDetailKey) is >= RESOURCE_TYPE.PIECE_NORMAL and <= RESOURCE_TYPE.PIECE_LEGEND and var resource
            && new BlankCards(resource, item.Key).FillUp(heroKey, needAmount))
        {
            // FillUp runs inside the condition, and only for resources from PIECE_NORMAL to
            // PIECE_LEGEND. If it returns false, the popup stays open and no update is sent.
            SoundManager.OnPlay("SOUND_ETC_0008");
            UIPopItemNavigationView.Close();
            UIStateManager.Send(EventMessageKeys.Update_Resource);
        }
    }
}
