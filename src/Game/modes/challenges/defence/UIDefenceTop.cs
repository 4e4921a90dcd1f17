/*
 * Mirrors the state of the running DefenceSystem at the head of the screen and keeps none of its
 * own but the spawned symbols. OnStep reads the wave, crowd, level and times anew, while the
 * symbols change only when UpdatePassiveUI is called.
 */
namespace Tovrin;

/// <summary>The head of the screen during Full House: the wave, the crowd, the way to the next pick, and the symbols in force.</summary>
public sealed class UIDefenceTop : ModeTop
{
    private readonly List<UIDefPassive> _passives = [];
    private Label WaveText = null!;
    private Label GuestText = null!;
    private Label LvText = null!;
    private Label DefTimeText = null!;
    private Label DefInfTimeText = null!;
    private SceneObject DefInfTimeObj = null!;
    private SceneObject DefPassiveObj = null!;
    private Bar ExpFill = null!;

    public override FIELD_TYPE Field => FIELD_TYPE.DEFENCE;

    public override void OnExit() => PoolManager.UIPool.DespawnEach(_passives);

    public void UpdatePassiveUI()
    {
        // The old icons go back to the pool before the rows in force are spawned, so a symbol that
        // was lost disappears too.
        PoolManager.UIPool.DespawnEach(_passives);
        foreach (var row in DungeonManager.DefenceSystem?.Symbols?.Shown() ?? [])
        {
            _passives.Add(PoolManager.UIPool.Spawn<UIDefPassive>(DefPassiveObj)!);
            _passives[^1].Init(row, 0, false);
        }
    }

    protected override void OnStep()
    {
        // Without a run or its stage row the texts stay as they are.
        if (DungeonManager.DefenceSystem is not { TableDefenceGroupData: { } stage } run) return;
        (WaveText.Text, GuestText.Text) = (run.GetWaveStr(), $"{run.Guests}/{stage.limitMon}");
        (LvText.Text, ExpFill.Value) = (run.NeededExp is null ? "MAX" : $"LV.{run.ModeLevel + 1}", run.GetExpRate());
        // SecondsToWave is null when no wave is left, and then the text for the last guests
        // replaces the countdown.
        DefTimeText.Text = run.SecondsToWave is { } seconds ? UtilDunmere.LocalizeFormat("LocalizeUIDefence000002", seconds) : UtilDunmere.Localize("LocalizeModes_LastGuests");
        DefInfTimeObj.SetActive(run.IsEndless);
        // Shows the same timer that the run's score is rounded from, but holds it at 0 while the
        // dungeon is being entered.
        DefInfTimeText.Text = UtilDunmere.GetTimeMSText(DungeonManager.IsEntering ? 0 : UtilDunmere.ToIntRound(DungeonManager.Instance.RankTimer));
    }
}
