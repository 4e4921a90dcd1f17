namespace Tovrin;

/// <summary>The source that plays a sound.</summary>
public enum SOUND_TYPE
{
    BGM,
    SFX,
    ONESHOT,
}
