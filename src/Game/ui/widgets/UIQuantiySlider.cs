namespace Tovrin;

/// <summary>Chooses a whole number from 0 up to a limit; with nothing to choose it hides.</summary>
public class UIQuantiySlider : Component
{
    private Slider Slider => Get<Slider>()!;

    /// <summary>Begins at the limit, and reports that at once.</summary>
    public void SetValue(int max, Action<int> action)
    {
        (Slider.Least, Slider.Most, Slider.Step) = (0, max, 1);
        Slider.Value = max;
        Slider.Changed += value => action((int)value);
        Object.SetActive(max > 1);
        action(max);
    }

    /// <summary>Moves the handle without reporting it.</summary>
    public void OnRefreshValue(int value)
    {
        var listeners = Slider.Changed;
        Slider.Changed = null;
        Slider.Value = value;
        Slider.Changed = listeners;
    }

    public void OnExit() => Slider.Changed = null;
}
