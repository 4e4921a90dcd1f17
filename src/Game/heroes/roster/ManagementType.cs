namespace Tovrin;

/// <summary>The three lists of the roster: in the party, at home, not met yet.</summary>
public enum ManagementType
{
    BATTLE = 0,
    WAIT = 1,
    NONE = 2,
}
