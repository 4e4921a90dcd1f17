namespace Tovrin;

/// <summary>The "x3" over a drop that counts several times.</summary>
public sealed class WorldUISlotText : WorldUINumText;
