namespace Tovrin;

/// <summary>Remote settings of the game.</summary>
public sealed partial class FirebaseManager
{
    public static FirebaseManager Instance { get; } = new();

    /// <summary>The number of the table set that the game reads.</summary>
    public int TableIndex { get; }
}
