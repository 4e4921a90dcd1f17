namespace Tovrin;

/// <summary>Whether an event runs.</summary>
public enum SeasonEventState
{
    Open, Close,
}
