namespace Tovrin;

/// <summary>The privilege that is sold for the abyss.</summary>
public sealed partial class AbyssPrivilege
{
    public bool isActive { get; set; }

    /// <summary>When it ends, in Unix seconds.</summary>
    public long leftTime { get; set; }
}
