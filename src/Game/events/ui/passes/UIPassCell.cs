/*
 * Draws one level of a pass and hands clicks back to that pass. Initialize binds the row and the
 * pass that later clicks use; a reward click then opens a popover or calls Reach, and a level-up
 * click asks before it buys.
 */
namespace Tovrin;

/// <summary>One level of a pass, with a reward for each tier. The next level can be bought.</summary>
public sealed class UIPassCell : Component
{
    private Picture Card = null!;
    private Picture LvImg = null!;
    private Label LvText = null!;
    private List<UIInventoryCell> InventoryCells = [];
    private List<SceneObject> LockObj = [];
    private SceneObject LevelObj = null!;
    private Label CostText = null!;
    private TablePassItemData _row = null!;
    private Pass _pass = null!;

    public void Initialize(TablePassItemData row, Pass pass)
    {
        (_row, _pass) = (row, pass);
        var (isReached, isDue) = (row.index <= pass.Level, false);
        foreach (var (tier, cell) in InventoryCells.Index())
        {
            var isTaken = pass.IsTaken(tier, row.index);
            cell.Initialize(pass.RewardOf(row, tier));
            cell.onClick = () => OnClickReward(tier);
            cell.SetCheck(isTaken);
            cell.SetDisable(isTaken);
            cell.SetNote(pass.CanClaim(tier, row.index));
            LockObj[tier].SetActive(!pass.IsOwned(tier));
            // One claimable tier is enough to mark the whole level as due.
            isDue |= pass.CanClaim(tier, row.index);
        }
        (LvText.Text, CostText.Text) = ($"{row.index}", $"{pass.LevelCost}");
        // Due wins over reached. At level 5, row 3 is card-hot with a reward to claim and card
        // without; row 6, with nothing to claim, is card-done.
        Card.Sprite = ResourceManager.GetSprite(isDue ? "card-hot" : isReached ? "card" : "card-done");
        LvImg.Sprite = ResourceManager.GetSprite(isReached ? "tag-gold" : "tag-grey");
        LevelObj.SetActive(row.index == pass.Level + 1);
    }

    /// <summary>
    /// Must follow Initialize, which sets the object anew.
    /// </summary>
    public void DisableLevelObj() => LevelObj.SetActive(false);

    public void OnClickReward(int tier)
    {
        var cell = InventoryCells[tier];
        if (_pass.Group is null) return;
        // Ownership of the tier is not asked here, so a reached reward of a locked tier also goes
        // to Reach.
        if (_row.index > _pass.Level || _pass.IsTaken(tier, _row.index)) cell.OnClickPopover();
        else _pass.Reach(_row, tier, UtilDunmere.GetRectToWorldPos(cell.Object));
    }

    public void OnClickLevelUp()
    {
        // After the last level Next is null and nothing is asked. The locals keep the answer tied
        // to this pass even if the cell is bound anew meanwhile.
        if (_pass is not { Group: { } group, Next: { } next } pass) return;
        var question = UtilDunmere.LocalizeFormat("LocalizeEvents_BuyLevel", next.index, Prices.Text(RESOURCE_TYPE.DIA, pass.LevelCost));
        Question.Ask("LocalizeUIItemPurchase000000", $"{question}\n{UtilDunmere.Localize("LocalizeUIItemPurchase000001")}", () => pass.BuyLevel(group));
    }
}
