namespace Tovrin;

/// <summary>Where the game was installed from.</summary>
public enum MARKET_TYPE
{
    GOOGLE_PLAY,
    APPLE,
    ONE_STORE,
    GALAXY_STORE,
    APK,
    ETC,
}
