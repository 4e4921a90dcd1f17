/*
 * Shows the running season at the entrance: its themes, pass experience, skill and two clocks.
 * OnEnter draws through OnRefresh, and so does the change of week, so that method has to cope with
 * being called again and with a season that has gone. The theme cells are handed the season and
 * look after their own state from there.
 */
namespace Tovrin;

/// <summary>The door of the abyss: the season's themes, its skill, and how long it lasts.</summary>
public class UIAbyssSelectDungeonPopupParam : UIBasePopupParam<UIAbyssSelectDungeonPopupParam>
{
    public override void Sample(SampleContent content) => AbyssExhibits.Load(content);
}

public class UIAbyssSelectDungeonPopupModel : UIBasePopupModel<UIAbyssSelectDungeonPopupParam>;

[OpenedBy(EventMessageKeys.OpenAbyssSelectDungeonPopup)]
public class UIAbyssSelectDungeonPopupState : UIBasePopupState<UIAbyssSelectDungeonPopupModel, UIAbyssSelectDungeonPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.ChangeWeek) View?.OnRefresh();
    }
}

public class UIAbyssSelectDungeonPopupView : UIBasePopupView<UIAbyssSelectDungeonPopupModel>
{
    private List<UIAbyssSelectThemeCell> uIAbyssSelectThemeCells = [];
    private Label CountText = null!;
    private Label txtWeeklyPassExp = null!;
    private Label txtWeeklyleftTime = null!;
    private SceneObject objInfo = null!;
    private SceneObject objSkill = null!;
    private SceneObject objSkillInfo = null!;
    private Label txtSkillDesc = null!;
    private List<Label> txtSkillName = [];
    private Picture imgOutline = null!;
    private Picture imgIcon = null!;
    private Picture imgFire = null!;

    public override void OnEnter(UIAbyssSelectDungeonPopupModel model)
    {
        base.OnEnter(model);
        // The explanation opens by itself the first time. The stored flag is read before it is
        // set, or it would never do so.
        objInfo.SetActive(!PlayerPrefsManager.AbyssInfo);
        PlayerPrefsManager.AbyssInfo = true;
        OnRefresh();
        // The ranking needs a name.
        APIManager.Instance.SetNickname(null);
    }

    public override void OnRefresh()
    {
        // A refresh starts a new countdown, so the former one must stop first, or both would write
        // the same labels.
        StopRoutines();
        if (UserDataManager.UserAbyss.Season is not { } season)
        {
            // Not from within the opening itself.
            Object.SetActive(false);
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        StartRoutine(OfferTime.CountDown(season.endTime, ShowTimes, CloseSelf));
        uIAbyssSelectThemeCells.ForEach(cell => cell.Initialize(season));
        txtWeeklyPassExp.Text = $"{UtilDunmere.Localize("LocalizeUIAbyssPass000002")} ({UserDataManager.UserAbyss.passData.wExp:N0}/{AbyssPassData.MaxPassExp:N0})";
        OnRefreshCondiSkill(TableAccess.GetTableGCondiSkillData(season.gCondiKey));
    }

    public void OnClick_Rank() => UIAbyssRankPopupParam.OpenCurrent();

    public void OnBtnInfo() => objInfo.SetActive(!objInfo.IsSwitchedOn);

    public void OnBtnSKillInfo() => objSkillInfo.SetActive(!objSkillInfo.IsSwitchedOn);

    /// <summary>
    /// Two different ends: the first label counts to the season's endTime, the second to the Monday
    /// that Deadline.Season takes from the present time.
    /// </summary>
    private void ShowTimes(long left) => (CountText.Text, txtWeeklyleftTime.Text) = (OfferTime.Left(UtilDunmere.GetTimeDHMSTextLocalizeSplit(left)), Deadline.Season.LongText());

    /// <summary>
    /// A season whose key has no row shows no skill at all; the labels keep their former text
    /// behind the hidden object.
    /// </summary>
    private void OnRefreshCondiSkill(TableGCondiSkillData? skill)
    {
        objSkill.SetActive(skill is not null);
        if (skill is null) return;
        (imgOutline.Tint, imgFire.Tint, imgIcon.Sprite) = (UtilDunmere.ToHexColor(skill.iconColor), UtilDunmere.ToHexColor(skill.effectColor), ResourceManager.GetSprite(skill.image));
        txtSkillDesc.Key = skill.desc;
        txtSkillName.ForEach(label => label.Key = skill.name);
    }
}
