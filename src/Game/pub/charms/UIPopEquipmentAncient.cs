/*
 * Lets the player pick one of the owned keepsakes that suit a hero. OnEnter builds the cells and
 * chooses the first; afterwards _curTblCharm holds the choice that Select replaces, OnRefresh
 * draws and OnClickMount hands to Logic_Charm.Wear. It is null if nothing suits. The popup closes
 * itself once the hero wears the choice.
 */
namespace Tovrin;

/// <summary>The keepsakes that suit one hero; he is given one of them.</summary>
public class UIPopEquipmentAncientParam : UIBasePopupParam<UIPopEquipmentAncientParam>
{
    public string hKey { get; set; } = "";

    public static UIPopEquipmentAncientParam Create(string heroKey)
    {
        var param = Create();
        param.hKey = heroKey;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        hKey = "";
    }

    public override void Sample(SampleContent content)
    {
        CharmExhibits.Load(content);
        hKey = UserHero.FirstHero;
    }
}

public class UIPopEquipmentAncientModel : UIBasePopupModel<UIPopEquipmentAncientParam>;

[OpenedBy(EventMessageKeys.OpenPopEquipAncient)]
public class UIPopEquipmentAncientState : UIBasePopupState<UIPopEquipmentAncientModel, UIPopEquipmentAncientView>;

public class UIPopEquipmentAncientView : UIBasePopupView<UIPopEquipmentAncientModel>
{
    private readonly List<UIAncientCell> cells = [];
    private Picture imgCurBg = null!;
    private Picture imgCurIcon = null!;
    private Picture imgEquipHero = null!;
    private Label txtName = null!;
    private Label txtLevel = null!;
    private Label txtSkillDesc = null!;
    private UIEquipDefaultCell defaultCell = null!;
    private SceneObject Root = null!;
    private SceneObject ChoiceObj = null!;
    private SceneObject EmptyObj = null!;
    private Picture MountImg = null!;
    private Label MountText = null!;
    private TableCharmData? _curTblCharm;

    private static UserCharm Charms => UserDataManager.UserCharm;

    private string Hero => Model.Param.hKey;

    public override void OnEnter(UIPopEquipmentAncientModel model)
    {
        base.OnEnter(model);
        // Stays null for a hero without a table row, and then only keepsakes without an attribute
        // suit.
        var attribute = TableAccess.GetTableUnitData(Hero)?.attribute;
        // The list comes with the hero's own keepsake in front and the rest by score, and the
        // filter keeps that order. With scores in the order A, B, C and C worn by him, it reads C,
        // A, B.
        var suited = Logic_Charm.GetSortingCharmListWithCurEquipHero(Hero).FindAll(charm => charm.attribute == UNIT_ATTRIBUTE.NONE || charm.attribute == attribute);
        foreach (var charm in suited) UIAncientCell.Spawn(cells, Root, charm.Key, Select);
        // So the popup opens on what the hero wears, if it suits him, or else on the best-scored
        // one.
        _curTblCharm = suited.FirstOrDefault();
        ChoiceObj.SetActive(suited.Count > 0);
        // The opposite of the line above: either the choice or the empty notice is visible.
        EmptyObj.SetActive(suited.Count == 0);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // Nothing suits, so there are no details to draw.
        if (_curTblCharm is not { } charm) return;
        // All cells are told, not just the chosen one, because the former choice has to lose its
        // mark.
        foreach (var cell in cells)
        {
            cell.OnSelect(charm.Key);
            cell.OnCheckEquip(Hero);
        }
        var wearer = Charms.GetEquipHeroKey(charm.Key);
        imgEquipHero.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(wearer)?.icon);
        (imgCurBg.Sprite, imgCurIcon.Sprite) = (ResourceManager.GetItemBGSprite(charm.gradeType), charm.GetIcon());
        (txtName.Text, txtSkillDesc.Text) = (charm.GetName(), charm.GetDesc());
        txtLevel.Text = $"{UtilDunmere.Localize("LocalizeUICommon000012")} {Charms.GetData(charm.Key)?.Lv}";
        // Only the hero's own keepsake greys the button. One worn by somebody else stays green,
        // since it can be taken over after a question.
        MountImg.Sprite = ResourceManager.GetSprite(wearer == Hero ? "button-grey" : "button-green");
        MountText.Key = wearer == Hero ? "LocalizeAbyss_Worn" : "LocalizeAbyss_Wear";
        defaultCell.Initialize(charm.TableUpgradeStatData, charm.gradeType, null, false);
        defaultCell.OnPlayAnim(UIEuip.AnimState.UIEquipIdle);
        defaultCell.OnRefreshCharmStatValue(charm.Key);
    }

    public override void OnClear() => UIAncientCell.Release(cells);

    public void OnClickMount()
    {
        if (_curTblCharm is not { } charm) return;
        // Both are held in locals, as Finish may run much later, from the answer to the question.
        var (wearer, hero) = (Charms.GetEquipHeroKey(charm.Key), Hero);
        // A free keepsake is put on without asking. His own only brings a toast. Another hero's
        // needs a yes, and a no leaves this popup open with the choice unchanged.
        if (wearer.Length == 0) Finish();
        else if (wearer == hero) Toast.Show("LocalizeUIToast000011");
        else UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.CreateAncientParam(wearer, hero, Finish, static () => { }));

        void Finish()
        {
            // Wear also saves and tells the other views, so the popup has nothing left to do but
            // close.
            Logic_Charm.Wear(charm.Key, hero);
            CloseSelf();
        }
    }

    /// <summary>
    /// Redraws marks and details but keeps the cells, so their order does not change under the
    /// player's finger.
    /// </summary>
    private void Select(string key)
    {
        _curTblCharm = TableAccess.GetTableCharmData(key);
        OnRefresh();
    }
}
