/*
 * Shows the state and remaining time of an abyss season, and answers a tap according to that
 * state. SetAbyssSchedule takes the season, and ShowSeason, repeated by OnStep, reads its state
 * anew. ShowSeason keeps the state in selectState, passes it to UpdateUI for the look and writes
 * the time. OnClickEnterAbyss goes by the selectState that was last kept.
 */
namespace Tovrin;

/// <summary>The way into the abyss, with the time until its season begins or ends.</summary>
public sealed class UIWorldAbyssIcon : Component
{
    private static readonly SpriteLook Grey = new() { Grey = 1 };

    private AbyssScheduleData? _season;

    public Label Text_RemainTime { get; set; } = null!;

    public Picture MainImg { get; set; } = null!;

    public AbyssEventState selectState { get; private set; } = AbyssEventState.None;

    /// <summary>Without a season it is hidden.</summary>
    public void SetAbyssSchedule(AbyssScheduleData? season)
    {
        _season = season;
        ShowSeason();
    }

    public void UpdateUI(AbyssEventState state)
    {
        // None leaves the picture as it was. Only Wait greys and fades it; the other states clear
        // both.
        if (state == AbyssEventState.None) return;
        (MainImg.Look, MainImg.Tint) = state == AbyssEventState.Wait ? (Grey, Color.White.Faded(0.5f)) : (null, Color.White);
    }

    public void OnClickEnterAbyss()
    {
        // A case whose condition fails falls through to no other, so the tap then does nothing.
        // That happens in an open season during a camp, without full entry, or when the player is
        // already in the abyss world.
        switch (selectState)
        {
            case AbyssEventState.Wait when _season is { scheduleInfo: var season }:
                Tell(WithTime("LocalizeAbyssUI000038", season.GetOpenSeasonTime()));
                break;
            case AbyssEventState.Open when !HeroManager.Instance.IsCamp && Logic_Abyss.IsEnterAbyssFull() && UserDataManager.User.CurrentWorld != Logic_Abyss.World:
                UIWorldMapPopupState.Travel(Logic_Abyss.World);
                break;
            case AbyssEventState.End or AbyssEventState.RewardComplete:
                Tell(UtilDunmere.Localize("LocalizeAbyssUI000018"));
                break;
        }
    }

    protected override void OnStep() => ShowSeason();

    private void ShowSeason()
    {
        Object.SetActive(_season is not null);
        if (_season is not { scheduleInfo: var season }) return;
        UpdateUI(selectState = season.GetState());
        // A season whose reward is complete gives way to the recent one. The label keeps its text
        // until the next step reads the new season, and a null one hides the icon then.
        if (selectState == AbyssEventState.RewardComplete) _season = UserDataManager.UserAbyss.abyssSchedule.GetRecentEventData();
        else Text_RemainTime.Text = selectState switch
        {
            AbyssEventState.Wait => WithTime("LocalizeUICommon000027", season.GetOpenSeasonTime()),
            AbyssEventState.Open => WithTime("LocalizeUICommon000027", season.GetLeftSeasonTime()),
            _ => "END",
        };
    }

    private static string WithTime(string key, long seconds) => UtilDunmere.LocalizeFormat(key, UtilDunmere.GetDHSOrHMStextSplitTwoDays(seconds));

    private static void Tell(string text) => UIManager.ShowToast(text, Color.White, Color.White, 0.6f, ToastSkinType.Rhombus, 2);
}
