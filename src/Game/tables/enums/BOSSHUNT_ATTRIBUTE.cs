namespace Tovrin;

/// <summary>The kinds of guests who never left.</summary>
public enum BOSSHUNT_ATTRIBUTE
{
    NONE, TOXIC, BLEED, ICE, BURN,
}
