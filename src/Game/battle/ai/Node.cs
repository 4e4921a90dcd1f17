namespace Tovrin;

/// <summary>A node of a behaviour tree.</summary>
public abstract partial class Node
{
    /// <summary>Acts or tests for its unit, and says whether that went through.</summary>
    public abstract bool Run();
}
