/*
 * Shows the grade of fame reached by the heroes' levels together, the way to the next grade, and
 * the bonuses of both. OnRefresh reads it all from UserHero. The toggle follows OnNote, the same
 * test that guards the manual upgrade, and the upgrade leads through a fade to the animation
 * popup.
 */
namespace Tovrin;

/// <summary>The fame of all heroes together, with its statue and what it adds to them.</summary>
public class UIPopFameStatusTab : UIPopFameTabBase
{
    /// <summary>
    /// The order is that of the rows on screen: entry 0 belongs to the first label of curStats and
    /// of nextStats.
    /// </summary>
    private static readonly string[] StatKeys = [nameof(UNIT_STAT.DAMAGE), nameof(UNIT_STAT.HP), nameof(UPGRADE_STAT.EXP_BONUS)];

    private List<Label> curStats = [];
    private List<Label> nextStats = [];
    private List<Picture> imgStars = [];
    private List<SceneObject> particles = [];

    private Label curTotalLv = null!;
    private Label txtDesc = null!;
    private Label txtFameGrade = null!;
    private Label txtValue = null!;
    private Bar slider = null!;
    private Picture imgStatus = null!;
    private ActiveToggler toggler = null!;

    protected override bool WasExplained { get => PlayerPrefsManager.FameInfo; set => PlayerPrefsManager.FameInfo = value; }

    private static UserHero Heroes => UserDataManager.UserHero;

    /// <summary>
    /// A negative number stands for no fame yet and gives no picture; callers pass the category
    /// plus one, or -1 without fame data.
    /// </summary>
    public static Sprite? GetStatusSprite(int category) => category < 0 ? null : ResourceManager.GetSprite($"UI_Fame_Statue_{category}");

    /// <summary>
    /// An index outside the list gives null, which ShowBonuses uses to end its loop.
    /// </summary>
    public static string? GetStatKey(int idx) => StatKeys.ElementAtOrDefault(idx);

    public override void OnEnter() => txtDesc.Text = $"{UtilDunmere.Localize("LocalizeUIFame000002")}\n{UtilDunmere.Localize("LocalizeUIFame000003")}";

    public override bool OnNote() => Heroes.HasFameNote();

    /// <summary>
    /// Grades count from 0 in the data and from 1 on screen, so grade 4 reads 5 and no fame reads
    /// 0. The bar is the total over the level the next grade needs: 150 of 200 gives 0.75, and it
    /// is held at 1 from there on. With no next grade it is full.
    /// </summary>
    public override void OnRefresh()
    {
        var (fame, total) = (Heroes.GetCurFameData(), Heroes.GetTotalHeroLv());
        foreach (var glitter in particles) glitter.SetActive(Heroes.fameGrade > 0);
        txtFameGrade.Text = $"{UtilDunmere.Localize("LocalizeUIFame000000")} {fame?.grade + 1 ?? 0}";
        curTotalLv.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000001", total);
        imgStatus.Sprite = GetStatusSprite(fame?.category + 1 ?? -1);
        foreach (var (i, star) in imgStars.Index()) star.Tint = i <= fame?.tier ? Color.White : Color.Black.Faded(0.6f);
        ShowBonuses();

        (slider.Value, txtValue.Text) = TableAccess.GetTableFameData(Heroes.GetNextUpgradeKey()) is { } next
            ? (total >= next.reqLv ? 1 : (float)total / next.reqLv, $"{total} / {next.reqLv}")
            : (1, UtilDunmere.Localize("LocalizeUICommon000011"));
        toggler.SetToggle(OnNote());
    }

    public void OnClickManualUpgrade()
    {
        // Tested on the click too, so that nothing is raised when no upgrade is waiting.
        if (!OnNote()) return;
        Heroes.OnUpgrade(Heroes.GetNextUpgradeKey(), 1);
        Heroes.AutoLvUp(false);
        // Away from the fire nothing else takes the mark from the way home.
        UIWorldMainView.Current?.UIBottomTab.UpdateSpecialNote();
        // Read after the upgrade, since Unveil takes the statue and the grade for the animation
        // from it.
        if (Heroes.GetCurFameData() is not { } fame) return;
        UIFadePopup.Spawn().Initialize(null, null, () => this.OrNull()?.OnRefresh(), Unveil, 0.2f);

        void Unveil() => UIStateManager.Send(EventMessageKeys.OpenFameAnimPopup, UIPopFameUpgradeAnimParam.Create(GetStatusSprite(fame.category + 1), fame.grade + 1));
    }

    private void ShowBonuses()
    {
        var (now, next) = (Heroes.GetTotalUpgradeStat(false), Heroes.GetTotalUpgradeStat(true));
        // Ends with the shorter of the labels and the keys. Both label lists share the index, so
        // nextStats needs at least as many entries as are walked here.
        for (var i = 0; i < curStats.Count && GetStatKey(i) is { } key; i++)
        {
            (curStats[i].Text, nextStats[i].Text) = (Percent(now[key]), Percent(next[key]));
            // The parent is hidden, so the rest of the next-grade display goes with the number
            // when the bonus would not change.
            nextStats[i].Object.Parent!.SetActive(next[key] != now[key]);
        }

        // Bonuses are kept as shares: 0.25 reads +25%.
        static string Percent(float share) => $"+{UtilDunmere.ToIntRound(share * 100)}%";
    }
}
