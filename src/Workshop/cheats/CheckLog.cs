namespace Tovrin.Workshop;

/// <summary>Marks an object whose log a developer wants to watch. It does nothing itself.</summary>
public sealed class CheckLog : Component;
