namespace Tovrin;

/// <summary>One dose of crowd control on a unit: how strong, for how long, and whose doing.</summary>
public sealed class CCData(CC_TYPE ccType, float value, float timer, UnitActor? caster)
{
    public CC_TYPE CcType { get; } = ccType;

    public float Value { get; set; } = value;

    public float Timer { get; set; } = timer;

    public UnitActor? Caster { get; } = caster;
}
