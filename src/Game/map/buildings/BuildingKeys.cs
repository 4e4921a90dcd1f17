/*
 * Names single rows of the WorldBuilding table, so that code can give one building a rule of its
 * own by comparing its key. BuildingActor does so when a building is built, when it waits its turn
 * to appear, and when it asks whether the ship or the office may show itself. The strings must
 * equal the table's keys, or those comparisons simply never match.
 */
namespace Tovrin;

/// <summary>The buildings that the code knows by name.</summary>
public static class BuildingKeys
{
    public const string FirstFire = "WorldBuilding000000";
    public const string Hearth = "WorldBuilding000001";
    public const string Crock = "WorldBuilding003001";
    public const string Yard = "WorldBuilding010000";
    public const string Cupboard = "WorldBuilding013000";
    public const string Pub = "WorldBuilding014000";
    public const string Keyhole = "WorldBuilding005000";
    public const string WayOut = "WorldBuilding016000";
    public const string WayBack = "WorldBuilding016001";
    public const string CoatStand = "WorldBuilding017000";
    public const string Office = "WorldBuilding025000";
    public const string Ship = "WorldBuilding093000";
    public const string FirstLamp = "WorldBuilding099100";
    public const string KettleLamp = "WorldBuilding099111";
    public const string HarbourLamp = "WorldBuilding099120";
    /// <summary>
    /// Building it sets the user's mapBtn before CheckLockBtn runs.
    /// </summary>
    public const string SpoonLamp = "WorldBuilding099123";
    public const string MoorLamp = "WorldBuilding099124";
    public const string QuiltLamp = "WorldBuilding099133";
    public const string ButtonwoodLamp = "WorldBuilding099211";
}
