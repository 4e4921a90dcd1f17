namespace Tovrin;

/// <summary>Whether an effect plays once or loops.</summary>
public enum LOOP_TYPE
{
    ONCE,
    LOOP,
}
