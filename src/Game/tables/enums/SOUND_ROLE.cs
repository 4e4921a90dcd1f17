namespace Tovrin;

/// <summary>What an effect is to the others, and to the music.</summary>
public enum SOUND_ROLE
{
    /// <summary>Always the same.</summary>
    PLAIN,

    /// <summary>One of very many in a fight or at work: no two are quite alike.</summary>
    BLOW,

    /// <summary>One of very many too, but a note that suits every key.</summary>
    TINKLE,

    /// <summary>Notes in C, which sound in the key of the music.</summary>
    CHIME,

    /// <summary>Notes in C that the player must hear: while they sound, the rest is softer.</summary>
    SIGNAL,
}
