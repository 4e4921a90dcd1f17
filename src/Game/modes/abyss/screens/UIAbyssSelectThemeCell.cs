/*
 * Draws one theme and lets the player into it. Initialize looks up the row named by Key, fills in
 * the progress and calls UpdateUI, which works out selectState and dresses the picture, bar and
 * timer to match. While the theme is waiting, OnStep repeats UpdateUI, so the timer runs and the
 * state can change. A tap acts on the state last worked out.
 */
namespace Tovrin;

public enum EAbyssSelectState
{
    Open = 0,
    Wait = 2,
    Lock = 4,
}

/// <summary>One theme at the door of the abyss: how far the way to its true boss has come, or when it opens.</summary>
public sealed class UIAbyssSelectThemeCell : Component
{
    private static readonly Color POLL_CODE = Color.Green, CORR_CODE = Color.Rgb(0xFF004A);

    private Picture MainImg = null!;
    private Label DungeonName = null!;
    private Bar FillImg = null!;
    private Label CountText = null!;
    private Label LevelText = null!;
    private SceneObject goLevel = null!;
    private SceneObject goText = null!;
    private Label TimerText = null!;
    private TableAbyssDungeonData? _theme;
    private TableAbyssScheduleData? _season;

    /// <summary>Its row of table AbyssDungeon.</summary>
    public string Key { get; set; } = "";

    public EAbyssSelectState selectState { get; private set; }

    private static UserAbyss Abyss => UserDataManager.UserAbyss;

    /// <summary>
    /// Key must be set beforehand. One without a row hides the cell, and taps and updates then do
    /// nothing.
    /// </summary>
    public void Initialize(TableAbyssScheduleData season)
    {
        (_theme, _season) = (TableAccess.GetTableAbyssDungeonData(Key), season);
        Object.SetActive(_theme is not null);
        if (_theme is not { } theme) return;
        var tab = AbyssWays.DefaultTab(theme.category);
        // The cast keeps the fraction: a stack of 30 with a maximum of 80 gives 0.375, shown as
        // 37.5%.
        var share = (float)Abyss.GetAbyssDungeonStack(theme.category, tab) / UtilDunmere.DefineInt("Define_ABYSS_STACK_MAX");
        (FillImg.Value, FillImg.Color, CountText.Text) = (share, tab == ABYSS_TYPE.Corrosion ? CORR_CODE : POLL_CODE, $"{share * 100:0.##}%");
        (DungeonName.Key, LevelText.Text) = (theme.name, AbyssWays.LevelText(Abyss.GetAbyssProgressLevel(theme.category, tab) + 1));
        UpdateUI();
    }

    /// <summary>
    /// A waiting theme stays silent and a locked one shows a refusal. The category already under
    /// way is entered directly; another asks first, and the yes is passed on as isGiveup.
    /// </summary>
    public void OnClickWorld()
    {
        if (_theme is null || selectState == EAbyssSelectState.Wait || HeroManager.IsHeldByCamp()) return;
        if (selectState == EAbyssSelectState.Lock) Toast.Refuse("LocalizeAbyssUI000017");
        else if (Abyss.SameAbyssCategory(_theme.category)) Enter(false);
        else Question.Ask("LocalizeUICommon000044", UtilDunmere.Localize("LocalizeAbyssUI000000"), () => Enter(true));
    }

    /// <summary>One that opens while it is shown turns open by itself.</summary>
    protected override void OnStep()
    {
        if (selectState == EAbyssSelectState.Wait) UpdateUI();
    }

    private void Enter(bool isGiveup)
    {
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenAbyssSelectDungeonPopup);
        UIStateManager.Send(EventMessageKeys.OpenAbyssRandomDungeonPopup, UIAbyssRandomDungeonPopupParam.Create(Key, isGiveup, false, "", null));
    }

    /// <summary>
    /// The default theme is open whatever the groups say. For others the place in openDungeonKey is
    /// the group number, so the second entry asks group 1. A key that isn't listed gives -1 and
    /// stays locked, as does a group neither waiting nor open.
    /// </summary>
    private EAbyssSelectState GetStateDungeon(TableAbyssScheduleData season) => Key == season.defaultDungeonKey ? EAbyssSelectState.Open
        : season.openDungeonKey.IndexOf(Key) is not (>= 0 and var group) ? EAbyssSelectState.Lock
        : season.GetStateGroup(group) switch { AbyssEventState.Wait => EAbyssSelectState.Wait, AbyssEventState.Open => EAbyssSelectState.Open, _ => EAbyssSelectState.Lock };

    private void UpdateUI()
    {
        if (_theme is not { } theme || _season is not { } season) return;
        selectState = GetStateDungeon(season);
        var (isOpen, waits) = (selectState == EAbyssSelectState.Open, selectState == EAbyssSelectState.Wait);
        (MainImg.Sprite, MainImg.Tint) = (ResourceManager.GetSprite(isOpen || waits ? theme.wMapImg : "UI_Abyss_06"), Color.White.Faded(waits ? 0.5f : 1));
        MainImg.SetGrey(waits);
        FillImg.Object.SetActive(isOpen && Abyss.SameAbyssCategory(theme.category));
        goLevel.SetActive(isOpen);
        // Without start times there is nothing to count to, so the text stays hidden and the next
        // line doesn't ask for group 0.
        goText.SetActive(waits && season.startTimeGroup.Count > 0);
        if (goText.IsSwitchedOn) TimerText.Text = UtilDunmere.LocalizeFormat("LocalizeAbyssUI000038", UtilDunmere.GetDHSOrHMStextSplitTwoDays(Math.Max(0, season.GetOpenSeasonTime(0))));
    }
}
