namespace Tovrin;

/// <summary>Lets the events of an animation run what a popup has set.</summary>
public class AnimationCallback : Component
{
    public Action? Callback { get; set; }

    public Action? EndCallback { get; set; }

    public void SetCallback(Action? action) => Callback = action;

    public void SetEndCallback(Action? action) => EndCallback = action;

    public void AnimCall() => Callback?.Invoke();

    public void EndCall() => EndCallback?.Invoke();
}
