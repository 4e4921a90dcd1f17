namespace Tovrin;

/// <summary>All that could go into one slot, below the details of the chosen piece. The first lesson on gear takes place here.</summary>
public sealed class UIEquipmentPartPopupView : UIEquipmentPartPopupBaseView
{
    private SceneObject BatchBtn = null!;

    /// <summary>This piece also comes first while a lesson runs.</summary>
    protected override string FocusDetail => "Item10400032";

    private static bool IsLesson => UserDataManager.Instance.IsPlayingTutorial();

    public override void OnEnter(UIEquipmentPartPopupModel model)
    {
        base.OnEnter(model);
        BatchBtn.SetActive(UserDataManager.User.Level + 1 >= UtilDunmere.DefineOrMax("Define_BATCHDISMANTLE_UNLOCKLV"));
        UtilDunmere.WaitFrame(static () => TellLesson(EventMessageKeys.COMPLETE_POPUP), 5);
    }

    public override void OnClickMount()
    {
        if (Mount()) UtilDunmere.WaitFrame(static () => TellLesson(EventMessageKeys.COMPLETE_EQUIPMENT), 5);
    }

    protected override IEnumerable<EquipmentItemData> InOrder(List<EquipmentItemData> pieces) =>
        base.InOrder(pieces).OrderByDescending(piece => IsLesson && piece.Key == FocusDetail);

    protected override void OnUnlocked()
    {
        base.OnUnlocked();
        UtilDunmere.WaitSecond(static () => TellLesson(EventMessageKeys.COMPLETE_UNLOCK), 0.3f);
    }

    private static void TellLesson(string message)
    {
        if (IsLesson) UIStateManager.Send(message);
    }
}
