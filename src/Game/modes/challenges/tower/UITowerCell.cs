/*
 * Shows one tower as a button, which is enabled only on the tower's open days. A click fills the
 * cell anew, then swaps the popup it came from for the tower's stairs.
 */
namespace Tovrin;

/// <summary>One tower: its next floor, and the days on which it is open.</summary>
public sealed class UITowerCell : Component
{
    private const int Weekdays = 7;

    private Button Btn = null!;
    private Label FloorText = null!;
    private Label? DayText = null;

    public UNIT_ATTRIBUTE Attribute { get; private set; } = UNIT_ATTRIBUTE.NONE;

    public void Initialize(UNIT_ATTRIBUTE attribute)
    {
        Attribute = attribute;
        // At the top there is no next floor, so the highest cleared one is shown.
        FloorText.Text = UtilDunmere.LocalizeFormat("LocalizeUITower000000", Towers.NextFloor(attribute)?.floor ?? UserDataManager.User.GetTowerLv(attribute));
        Btn.IsEnabled = Towers.IsOpenToday(attribute);
        var days = Towers.Days(attribute);
        // The days are hidden when no bit or all seven are set, as a list would then tell nothing.
        DayText?.Object.SetActive(days is not (0 or Towers.EveryDay));
        // Bit 0 is Monday: a mask of 9 (bits 0 and 3) lists Monday and Thursday.
        DayText?.Text = string.Join('/', Enumerable.Range(0, Weekdays).Where(day => (days & (1 << day)) != 0)
            .Select(static day => UtilDunmere.Localize($"LocalizeDateDayofWeek{day:000000}")));
    }

    public void OnClickTower() => Open(isNormal: true, typeof(UITowerSelectPopupState));

    public void OnClickTowerByIdeReward()
    {
        if (UserDataManager.User.tBtn) Open(isNormal: false, typeof(UIIdleRewardPopupState));
    }

    private void Open(bool isNormal, Type from)
    {
        // The day may have changed since it was filled.
        Initialize(Attribute);
        if (!Btn.IsEnabled) return;
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, from);
        UIStateManager.Send(EventMessageKeys.OpenTowerPopup, UITowerPopupParam.Create(Attribute, isNormal, true));
    }
}
