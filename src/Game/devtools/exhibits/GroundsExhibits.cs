/*
 * Takes the party to a spot in the first world and shows what stands there. Visit starts the
 * running game on a traveller's save with four buildings added, moves the party to the given
 * coordinates and waits three seconds. The two exhibits at the end then go inside a building
 * through Enter, which needs the map that Visit has loaded.
 */
namespace Tovrin;

/// <summary>What waits beside the road of the first world.</summary>
internal static class GroundsExhibits
{
    [Exhibit]
    private static Task GroundsMat() => Visit(70, 3);

    [Exhibit]
    private static Task GroundsTown() => Visit(96, 8);

    [Exhibit]
    private static Task GroundsPocket() => Visit(157, 26);

    [Exhibit]
    private static Task GroundsWhistle() => Visit(176, -11);

    [Exhibit]
    private static Task GroundsBarstool() => Visit(187, -19);

    [Exhibit]
    private static Task GroundsAunt() => Visit(185, -29);

    [Exhibit]
    private static Task GroundsCupboard() => Visit(219, -63);

    [Exhibit]
    private static Task GroundsBucket() => Visit(261, -60);

    [Exhibit]
    private static Task GroundsReflection() => Visit(303, -96);

    [Exhibit]
    private static Task GroundsGoodCupboard() => Visit(282, -100);

    [Exhibit]
    private static Task GroundsOddsock() => Visit(312, -102);

    [Exhibit]
    private static Task GroundsStub() => Visit(337, -47);

    [Exhibit]
    private static Task GroundsPicnic() => Visit(326, -19);

    [Exhibit]
    private static Task GroundsPatch() => Visit(329, 36);

    [Exhibit]
    private static Task GroundsCurtain() => Visit(352, 60);

    [Exhibit]
    private static Task GroundsHeights() => Visit(452, 11);

    [Exhibit]
    private static Task GroundsPlate() => Visit(141, 19);

    [Exhibit]
    private static async Task GroundsPocketFound()
    {
        // The same spot as GroundsPocket, this time followed by going in.
        await Visit(157, 26);
        await Enter("WorldBuilding760011");
    }

    [Exhibit]
    private static async Task GroundsKeyCutter()
    {
        await Visit(96, 8);
        await Enter("WorldBuilding760040");
    }

    private static Task Enter(string key)
    {
        // Looks the building up among those on the current map, so the key must belong to one that
        // is there.
        BuildingVisit.Enter(MapManager.Instance.BuildingActors.Find(building => building.Key == key)!);
        return Delay.Seconds(1);
    }

    private static async Task Visit(float x, float y)
    {
        await RunningGame.Start(static () =>
        {
            TravelExhibits.Traveller();
            // Added while the save is being made, so that the game starts with them. The last is
            // the building that GroundsKeyCutter enters.
            foreach (var key in (string[])[BuildingKeys.MoorLamp, BuildingKeys.QuiltLamp, "WorldBuilding099966", "WorldBuilding760040"])
                UserDataManager.UserBuilding.AddBuilding(key, 0);
        });
        // Needs the running game, so it follows the start; it precedes the move so that the heroes
        // are covered when they get there.
        UserDataManager.UserHero.InstantInVincibilityOn();
        RunningGame.MoveTo(new Vector2(x, y));
        await Delay.Seconds(3);
    }
}
