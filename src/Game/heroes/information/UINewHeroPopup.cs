/*
 * Presents one hero by unit key and holds the popup open until the entrance has played. OnEnter
 * looks up the table row, fills pictures and labels, locks closing and starts the entrance, which
 * is given AnimEnd as its callback. AnimEnd takes the lock off, shows the hint and types out the
 * hero's joining line if there is one. OnExit decides whether the top bar that OnEnter hid comes
 * back.
 */
namespace Tovrin;

/// <summary>Presents a hero who has just joined.</summary>
public class UINewHeroPopupParam : UIBasePopupParam<UINewHeroPopupParam>
{
    public string Key { get; set; } = "";

    public static UINewHeroPopupParam Create(string key)
    {
        var param = Create();
        param.Key = key;
        return param;
    }

    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        Key = HeroSamples.Hero(content);
    }
}

public class UINewHeroPopupModel : UIBasePopupModel<UINewHeroPopupParam>;

[OpenedBy(EventMessageKeys.OpenNewHeroPopup)]
public class UINewHeroPopupState : UIBasePopupState<UINewHeroPopupModel, UINewHeroPopupView>;

public class UINewHeroPopupView : UIBasePopupView<UINewHeroPopupModel>
{
    private const string Landlady = "Unit000503";
    private const float HurriedSpeed = 5, TypingSeconds = 0.75f;

    private HeroEntrance Entrance = null!;
    private Picture RibbonImg = null!;
    private Picture GradeImg = null!;
    private Picture TypeImg = null!;
    private Label NameText = null!;
    private Label GradeText = null!;
    private Label IntroText = null!;
    private Label txtTalk = null!;
    private SceneObject imgTalkBubble = null!;
    private SceneObject Hint = null!;
    private TableUnitData _unit = null!;
    private Tween? _typing;
    /// <summary>
    /// Holds the state from before entry: the tuple in OnEnter reads IsTopBarShown before it writes
    /// false to it.
    /// </summary>
    private bool _hadTopBar;

    public override void OnEnter(UINewHeroPopupModel model)
    {
        SoundManager.OnPlay("SFX_0012");
        base.OnEnter(model);
        // A key without a row throws here, before the top bar is hidden or the lock is set.
        _unit = TableAccess.GetTableUnitData(model.Param.Key) ?? throw new InvalidDataException($"Table Unit has no row {model.Param.Key}");
        (_hadTopBar, WorldBehind.IsTopBarShown) = (WorldBehind.IsTopBarShown, false);
        // Set before Entrance.Play, because AnimEnd is what takes it off again.
        IsCloseLock = true;

        RibbonImg.Sprite = HeroLooks.GradeRibbon(_unit.gradeType);
        GradeImg.Sprite = HeroLooks.GradeTag(_unit.gradeType);
        TypeImg.Sprite = ResourceManager.GetAttributeIcon(_unit.attribute);
        NameText.Text = UtilDunmere.Localize(_unit.name);
        GradeText.Text = HeroLooks.GradeName(_unit.gradeType);
        IntroText.Text = UtilDunmere.Localize(_unit.intro1);
        Entrance.Play(_unit, AnimEnd);
    }

    public void AnimEnd()
    {
        IsCloseLock = false;
        Hint.SetActive(true);
        if (string.IsNullOrEmpty(_unit.JoinTalk)) return;
        var line = UtilDunmere.Localize(_unit.JoinTalk);
        imgTalkBubble.SetActive(true);
        // The time is the same for a line of any length, and the cast drops fractions: halfway
        // through, a line of 30 letters shows 15.
        _typing = Tween.Value(0, line.Length, TypingSeconds, letters => txtTalk.Text = line[..(int)letters], this).With(Ease.Linear);
    }

    /// <summary>A first tap hurries the entrance; one after it closes.</summary>
    public override void OnCloseClick()
    {
        _typing?.Stop();
        if (IsCloseLock) Entrance.Speed = HurriedSpeed;
        base.OnCloseClick();
    }

    public override void OnExit()
    {
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenTreasureRoulettePopup);
        base.OnExit();
        // The bar stays hidden only if it was hidden on entry and one of these three popups is
        // still open beneath.
        if (_hadTopBar || !WorldBehind.IsOpen(EventMessageKeys.OpenHeroInfoPopup, EventMessageKeys.OpenPackagePopup, EventMessageKeys.OpenPopHeroPack))
        {
            WorldBehind.IsTopBarShown = true;
            UIBottomTab.ResetNotes();
        }
        // The null check lets the exit pass when OnEnter threw before it had a unit.
        if (_unit?.Key == Landlady && !UserDataManager.User.pBtn) UserDataManager.User.PubStart();
    }
}
