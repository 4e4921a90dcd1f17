namespace Tovrin;

/// <summary>The loaded game of the player.</summary>
public partial class UserDataManager : Singleton<UserDataManager>
{
    private static readonly Held<UserTutorial?> Tutorial = new(() => null);
    private static readonly Held<UserOption?> Option = new(() => null);

    /// <summary>Null while no game is loaded.</summary>
    public static UserTutorial? UserTutorial
    {
        get => Tutorial.Value;
        set => Tutorial.Value = value;
    }

    /// <summary>Null while no game is loaded.</summary>
    public static UserOption? UserOption
    {
        get => Option.Value;
        set => Option.Value = value;
    }
}
