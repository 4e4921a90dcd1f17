namespace Tovrin;

/// <summary>The health of an actor, shown for a while after a hit, and as long as there is little left.</summary>
public sealed class WorldUIHPBar : Component
{
    private Actor? _actor;
    private float _showTimer;

    public Bar BarImg { get; set; } = null!;

    [ByCode]
    public Layout? Shield { get; set; }

    public void SetTransform(Actor act)
    {
        _actor = act;
        BarImg.Color = act.Team == TEAM.PLAYER ? ColorSet.HP_GREEN : ColorSet.HP_RED;
        Get<WorldMark>()!.Target = act.UI?.Object ?? act.Object;
    }

    public void SetValue(bool showConst)
    {
        if (_actor is null) return;
        BarImg.Value = _actor.GetHPRate();
        if (_showTimer <= 0) _showTimer = UtilDunmere.Define("Define_HP_BAR_REMAIN_TIME");
        SetShown(true);
    }

    private void SetShown(bool shown) => BarImg.Object.SetActive(shown);

    protected override void OnStep()
    {
        if (!_actor.Exists() || !BarImg.Object.IsSwitchedOn) return;
        BarImg.Value = _actor.GetHPRate();
        _showTimer -= Clock.Delta;
        if (_actor.IsDead() || (_showTimer <= 0 && BarImg.Value >= UtilDunmere.Define("Define_HP_BAR_REMAIN_RATE"))) SetShown(false);
    }

    protected override void OnSwitchedOff() => _showTimer = 0;
}
