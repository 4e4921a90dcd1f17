/*
 * Lists each draw of a batch in the reward popup and chooses what follows it. If some draw was not
 * new, OnExit opens the result popup, which calls EndPurchase when it closes; otherwise
 * EndPurchase is called here. Either way the purchase is ended by the last popup.
 */
namespace Tovrin;

/// <summary>The reward popup for a batch of keepsakes. What has risen or paid mileage is told afterwards.</summary>
public sealed class UICompensationCharmPopupView : UICompensationPopupView
{
    private readonly List<UIAncientCell> charmCell = [];
    private CharmRewardDatas _batch = new();

    protected override IReadOnlyList<Component> Shown => charmCell;

    /// <summary>The last popup of a draw has closed.</summary>
    public static void EndPurchase()
    {
        if (UserDataManager.UserTutorial.IsPlaying())
        {
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenRuinsPopup);
            UIStateManager.Send(EventMessageKeys.COMPLETE_DRAW);
        }
        UIStateManager.Send(EventMessageKeys.OnCompletePubCharm);
    }

    public override void GenerateCell()
    {
        OnClear();
        // Without a batch the list stays empty, and OnExit goes straight to EndPurchase.
        _batch = Model.Param.charmData ?? new();
        // Copies get a cell each, but only the first of a new keepsake is marked as new.
        foreach (var drawn in _batch.datas) UIAncientCell.Spawn(charmCell, Root, drawn.key, null).OnActiveNew(drawn.isNew);
        Arrange(UIAncientCell.Ratio, _batch.hasLegend);
    }

    public override void OnClear() => UIAncientCell.Release(charmCell);

    public override void OnExit()
    {
        base.OnExit();
        if (_batch.hasLvUpItem) UIStateManager.Send(EventMessageKeys.OpenCompensationCharmResultPopup, UICompensationCharmResoultPopupParam.Create(_batch));
        else EndPurchase();
    }
}
