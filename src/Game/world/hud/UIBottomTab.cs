namespace Tovrin;

/// <summary>The foot of the HUD: the heroes, who of them comes along, and what the party can do in the field.</summary>
public partial class UIBottomTab : UIBase
{
    private Label CountText = null!;
    private HudButton ManageBtn = null!;
    private HudButton BonfireBtn = null!;
    private SceneObject PortraitAnim = null!;
    private SceneObject ManageNote = null!;
    private SceneObject BonfireNote = null!;

    public SceneObject ManageRect => ManageBtn.Object;

    public SceneObject BonfireRect => BonfireBtn.Object;

    public TrainingNoteUpdater TrainingNoteUpdater { get; set; } = null!;

    private static User User => UserDataManager.User;

    public override void OnEnter()
    {
        SetBtn();
        CampBtn.Object.SetActive(true);
        SetManageBtn(true);
        SetBonfireBtn(false);
        ResetNote();
        StartCampTimer();
        StartReturnTimer();
    }

    public override void OnRenewal()
    {
        if (HeroManager.IsValid() && UnitManager.IsValid()) CountText.Text = $"{HeroManager.Instance.GetHeroCount()} / {UnitManager.Instance.HeroUnits.Count}";
    }

    public void OnClickStanding() => Toast.Show("LocalizeHudStanding", HeroManager.Instance.GetHeroCount(), UnitManager.Instance.HeroUnits.Count);

    public override void OnExit() { }

    public void SetManageBtn(bool set) => ManageBtn.Show(set && User.mBtn);

    /// <summary>Once unlocked, it always shows.</summary>
    public void SetBonfireBtn(bool set) => BonfireBtn.Show(User.bBtn);

    /// <summary>For those who may run without a HUD.</summary>
    public static void ResetNotes() => UIWorldMainView.Current?.UIBottomTab.ResetNote();

    public void ResetNote()
    {
        var heroes = UserDataManager.UserHero;
        ManageNote.SetActive(heroes.HeroDatas.Values.Any(hero => hero.CheckLevelup()));
        BonfireNote.SetActive(UnitManager.IsValid() && UnitManager.Instance.HeroUnits.Count < heroes.GetHeroMaxCount());
    }

    /// <summary>Only what the special line of the training has to offer.</summary>
    public void UpdateSpecialNote() => UpdateNote(Logic_Training.IsPossibleUpgrade(UPGRADE_TYPE.TRAINING_SPECIAL));

    public void UpdateNote(UPGRADE_TYPE upgradeType)
    {
        TrainingNoteUpdater.UpdateNote(upgradeType);
        UIWorldMainView.Current?.UIRightTab.TrainingNoteUpdater.UpdateNote(upgradeType);
        RefreshTrainingNoteRootActive();
    }

    /// <summary>Away from the fire, the way home shows that there is something to learn there.</summary>
    public void RefreshTrainingNoteRootActive()
    {
        TrainingNoteUpdater.Object.SetActive(MapManager.IsValid() && MapManager.Instance.BonfireActor.OrNull() is { Activate: false });
        UIWorldMainView.Current?.UIRightTab.TrainingNoteUpdater.Object.SetActive(true);
    }

    /// <summary>A hero has fallen: the count jumps.</summary>
    public void SetPortraitWarning()
    {
        Tween.StopAll(PortraitAnim, finish: true);
        Tween.StopAll(CountText);
        Tween.Punch(PortraitAnim, 0.3f, 0.5f);
        CountText.Tint = ColorSet.HP_RED;
        Tween.Colour(CountText, Color.White, 1);
    }

    public void OnClickManagement() => ManageBtn.Open();

    public void OnClickBonfire() => UIStateManager.Send(EventMessageKeys.OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.NORMAL, UNIT_ATTRIBUTE.NONE));
}
