namespace Tovrin;

/// <summary>What a step of a tutorial does.</summary>
public enum TUTORIAL_TYPE
{
    DIALOG,
    FOCUS,
    REWARD,
    EVENT,
    WAIT_EVENT,
}
