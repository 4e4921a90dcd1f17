namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Where an invited friend finds the game.</summary>
    public static string SHARE_URL => Address(nameof(SHARE_URL));

    /// <summary>The players' meeting places, for Korean readers and for all others.</summary>
    public static string COMMUNITY_KR_URL => Address(nameof(COMMUNITY_KR_URL));

    public static string COMMUNITY_URL => Address(nameof(COMMUNITY_URL));
}
