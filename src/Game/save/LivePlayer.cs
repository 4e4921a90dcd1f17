namespace Tovrin;

/// <summary>Answers the tables' questions from the loaded game.</summary>
internal sealed partial class LivePlayer : IPlayer
{
    private static User User => UserDataManager.User;

    public int Level => User.Level;

    public int CurrentWorld => User.CurrentWorld;

    public FIELD_TYPE CurrentField => UserDataManager.CurrentField;

    public int DimensionLevel => User.dLv;

    public long LastTime => User.lastTime;

    public bool HasHero(string key) => UserDataManager.UserHero.FindHero(key) is not null;

    public int Resource(RESOURCE_TYPE type) => User.GetResource(type);
}
