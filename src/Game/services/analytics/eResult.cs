namespace Tovrin;

/// <summary>How a call to an outside service ended.</summary>
public enum eResult
{
    None = -1,
    Failure = 0,
    Success = 1,
}
