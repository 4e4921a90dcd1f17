namespace Tovrin;

/// <summary>How a bullet behaves on a hit.</summary>
public enum BULLET_TYPE
{
    DEFAULT,
    PIERCE,
    CHAIN,
}
