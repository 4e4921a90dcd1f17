using System.Collections;

namespace Tovrin;

/// <summary>The top of the HUD: who the player is, how far, how strong and how rich.</summary>
public class UITopTab : UIBase
{
    private const float FillSeconds = 0.5f;

    /// <summary>Above this level the portrait asks for a second look.</summary>
    private const int PortraitNoteLevel = 9;

    private HudCounter Gold = null!;
    private HudCounter Dia = null!;

    private Label ExpText = null!;
    private Label PowerText = null!;
    private Bar ExpImg = null!;
    private Bar ExpPreviewImg = null!;
    private UIUserInfo userInfo = null!;
    private HudButton PortraitBtn = null!;
    private SceneObject objPortraitNoti = null!;

    public Label LevelText { get; set; } = null!;

    public Label GoldText => Gold.Text;

    public Label DiaText => Dia.Text;

    public override void OnEnter()
    {
        var user = UserDataManager.User;
        var isNew = !PlayerPrefsManager.FirstPortrait || (!PlayerPrefsManager.PortraitNote && !user.IsPrologue() && user.Level > PortraitNoteLevel);
        objPortraitNoti.SetActive(isNew);
        userInfo.OnEnter(null, null, false);
    }

    public override void OnRenewal()
    {
        Gold.Refresh();
        Dia.Refresh();
        userInfo.OnRefresh();
    }

    public override void OnExit() { }

    public void OnRefreshUserInfo() => userInfo.OnRefresh();

    public void UpdateCurrency(RESOURCE_TYPE resourceType, int value) => (resourceType == RESOURCE_TYPE.DIA ? Dia : Gold).CountIn(value);

    public void ResetPower(bool toast)
    {
        var (units, user) = (UnitManager.Instance, UserDataManager.User);
        var power = UtilDunmere.ToIntRound(units.GetPower());
        if (toast && power != units.PrevPower) PopoverManager.ShowInstantToastText(INSTANT_TOAST.POWER, "", power);
        units.PrevPower = power;
        user.hPower = Math.Max(user.hPower, (uint)Math.Max(power, 0));
        // On the way into a run its company gathers here, which may be many more than the party.
        if (MapManager.Instance.IsWorld && DungeonManager.CurrentSystem is null) UserDataManager.UserQuest.SetGuideQst(GUIDE_QUEST.POWER, power);
        PowerText.Text = UtilDunmere.IntToCommaString(power);
        userInfo.OnRefresh();
    }

    /// <summary>A new level fills the bar, empties it and fills it again before the number changes.</summary>
    /// <param name="gained">By how many levels the player has risen.</param>
    public void ResetLevel(bool levelUp, int gained = 1)
    {
        var level = UserDataManager.User.Level;
        var rate = UserDataManager.GetExpRate();
        ExpPreviewImg.Value = levelUp ? 1 : rate;
        ExpText.Text = $"EXP {UtilDunmere.ToIntRound(rate * 100)}%";
        if (!levelUp)
        {
            ShowLevel();
            Fill(ExpImg.Value, rate).OnEnd(() => Tell(EventMessageKeys.ChangeUserLevel));
            return;
        }

        Tween.InTurn(Fill(ExpImg.Value, 1), Fill(0, rate)).OnEnd(() => OnLevelShown(level, gained));
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT) return;
        UserDataManager.UserInventory.UpdatePassive(true);
        MapManager.Instance.ResetWorldUIBuildingInfo();
    }

    public void OnClickPortrait()
    {
        if (UserDataManager.User.IsPrologue() || UserDataManager.UserTutorial.IsPlaying() || UIBtnAnimPopupState.IsShown) return;
        // The top bar stays above popups, but is no way around a question or a show.
        if (IsHeldUp(OpenPopups.Any(PortraitBtn.Opens))) return;
        if (objPortraitNoti.IsSwitchedOn) PlayerPrefsManager.PortraitNote = true;
        objPortraitNoti.SetActive(false);
        APIManager.Instance.SetNickname(PortraitBtn.Open);
    }

    public void OnClickShop()
    {
        if (!MapManager.Instance.IsWorld || UserDataManager.UserTutorial.IsPlaying() || UIBtnAnimPopupState.IsShown || IsHeldUp(false)) return;
        if (HeroManager.IsHeldByCamp()) return;
        if (!Logic_Shop.IsOpen()) Toast.Show("LocalizeOutingLocked");
        else if (OpenPopups.Any(EventMessageKeys.OpenShopPopup)) Toast.Show("LocalizeHudInShop");
        else UIStateManager.Send(EventMessageKeys.OpenShopPopup);
    }

    private static bool IsHeldUp(bool isOpenBelow)
    {
        var isHeldUp = isOpenBelow || OpenPopups.TopInsists;
        if (isHeldUp) Toast.Show("LocalizeHudAnswerFirst");
        return isHeldUp;
    }

    private void OnLevelShown(int level, int gained)
    {
        // More may have been earned while the bar was filling.
        ExpImg.Value = ExpPreviewImg.Value = UserDataManager.GetExpRate();
        ShowLevel();
        StartRoutine(CorMedal(), runsWhileOff: true);
        // A level that was leapt over has its offers, too.
        if (UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT)
            for (var reached = level - gained + 1; reached <= level; reached++) UIStateManager.Send(EventMessageKeys.SHOP_LEVEL, $"{reached}");
        Tell(EventMessageKeys.ChangeUserLevel);
    }

    private static IEnumerator CorMedal()
    {
        // A new hero has the screen to himself.
        while (OpenPopups.Any(EventMessageKeys.OpenNewHeroPopup)) yield return null;
        // In the garden the next level may come while the last one's medal still shows.
        if (OpenPopups.Any(EventMessageKeys.OpenLevelupPopup)) UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UILevelupPopupState));
        UIStateManager.Send(EventMessageKeys.OpenLevelupPopup);
    }

    private void ShowLevel() => LevelText.Text = (UserDataManager.GetLevel() + 1).ToString();

    private Tween Fill(float from, float to) => Tween.Value(from, to, FillSeconds, part => ExpImg.Value = part, ExpImg);

    private static void Tell(string message) => UIStateManager.Send(message, UserDataManager.User.Level.ToString());
}
