/*
 * Shows one keepsake by the key in its param and lets the player hand it to a hero. OnRefresh
 * draws everything anew from the table and the user's data, on entry, when the popup becomes
 * active again and after a change. OnClickHeroBtn opens the hero selection, whose answer goes to
 * HandTo. That asks first if another hero must give the keepsake up, and Logic_Charm.Wear then
 * makes the change.
 */
namespace Tovrin;

/// <summary>One keepsake, owned or not: what it does, and who wears it.</summary>
public class UIPopAncientParam : UIBasePopupParam<UIPopAncientParam>
{
    public string itemKey { get; set; } = "";

    public static UIPopAncientParam Create(string key)
    {
        var param = Create();
        param.itemKey = key;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        itemKey = "";
    }

    public override void Sample(SampleContent content)
    {
        CharmExhibits.Load(content);
        itemKey = content == SampleContent.Usual ? Logic_Charm.LessonCharm : "Charm013";
    }
}

public class UIPopAncientModel : UIBasePopupModel<UIPopAncientParam>;

[OpenedBy(EventMessageKeys.OpenPopAncient)]
public class UIPopAncientState : UIBasePopupState<UIPopAncientModel, UIPopAncientView>
{
    /// <summary>The pub that lay above may have had this one in a box.</summary>
    public override void OnActive()
    {
        base.OnActive();
        View?.OnRefresh();
    }
}

public class UIPopAncientView : UIBasePopupView<UIPopAncientModel>
{
    private Label txtName = null!;
    private Label txtLevel = null!;
    private Label txtDesc = null!;
    private Label txtStat = null!;
    private Label txtOption = null!;
    private Label txtWearer = null!;
    private Picture imgIcon = null!;
    private Picture imgGlow = null!;
    private Picture imgStatIcon = null!;
    private Picture imgLabel = null!;
    private UIHeroCell UIHeroCell = null!;
    private SceneObject OwnedObj = null!;
    private SceneObject MissingObj = null!;

    private static UserCharm Charms => UserDataManager.UserCharm;

    /// <summary>
    /// Looked up at each use; a key without a row gives null, and the methods that need the row
    /// return early.
    /// </summary>
    private TableCharmData? Charm => TableAccess.GetTableCharmData(Model.Param.itemKey);

    public override void OnEnter(UIPopAncientModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        if (Charm is not { } charm) return;
        // A keepsake that is not owned is shown at level 1. The wearer is null if no unit has the
        // stored hero key.
        var (level, wearer) = (Charms.GetData(charm.Key)?.Lv ?? 1, TableAccess.GetTableUnitData(Charms.GetEquipHeroKey(charm.Key)));
        (txtName.Text, txtDesc.Text, txtLevel.Text) = (charm.GetName(), charm.GetDesc(), $"{UtilDunmere.Localize("LocalizeUICommon000012")} {level}");
        (imgIcon.Sprite, imgGlow.Tint, imgLabel.Sprite) = (charm.GetIcon(), ResourceManager.GetColor(charm.gradeType), HeroLooks.GradeTag(charm.gradeType));
        txtOption.Text = GearTexts.CharmValue(charm, level);
        if (charm.TableUpgradeStatData is { } stat) (imgStatIcon.Sprite, txtStat.Text) = (ResourceManager.GetSprite(stat.icon), GearTexts.Title(stat));
        UIHeroCell.Object.SetActive(wearer is not null);
        if (wearer is not null) UIHeroCell.Init(wearer.Key, false);
        txtWearer.Text = UtilDunmere.Localize(wearer?.name ?? "LocalizeAbyss_NobodyWears");
        OwnedObj.SetActive(Charms.HasCharmItem(charm.Key));
        // Taken from the other switch, so that exactly one of the two is shown.
        MissingObj.SetActive(!OwnedObj.IsSwitchedOn);
    }

    public void OnBtnMovePub() => UIStateManager.Send(EventMessageKeys.OpenPubPopup, UIPubPopupParam.Create(PubState.CHARM, "CHARM_INFO"));

    public void OnClickHeroBtn()
    {
        // One that is only looked at, not owned, cannot be handed out.
        if (Charm is not { } charm || !Charms.HasCharmItem(charm.Key)) return;
        var question = new HeroSelectData(Charms.GetEquipHeroKey(charm.Key), GRADE_TYPE.NONE, UIHeroSelectPopupType.ANCIENT, charm.attribute);
        // The answer is tied to the keepsake shown at the click. HandTo asks for the wearer again
        // when the answer comes.
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, (hero, _) => HandTo(charm.Key, hero)));
    }

    /// <summary>
    /// Settles the answer of the hero selection, where an empty hero key means that nobody is to
    /// get it.
    /// </summary>
    private void HandTo(string charm, string hero)
    {
        var wearer = Charms.GetEquipHeroKey(charm);
        // No hero, or the one who has it already, changes nothing. A free keepsake is handed over
        // at once. If A wears it and B is chosen, the player is asked, and a refusal also closes
        // the selection.
        if (hero.Length == 0 || hero == wearer) UIHeroSelectPopupView.Close();
        else if (wearer.Length == 0) Finish();
        else UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.CreateAncientParam(wearer, hero, Finish, UIHeroSelectPopupView.Close));

        // Runs at once or only after the question. Wear must come before OnRefresh, which would
        // otherwise draw the old wearer. What the new hero wore until now comes off without a
        // question.
        void Finish()
        {
            Logic_Charm.Wear(charm, hero);
            UIHeroSelectPopupView.Close();
            OnRefresh();
        }
    }
}
