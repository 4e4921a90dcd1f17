namespace Tovrin;

/// <summary>The point of the unit at which an effect is shown.</summary>
public enum EFFECT_POS
{
    HEAD,
    BODY,
    FOOT,
}
