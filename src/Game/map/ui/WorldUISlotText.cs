namespace Tovrin;

/// <summary>The "×3" over a drop that counts several times.</summary>
public sealed class WorldUISlotText : WorldUINumText;
