namespace Tovrin;

/// <summary>Nothing in the game opens this popup, so it is no pattern to follow. It stays because its message can come from elsewhere.</summary>
/// <param name="why">What the game does instead.</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class NothingOpensAttribute(string why) : Attribute
{
    public string Why { get; } = why;
}
