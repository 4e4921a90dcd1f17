namespace Tovrin;

/// <summary>A visual effect from the Effect table, taken from the pool and given back when it has played.</summary>
public partial class EffectActor : Component;
