/*
 * Shows one guest in the list and opens his popup on a press. InitBossHuntData keeps the hunt it
 * is given, and the press uses that same hunt, so the cell has to be filled before it can be
 * pressed.
 */
namespace Tovrin;

/// <summary>One guest: his days, his things, and how many of his levels are cleared.</summary>
public sealed class UIBossHuntListCell : Component
{
    private const int Weekdays = 7;

    private GuestPicture Portrait = null!;
    private GroupTint Colours = null!;
    private Label NameText = null!;
    private Label txtEnterInfo = null!;
    private Label txtGoal = null!;
    private Picture goalImage = null!;
    private SceneObject redDot = null!;
    private SceneObject objLock = null!;
    private List<UIInventoryCell> rewardCells = [];

    public BossHunt Hunt { get; private set; }

    public void InitBossHuntData(BossHunt hunt)
    {
        Hunt = hunt;
        Portrait.Show(hunt.Row);
        Colours.SetGrey(!hunt.IsOpenToday);
        objLock.SetActive(!hunt.IsOpenToday);
        redDot.SetActive(hunt.IsOpenToday && BossHunt.Tickets > 0);
        (NameText.Key, txtGoal.Text) = (hunt.Row.name, $"{hunt.Cleared}");
        // Each bit of weekDays stands for one day, counted from 0: a value of 5 has bits 0 and 2,
        // and gives the names of days 0 and 2.
        txtEnterInfo.Text = string.Join(", ", Enumerable.Range(0, Weekdays).Where(day => (hunt.Row.weekDays & (1 << day)) != 0)
            .Select(static day => UtilDunmere.Localize($"LocalizeDateDayofWeek{day:000000}")));
        goalImage.Object.SetActive(hunt.Cleared > 0);
        // The highest bound is tried first, so 12 cleared levels miss 15 and stop at 11. With none
        // cleared the picture is hidden above.
        goalImage.Sprite = ResourceManager.GetSprite(hunt.Cleared switch { >= 15 => "ui_787", >= 11 => "ui_788", >= 6 => "ui_789", _ => "ui_790" });
        foreach (var (cell, key) in rewardCells.Zip(hunt.Row.displayItems))
        {
            cell.Initialize(key);
            cell.SetCount(-1);
        }
    }

    public void OnClickEnterBossHunt()
    {
        if (Hunt.IsOpenToday) UIStateManager.Send(EventMessageKeys.OpenBossHuntPopup, UIBossHuntPopupParam.Create(Hunt.Row));
        else Toast.Show("LocalizeUIBossHunt000012");
    }
}
