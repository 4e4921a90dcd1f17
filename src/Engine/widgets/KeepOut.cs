namespace Tovrin.Engine;

/// <summary>A part of the screen that marks over the world keep clear of: where buttons stand in a column.</summary>
public sealed class KeepOut : Component
{
    private static readonly Held<List<KeepOut>> Held = new(static () => []);

    public static IReadOnlyList<KeepOut> All => Held.Value;

    protected override void OnSwitchedOn() => Held.Value.Add(this);

    protected override void OnSwitchedOff() => Held.Value.Remove(this);
}
