/*
 * Shows and changes the stored mode of the automatic entry. A click on the toggle moves the mode
 * on or brings back one that a touch has interrupted, while a touch switches it off and remembers
 * it. SetActiveAuto carries the mode to the pictures and to PrivilegeManager, so it must follow a
 * change that is to be seen. Without the privilege the mode is forced to Off on entry, and a click
 * opens the offer instead.
 */
namespace Tovrin;

/// <summary>The switch of the automatic entry, at the foot of the screen between two stages. While it counts down, a touch anywhere stops it.</summary>
public class UIAbyssAutoEnterFrame : Component
{
    /// <summary>The values of <see cref="PlayerPrefsManager.AbyssAutoEnter"/>.</summary>
    public const int Off = 0, Deeper = 1, Modes = 3;

    private Label autoReenterTimeTxt = null!;
    private SceneObject goCenterClickObj = null!;
    private Picture BgImg = null!;
    private SceneObject IconImg = null!;

    /// <summary>The mode that a touch has interrupted.</summary>
    private int? prevAutoEnter;

    /// <summary>
    /// Kept in the player's preferences, so the choice outlasts this screen.
    /// </summary>
    private static int Mode
    {
        get => PlayerPrefsManager.AbyssAutoEnter;
        set => PlayerPrefsManager.AbyssAutoEnter = value;
    }

    private static bool HasPrivilege => UserDataManager.UserAbyss.privilege.HasPrivilege();

    public void OnEnter()
    {
        if (!HasPrivilege && Mode != Off) Mode = Off;
        // A mode interrupted on an earlier visit isn't brought back by the next click.
        prevAutoEnter = null;
        SetActiveAuto();
    }

    public void SetActiveAuto()
    {
        UpdateRemainText(-1);
        Show(Mode);
        PrivilegeManager.Instance.RenterToggle(Mode != Off);
    }

    /// <summary>Looks switched off, whatever the mode is.</summary>
    public void UIStopReEner() => Show(Off);

    /// <param name="t">Below 0 for no countdown.</param>
    public void UpdateRemainText(int t) => autoReenterTimeTxt.Text = t < 0 ? "" : UtilDunmere.LocalizeFormat("LocalizeUICommon000073", t);

    /// <summary>
    /// The modes go round 0, 1, 2, 0. After a touch has interrupted mode 2, the next click restores
    /// 2 instead of going from 0 to 1.
    /// </summary>
    public void OnClickToggle()
    {
        if (!HasPrivilege)
        {
            OfferPrivilege();
            return;
        }
        (Mode, prevAutoEnter) = (prevAutoEnter ?? (Mode + 1) % Modes, null);
        SetActiveAuto();
    }

    public void OnPointerDown()
    {
        // In this step a touch counts only while the result popup is open.
        if (PrivilegeManager.Instance.PrivilegeStep == EStepPrivilege.WaitForNext_MimickOrSelect && !OpenPopups.Any(EventMessageKeys.OpenAbyssResultPopup)) return;
        PrivilegeManager.Instance.StopReenter();
        (prevAutoEnter, Mode) = (Mode, Off);
    }

    private void OfferPrivilege()
    {
        // Hidden while the offer is open; the callback shows it again whether or not the player
        // has bought.
        Object.SetActive(false);
        UIStateManager.Send(EventMessageKeys.OpenAbyssPrivilege, UIPackageAbyssPrivilegeParam.Create(isBought =>
        {
            Object.SetActive(true);
            if (!isBought) return;
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenAbyssPrivilege);
            AbyssPremiumStat.UpdateStat();
            Mode = Deeper;
            SetActiveAuto();
        }));
    }

    private void Show(int mode)
    {
        (BgImg.Sprite, BgImg.Object.Get<Sway>()!.Pulse) = (ResourceManager.GetSprite(mode == Off ? "button-grey" : "button-green"), mode == Off ? 0 : 0.04f);
        IconImg.SetActive(mode == Deeper);
        goCenterClickObj.SetActive(mode != Off);
    }
}
