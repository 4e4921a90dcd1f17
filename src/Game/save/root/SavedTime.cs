namespace Tovrin;

/// <summary>What a time in the save says, and so what becomes of it when the save has seen a later time than the clock's.</summary>
public enum SavedTime
{
    /// <summary>When something last happened, in Unix seconds. It stays as many days ago, and nothing happens for that.</summary>
    Past,

    /// <summary>Until when something lasts, or must wait. What was left of it stays, no more and no less.</summary>
    Wait,

    /// <summary>A number of a weekly season that was settled. It becomes the running one.</summary>
    Season,

    /// <summary>A time that others have set. It stays.</summary>
    Fixed,

    /// <summary>It tells no time.</summary>
    None,
}

/// <summary>Stands at every saved number that may be a time; see <see cref="SavedTimes"/>.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class SavedTimeAttribute(SavedTime kind) : Attribute
{
    public SavedTime Kind => kind;
}
