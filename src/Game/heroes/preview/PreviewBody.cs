namespace Tovrin;

/// <summary>Passes on the events of a figure's attack clip.</summary>
public sealed class PreviewBody : Component, IAttackListener
{
    public Action? OnAttackCallback { get; set; }

    public Action? OnAttackEndCallback { get; set; }

    public void OnAttackEvent() => OnAttackCallback?.Invoke();

    public void OnAttackEndFunction() => OnAttackEndCallback?.Invoke();

    protected override void OnSwitchedOff() => OnAttackCallback = OnAttackEndCallback = null;
}
