/*
 * Shows the upgrade of the level just won and sells further draws for glass. OnEnter makes sure
 * the level has an upgrade, then fills a long list with several rounds of the pool to serve as a
 * reel. A reroll pays, draws and saves at once, and only then does CorSpin run the reel to the
 * result already fixed. IsCloseLock bars another reroll until the reel has stopped and OnRefresh
 * has shown the outcome.
 */
using System.Collections;

namespace Tovrin;

/// <summary>After a won run: the upgrade of that level on a reel, which glass turns again.</summary>
public class UIDimensionResultPopupParam : UIBasePopupParam<UIDimensionResultPopupParam>
{
    public int Level { get; private set; }

    public static UIDimensionResultPopupParam Create(int level)
    {
        var param = Create();
        param.Level = level;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        Level = 0;
    }

    public override void Sample(SampleContent content) => RankingSamples.Load(content);
}

public class UIDimensionResultPopupModel : UIBasePopupModel<UIDimensionResultPopupParam>;

[OpenedBy(EventMessageKeys.OpenDimensionResultPopup)]
public class UIDimensionResultPopupState : UIBasePopupState<UIDimensionResultPopupModel, UIDimensionResultPopupView>;

public class UIDimensionResultPopupView : UIBasePopupView<UIDimensionResultPopupModel>
{
    /// <summary>The reel holds the pool so many times; a spin goes from the second round to the sixth.</summary>
    private const int Rounds = 8, FirstRound = 1, LastRound = 5;
    private const float QuickStep = 0.05f, SlowingBy = 0.5f;

    private LongList Scroller = null!;
    private UIDimensionSlotCell CurrentSlotCell = null!;
    private UIUserInfo UserInfo = null!;
    private GlassPurse Purse = null!;
    private DimensionTotals Totals = null!;
    private Label CostText = null!;
    private SceneObject RollSparkObj = null!;
    private SceneObject SelectObj = null!;
    private List<string> _pool = [];
    /// <summary>
    /// Paid draws since the view was made; each one raises the next price through RollCost.
    /// </summary>
    private int _rolls;

    private int Level => Model.Param.Level;

    private int Cost => DimensionUpgrades.RollCost(Level, _rolls);

    public override void OnEnter(UIDimensionResultPopupModel model)
    {
        base.OnEnter(model);
        SoundManager.SetBGMVolume(0);
        // Comes first, since the calls below read Earned[Level]. If the level already has its
        // upgrade, nothing is added.
        DimensionUpgrades.Earn(Level);
        UserInfo.OnEnter(APIManager.Instance.MyRanking, null, false);
        _pool = DimensionUpgrades.Pool;
        // Rows repeat the pool: with 10 upgrades, row 53 shows the one at place 3.
        Scroller.Show = (row, index) => row.Get<UIDimensionSlotCell>()!.Initialize(_pool[index % _pool.Count]);
        Scroller.Count = Rounds * _pool.Count;
        Scroller.ScrollTo(RowIn(FirstRound), place: 0.5f);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        CurrentSlotCell.Initialize(DimensionUpgrades.Earned[Level]);
        Purse.Show();
        Totals.Show(Level);
        CostText.ShowPrice(UtilDunmere.IntToHighstring(Cost), UserDataManager.User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE) >= Cost);
    }

    public override void OnExit()
    {
        base.OnExit();
        SoundManager.SetBGMVolume(1);
    }

    /// <summary>The draw stands before the reel moves: leaving the game meanwhile loses nothing.</summary>
    public void OnClickReroll()
    {
        if (IsCloseLock || !UserDataManager.User.UseResource(RESOURCE_TYPE.DIMENSIONAL_STONE, Cost, RSN_KEY.RIFT_REROLL)) return;
        // Taken before Redraw, because RowIn looks up the upgrade that the level has at that
        // moment.
        var from = RowIn(FirstRound);
        DimensionUpgrades.Redraw(Level);
        // Raised only after the payment, so this draw cost the price that was on the button.
        _rolls++;
        Purse.Show();
        // With a pool of 10, an old upgrade at place 3 and a new one at place 7, the reel runs
        // from row 13 to row 57.
        StartRoutine(CorSpin(from, RowIn(LastRound)));
    }

    /// <summary>
    /// An upgrade that is not in the pool counts as place 0, so the row stays within its round.
    /// </summary>
    private int RowIn(int round) => (round * _pool.Count) + Math.Max(0, _pool.IndexOf(DimensionUpgrades.Earned[Level]));

    private IEnumerator CorSpin(int from, int to)
    {
        using var show = Shows.Begin();
        IsCloseLock = true;
        SelectObj.SetActive(false);
        RollSparkObj.SetActive(true);
        Scroller.ScrollTo(from, place: 0.5f);
        var slowRows = Chance.Range(7, 11);
        for (var row = from + 1; row <= to; row++)
        {
            // The last slowRows rows take longer and longer. With 8 of them, rows up to 8 before
            // the end take 0.05 seconds, the one 4 before it 0.3, and the last 0.55.
            var seconds = QuickStep + (SlowingBy * Math.Max(0, row - to + slowRows) / slowRows);
            Scroller.ScrollTo(row, seconds, place: 0.5f);
            yield return Wait.Seconds(seconds);
            SoundManager.OnPlay("SOUND_ETC_0010");
        }
        SoundManager.OnPlay("SFX_0007");
        RollSparkObj.SetActive(false);
        SelectObj.SetActive(true);
        // Plate, totals and next price change only now, so they don't give the result away while
        // the reel turns.
        OnRefresh();
        IsCloseLock = false;
    }
}
