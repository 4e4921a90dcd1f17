/*
 * Holds the profile, heroes and buildings of the loaded game in static slots that start as null,
 * and works out the kind of world from the profile.
 */
namespace Tovrin;

public partial class UserDataManager
{
    private static readonly Held<User?> Profile = new(() => null);
    private static readonly Held<UserHero?> Hero = new(() => null);
    private static readonly Held<UserBuilding?> Building = new(() => null);

    public static User? User
    {
        get => Profile.Value;
        set => Profile.Value = value;
    }

    public static UserHero? UserHero
    {
        get => Hero.Value;
        set => Hero.Value = value;
    }

    /// <summary>The buildings of the world that the player is in.</summary>
    public static UserBuilding? UserBuilding
    {
        get => Building.Value;
        set => Building.Value = value;
    }

    public static void AddExp(int exp, Vector2 position) { }

    /// <summary>
    /// Integer division groups the worlds by hundreds: 1 gives 0, 205 gives 2. Without a profile,
    /// world 1 is assumed.
    /// </summary>
    public static WORLD_TYPE GetCurWorldType() => (WORLD_TYPE)((User?.CurrentWorld ?? 1) / 100);
}
