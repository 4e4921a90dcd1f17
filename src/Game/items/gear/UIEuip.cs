namespace Tovrin;

/// <summary>A line about one option of a piece. Until the piece is unwrapped it shows only question marks.</summary>
public abstract class UIEuip : UIBaseCell
{
    public enum AnimState
    {
        UIEquipOpen,
        UIEquipIdle,
        UIEquipUnLock,
        UIEquipLock,
    }

    private const float PunchSeconds = 0.25f;

    private SceneObject objShown = null!;
    private SceneObject objHidden = null!;
    private Particles Sparks = null!;

    public GRADE_TYPE gradeType { get; protected set; }

    public AnimState State { get; private set; } = AnimState.UIEquipIdle;

    protected Picture IconImg { get; set; } = null!;

    protected Label TitleText { get; set; } = null!;

    protected Label ValueText { get; set; } = null!;

    /// <param name="item">With it the value grows by the piece's level.</param>
    /// <param name="isAbsStat">It is from the Underfloor, and never grows.</param>
    public abstract void Initialize(TableUpgradeStatData? stat, GRADE_TYPE grade, EquipmentItemData? item, bool isAbsStat);

    /// <summary>The player is choosing an option to roll again.</summary>
    public virtual void ChangeReset(bool reset) { }

    public void OnPlayAnim(AnimState state)
    {
        OnTransition(state);
        // A line that only tells something is no button.
        if (onClick is null) Get<Button>()?.SwitchedOn = false;
        var isQuiet = (State == AnimState.UIEquipUnLock && state != AnimState.UIEquipLock) || (state == AnimState.UIEquipOpen && gradeType == GRADE_TYPE.NORMAL);
        State = isQuiet ? AnimState.UIEquipIdle : state;
        objShown.SetActive(State != AnimState.UIEquipLock);
        objHidden.SetActive(State == AnimState.UIEquipLock);
        if (State is AnimState.UIEquipIdle or AnimState.UIEquipLock) return;

        Tween.StopAll(ValueText.Object, finish: true);
        Tween.Punch(ValueText.Object, 0.2f, PunchSeconds);
        if (State == AnimState.UIEquipUnLock) Sparks.Play();
    }

    protected abstract void OnTransition(AnimState state);

    protected void Write(string icon, string title, string value) => (IconImg.Sprite, TitleText.Text, ValueText.Text) = (ResourceManager.GetSprite(icon), title, value);
}
