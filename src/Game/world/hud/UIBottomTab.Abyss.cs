using System.Collections;

namespace Tovrin;

/// <summary>Underfloor the bar leads to the stages, to the season's shop and its privilege, and back upstairs.</summary>
public partial class UIBottomTab
{
    private const string PRIVIILAGE_LEFT_TIMER = "PRIVIILAGE_LEFT_TIMER";

    private SceneObject AbyssBtn = null!;

    /// <summary>Holds the buttons for the shop, the privilege and the way back.</summary>
    private SceneObject AbyssRow = null!;

    private Label PriviliageLeftTime = null!;

    public void OnClickEnterAbyss()
    {
        if (!LiveField.IsAbyss) return;
        if (Abyss.Season is not null) UIStateManager.Send(EventMessageKeys.OpenAbyssSelectDungeonPopup);
        else if (Abyss.abyssSchedule.GetRecentEventData() is { scheduleInfo: var next })
            Toast.Show("LocalizeAbyssUI000038", UtilDunmere.GetDHSOrHMStextSplitTwoDays(next.GetOpenSeasonTime()));
        else Toast.Show("LocalizeAbyssUI000018");
    }

    public void OnBtnAbyssShop() => UIStateManager.Send(EventMessageKeys.OpenAbyssShopPopup);

    public void OnBtnAbyssPrivilege() => UIStateManager.Send(EventMessageKeys.OpenAbyssPrivilege, UIPackageAbyssPrivilegeParam.Create(isBought =>
    {
        if (!isBought) return;
        AbyssPremiumStat.UpdateStat();
        UpdateAbyssPriviliage();
    }));

    public void OnClickWorld()
    {
        if (User.CurrentWorld == 1 || HeroManager.IsHeldByCamp()) return;
        Question.Ask("LocalizeAbyssSeason000000", UtilDunmere.Localize("LocalizeUIDungeon000001"), static () => MapManager.Instance.ChangeMap(1, 0, false));
    }

    public void UpdateAbyssPriviliage()
    {
        AbyssBtn.SetActive(LiveField.IsAbyss);
        AbyssRow.SetActive(LiveField.IsAbyss);
        Routine.StopAll(this, PRIVIILAGE_LEFT_TIMER);
        if (LiveField.IsAbyss) StartRoutine(CorPrivilliageTimer(), PRIVIILAGE_LEFT_TIMER, runsWhileOff: true);
    }

    /// <summary>Written anew each second, so it follows the language and a privilege that comes by mail.</summary>
    private IEnumerator CorPrivilliageTimer()
    {
        while (true)
        {
            PriviliageLeftTime.Text = Abyss.privilege.DiffTime() >= 1 ? Abyss.privilege.GetLeftTimeText() : UtilDunmere.Localize("LocalizeAbyssUI000022");
            yield return Wait.Seconds(1);
        }
    }
}
