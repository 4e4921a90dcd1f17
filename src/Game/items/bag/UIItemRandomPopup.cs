/*
 * Shows a chance box, opens as many as the slider says and presents what came out. OnEnter builds
 * a ChanceBox from the item row and passes its contents and limit to Show of the base view.
 * OnClickConfirm opens the boxes first, then lets SaveAndClose save, close the popup and only then
 * run the callback that sends the rewards to their own popup.
 */
namespace Tovrin;

/// <summary>Opens boxes of chance, and exchanges what is collected by the handful.</summary>
public class UIItemRandomPopupParam : UIBasePopupParam<UIItemRandomPopupParam>
{
    public string Key { get; set; } = "";

    /// <summary>The player came here for something that he lacks.</summary>
    public bool isNavi { get; set; }

    public static UIItemRandomPopupParam Create(string key)
    {
        var param = Create();
        param.Key = key;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Key, isNavi) = ("", false);
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        Key = content == SampleContent.Longest ? BagSamples.Parcel : BagSamples.OddSock;
    }
}

public class UIItemRandomPopupModel : UIBasePopupModel<UIItemRandomPopupParam>;

[OpenedBy(EventMessageKeys.OpenItemRandomPopup)]
public class UIItemRandomPopupState : UIBasePopupState<UIItemRandomPopupModel, UIItemRandomPopupView>;

public class UIItemRandomPopupView : UIItemBoxPopupView<UIItemRandomPopupModel>
{
    private ChanceBox? _box;

    public override void OnEnter(UIItemRandomPopupModel model)
    {
        base.OnEnter(model);
        if (TableAccess.GetTableItemData(model.Param.Key) is not { } item) return;
        _box = new ChanceBox(item, model.Param.isNavi);
        Show(item, _box.Contents, _box.Most);
    }

    public void OnClickConfirm()
    {
        // SaveAndClose sets this lock before its first await, so a second press during the save
        // can't open more boxes.
        if (IsCloseLock) return;
        // Null covers both a missing box and a refused opening, and leaves the popup open; an
        // empty list counts as success and closes it without a reward popup.
        if (_box?.Open(Count) is not { } rewards)
        {
            Toast.Show("LocalizeUIToast000001");
            return;
        }
        SaveAndClose("ITEM_RANDOM", () =>
        {
            if (rewards.Count > 0) UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards));
        }).Forget();
    }

    public override void OnExit()
    {
        base.OnExit();
        UIStateManager.Send(EventMessageKeys.Update_Bag_Note);
    }
}
