namespace Tovrin;

/// <summary>A cell or a size in whole steps.</summary>
public record struct Vector2Int(int X, int Y);

public record struct Vector3Int(int X, int Y, int Z);
