namespace Tovrin;

/// <summary>Keeps a patch of the map filled with monsters or with trees and stones.</summary>
public abstract partial class ActorSpawner : Component;
