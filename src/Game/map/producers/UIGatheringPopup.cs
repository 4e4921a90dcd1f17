/*
 * Shows what a producer makes, how much it holds and how long a batch takes, with the gain of the
 * next level beside each figure. The param carries the live building, so the view reads its
 * current stock data and next step at each refresh. OnEnter sets up the name, preview and keeper
 * once and then calls OnRefresh, which the state calls again on each Update_Resource_Building. A
 * purchase takes the price first, then calls Levelup and closes the popup.
 */
namespace Tovrin;

/// <summary>A producer's figures, and its next level for sale.</summary>
public class UIGatheringPopupParam : UIBasePopupParam<UIGatheringPopupParam>
{
    /// <summary>
    /// NONE stands for a producer of items; OnEnter then picks the keeper of MAP.
    /// </summary>
    public RESOURCE_TYPE ResourceType { get; set; }

    /// <summary>
    /// Has to be set, by Create or Sample, before the view enters: the view reads it without a null
    /// check.
    /// </summary>
    public ResourceBuildingActor ResourceBuildingActor { get; set; } = null!;

    public static UIGatheringPopupParam Create(RESOURCE_TYPE resourceType, ResourceBuildingActor resourceBuildingActor)
    {
        var param = Create();
        (param.ResourceType, param.ResourceBuildingActor) = (resourceType, resourceBuildingActor);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        var (key, level) = content switch
        {
            SampleContent.Empty => ("WorldBuilding008000", 0),
            SampleContent.Longest => ("WorldBuilding006000", 50),
            _ => ("WorldBuilding001000", 3),
        };
        ResourceBuildingActor = PoolManager.ActorPool.Spawn<ResourceBuildingActor>(TableAccess.GetTableWorldBuildingData(key)!.TableBuildingData!.prefab)!;
        ResourceBuildingActor.Initialize(key, 0);
        // The record is stamped with the current time, so catching up from it finds no time away
        // and makes no batches.
        ResourceBuildingActor.ResetData(new UserBuildingData(level, APIManager.GetNowUnixTime()));
        ResourceType = ResourceBuildingActor.BuildingData.ResourceType;
    }
}

public class UIGatheringPopupModel : UIBasePopupModel<UIGatheringPopupParam>;

[OpenedBy(EventMessageKeys.OpenGatheringPopup, blur: true)]
public class UIGatheringPopupState : UIBasePopupState<UIGatheringPopupModel, UIGatheringPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The message is sent for other producers too, so a refresh doesn't mean that this
        // building has changed.
        if (msg.Msg == EventMessageKeys.Update_Resource_Building) View?.OnRefresh();
    }
}

public class UIGatheringPopupView : UIBasePopupView<UIGatheringPopupModel>
{
    /// <summary>What the keeper says, and his picture.</summary>
    private static readonly Dictionary<RESOURCE_TYPE, (string Line, string Picture)> Keepers = new()
    {
        [RESOURCE_TYPE.TREE] = ("LocalizeUIGathering000000", "Ui_Npc_Thumbnail_7"),
        [RESOURCE_TYPE.STONE] = ("LocalizeUIGathering000001", "Ui_Npc_Thumbnail_6"),
        [RESOURCE_TYPE.GOLD] = ("LocalizeUIGathering000002", "Ui_Npc_Thumbnail_2"),
        [RESOURCE_TYPE.MAP] = ("LocalizeUIGathering000004", "Ui_Npc_Thumbnail_1"),
    };

    private Label NameText = null!;
    private Picture TopImg = null!;
    private Label TitleText = null!;
    private Label LevelText = null!;
    private SceneObject NextLevel = null!;
    private Label NextLevelText = null!;
    private Label CreateText = null!;
    private Label MaxText = null!;
    private Label TimeText = null!;
    private Button UpgradeBtn = null!;
    private Picture CostImg = null!;
    private Label CostText = null!;

    private static PreviewStage Stage => PreviewStage.Instance;

    private ResourceBuildingActor Building => Model.Param.ResourceBuildingActor;

    public override void OnEnter(UIGatheringPopupModel model)
    {
        base.OnEnter(model);
        NameText.Text = Building.DisplayName;
        Stage.SinglePreview.CreateBuilding(Building.TableWorldBuildingData);
        (Stage.SinglePreview.BuildingActor?.Body as BuildingBody)?.SetLevel(Building.Level);
        // The only items that are made are keys.
        var product = model.Param.ResourceType == RESOURCE_TYPE.NONE ? RESOURCE_TYPE.MAP : model.Param.ResourceType;
        // A product without a keeper leaves the title and picture as they were.
        if (Keepers.TryGetValue(product, out var keeper)) (TitleText.Key, TopImg.Sprite) = (keeper.Line, ResourceManager.GetSprite(keeper.Picture));
        OnRefresh();
    }

    public override void OnExit()
    {
        base.OnExit();
        // The preview stage is a shared instance, so the building put there by OnEnter has to be
        // cleared on the way out.
        Stage.SinglePreview.Clear();
        Stage.SetPreview(PREVIEW_TYPE.NONE);
    }

    public override void OnRefresh()
    {
        // At the highest level next is null; the gains below then become 0 and only the present
        // figures are written.
        var (figures, next) = (Building.BuildingData, Building.tableBuildingUpgradeData);
        CreateText.Text = WithGain(figures.CreateAmount, next?.createAmount ?? 0, Count);
        MaxText.Text = WithGain(figures.CreateMax, next?.createMax ?? 0, Count);
        // Both values are rounded to whole seconds before they are written. A step that shortens
        // the batch has a negative gain and shows a minus.
        TimeText.Text = WithGain(UtilDunmere.ToIntRound(figures.CreateTimer), UtilDunmere.ToIntRound(next?.createTimer ?? 0), Length);
        UpgradeBtn.Object.SetActive(next is not null);
        NextLevel.SetActive(next is not null);
        // Levels are stored from 0 and shown from 1: a stored 3 reads as 4 here, and the next
        // level below as 5.
        LevelText.Text = next is null ? UtilDunmere.Localize("LocalizeUICommon000011") : $"{UtilDunmere.Localize("LocalizeUICommon000012")} {Building.Level + 1}";
        if (next is null) return;
        NextLevelText.Text = (Building.Level + 2).ToString();
        CostImg.Sprite = TableAccess.GetResourceItemSprite(next.upgradeResource);
        CostText.ShowPrice(next.upgradeCost, UserDataManager.User.CheckResource(next.upgradeResource, next.upgradeCost, false));
    }

    /// <summary>No building gets ahead of the player's own level.</summary>
    public void OnClickUpgrade()
    {
        if (Building.tableBuildingUpgradeData is not { } next) return;
        // Checked before anything is paid, so a refusal costs nothing. A building stored at level
        // 4 needs a User.Level of at least 5.
        if (Building.Level >= UserDataManager.User.Level)
        {
            UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIToast000008"));
            return;
        }
        // UseResource both checks and takes the price. Levelup takes nothing itself, so it must
        // not run when this returns false.
        if (!UserDataManager.User.UseResource(next.upgradeResource, next.upgradeCost, "BUP")) return;
        Building.Levelup(next, false);
        OnCloseClick();
    }

    private static string Count(double amount) => $"{amount}";

    /// <summary>"12 h", "11 h 50 min".</summary>
    private static string Length(double seconds) => string.Join(' ', UtilDunmere.GetTimeHMSTextLocalize(seconds).Split(' ').Select(static part => part.TrimStart('0')).Where(static part => char.IsDigit(part[0])));

    /// <summary>
    /// A value of 10 with a gain of 5 gives "10 +5", the gain in colour; a gain of -5 gives "10
    /// -5". The sign is added here and write gets the absolute gain, so the sign can't appear
    /// twice. A gain of 0 adds nothing.
    /// </summary>
    private static string WithGain(int value, int gain, Func<double, string> write) =>
        write(value) + (gain == 0 ? "" : $" {UtilDunmere.AddColor((gain > 0 ? "+" : "-") + write(Math.Abs(gain)), ColorSet.UPGRADE_TEXT)}");
}
