namespace Tovrin.Engine;

/// <summary>Whether the window has the player's attention. A game without a window always has it.</summary>
public static class Attention
{
    private static readonly Held<bool> Focus = new(static () => true);

    public static bool HasFocus
    {
        get => Focus.Value;
        set => Focus.Value = value;
    }
}
