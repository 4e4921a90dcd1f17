namespace Tovrin;

/// <summary>How long a fallen hero still needs.</summary>
public sealed class WorldUIResurrection : Component
{
    private double _began;
    private float _time;

    public Bar BarImg { get; set; } = null!;

    public void StartResurrection(UnitActor hero, float time)
    {
        (_began, _time) = (Clock.Time, time);
        Get<WorldMark>()!.Target = hero.Object;
    }

    protected override void OnStep() => BarImg.Value = (float)((Clock.Time - _began) / MathF.Max(_time, 0.01f));
}
