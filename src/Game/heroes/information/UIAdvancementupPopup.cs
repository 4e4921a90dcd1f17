/*
 * Shows a level-up as a timed sequence. On entering, the view writes the two levels, prepares each
 * stat line with its values before and after, and starts a routine that slides and counts the
 * lines one by one, then adds a row for each skill that SkillNews yields. The routine and the
 * close button share _isShowing and _speed: closing during the show only raises the speed, which
 * the routine reads on each frame.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Celebrates a hero's new level: what has grown, what was learned, and what comes next. Levels count from 0.</summary>
public class UIAdvancementupPopupParam : UIBasePopupParam<UIAdvancementupPopupParam>
{
    public string Key { get; set; } = "";

    public int PrevLv { get; set; }

    public int NextLv { get; set; }

    public static UIAdvancementupPopupParam Create(string key, int prevLv, int nextLv)
    {
        var param = Create();
        (param.Key, param.PrevLv, param.NextLv) = (key, prevLv, nextLv);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        (Key, PrevLv, NextLv) = content == SampleContent.Longest ? (HeroSamples.Hero(content), 0, 59) : (UserHero.FirstHero, 4, 5);
    }
}

public class UIAdvancementupPopupModel : UIBasePopupModel<UIAdvancementupPopupParam>;

[OpenedBy(EventMessageKeys.OpenAdvancementPopup)]
public class UIAdvancementupPopupState : UIBasePopupState<UIAdvancementupPopupModel, UIAdvancementupPopupView>;

public class UIAdvancementupPopupView : UIBasePopupView<UIAdvancementupPopupModel>
{
    private const float OpeningSeconds = 0.4f;
    private const float SlideSeconds = 0.25f;
    private const float CountSeconds = 0.5f;
    private const float SkillSeconds = 0.5f;
    private const float Hurried = 5;

    private readonly List<UISkillUnlockCell> _cells = [];
    private Picture HeroImg = null!;
    private Label NameText = null!;
    private Label PrevLvText = null!;
    private Label NextLvText = null!;
    private ScrollView SkillArea = null!;
    private SceneObject Hint = null!;

    /// <summary>Power, damage and health.</summary>
    private List<AdvancementLine> Lines = [];

    private bool _isShowing;
    private float _speed = 1;

    /// <summary>The rows that the new levels bring, and the next one after them; each with the row before it.</summary>
    public static IEnumerable<(TableUnitSkillData? Before, TableUnitSkillData Row)> SkillNews(int category, int prevLv, int nextLv)
    {
        // Rows must come in rising level, as the walk stops at the first one past nextLv. With
        // rows at 0, 10, 20 and 30, going from 4 to 12 yields 10 (before: 0) and 20 (before: 10),
        // then ends.
        TableUnitSkillData? before = null;
        foreach (var row in TableAccess.GetTableUnitSkillDataByCategory(category).OrderBy(static row => row.level))
        {
            if (row.level > prevLv) yield return (before, row);
            if (row.level > nextLv) yield break;
            before = row;
        }
    }

    public override void OnEnter(UIAdvancementupPopupModel model)
    {
        base.OnEnter(model);
        var (prevLv, nextLv) = (model.Param.PrevLv, model.Param.NextLv);
        if (TableAccess.GetTableUnitData(model.Param.Key) is not { } unit) return;
        (HeroImg.Sprite, NameText.Text) = (HeroLooks.Illustration(unit), UtilDunmere.Localize(unit.name));
        var kind = LevelKind.Of(contract: false, unit.IsAbyssHero);
        (PrevLvText.Text, NextLvText.Text) = (kind.Text(prevLv), kind.Text(nextLv));
        // Values are matched by position, so Lines must keep the order in which StatsAt returns
        // its numbers.
        foreach (var (line, before, after) in Lines.Zip(StatsAt(prevLv), StatsAt(nextLv))) line.Prepare(before, after);
        StartRoutine(CorSkillDesc(unit, prevLv, nextLv));

        float[] StatsAt(int level)
        {
            // By now everybody has what this hero has learnt for all of them.
            var hero = UserDataManager.UserHero.FindHero(unit.Key);
            // Skill rows are compared with the level plus this bonus; a hero the player doesn't
            // own gets 0.
            var charm = hero?.CharmLv ?? 0;
            // Skills gained by this very rise are taken out of the earlier figure. From 4 to 5
            // with a charm level of 2, that is the rows above 6 and up to 7. For nextLv itself the
            // range is empty, so nothing is taken out.
            var learnt = TableAccess.GetTableUnitSkillDataByCategory(unit.category)
                .Where(row => row.level > level + charm && row.level <= nextLv + charm).Select(static row => row.TableUpgradeStatData).OfType<TableUpgradeStatData>();
            // A rank from the Underfloor brings skills alone: his strength is that of the player's level.
            var stats = unit.IsAbyssHero && hero is not null
                ? UtilDunmere.GetUnitStat(unit, hero.DisplayLv, skillLv: level)
                : UtilDunmere.GetUnitStat(unit, level + charm, without: learnt);
            return [UtilDunmere.GetUnitPower(stats), stats.GetStat(UNIT_STAT.DAMAGE), stats.GetStat(UNIT_STAT.HP)];
        }
    }

    /// <summary>While it is still being shown, a click or the back key only hurries it.</summary>
    public override void OnCloseClick()
    {
        if (_isShowing) _speed = Hurried;
        else base.OnCloseClick();
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(_cells);

    private IEnumerator CorSkillDesc(TableUnitData unit, int prevLv, int nextLv)
    {
        _isShowing = true;
        yield return Over(OpeningSeconds);
        foreach (var line in Lines)
        {
            yield return Over(SlideSeconds, line.SlideIn);
            yield return Over(CountSeconds, line.Count);
        }
        foreach (var (before, row) in SkillNews(unit.category, prevLv, nextLv))
        {
            var cell = PoolManager.UIPool.Spawn<UISkillUnlockCell>(SkillArea.Content.Object)!;
            _cells.Add(cell);
            // SkillNews also yields the first skill still out of reach, and that row is shown
            // blocked.
            cell.BlockObj.SetActive(nextLv < row.level);
            cell.Kind = LevelKind.Of(contract: false, unit.IsAbyssHero);
            cell.Initialize(row.Key);
            cell.SetDesc(before);
            // Laid out before the scroll, so that its end already takes in the new row.
            Layouts.Refresh();
            // The scroll's length is fixed here: 0.5 seconds, or 0.1 when hurried.
            SkillArea.ScrollTo(SkillArea.Most, SkillSeconds / _speed);
            yield return Over(SkillSeconds);
        }
        // From here on a click really closes the popup.
        _isShowing = false;
        Hint.SetActive(true);
    }

    /// <summary>
    /// Runs show with a share from 0 to 1, once per frame. Speed is read anew each time, so a click
    /// shortens a step already under way: 0.25 seconds become 0.05.
    /// </summary>
    private IEnumerator Over(float seconds, Action<float>? show = null)
    {
        for (var part = 0f; part < 1; part += Clock.RealDelta * _speed / seconds)
        {
            show?.Invoke(part);
            yield return null;
        }
        // The loop ends without showing the last share, so the exact end state is set here.
        show?.Invoke(1);
    }
}
