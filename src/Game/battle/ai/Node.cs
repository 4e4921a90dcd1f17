namespace Tovrin;

/// <summary>A node of a behaviour tree.</summary>
public abstract partial class Node;
