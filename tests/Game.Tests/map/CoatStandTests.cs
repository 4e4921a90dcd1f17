/*
 * Visits the coat stand in a town that has only the hearth and the stand, expects the gear popup,
 * and then checks that going back closes it and lets the party be steered again.
 */
namespace Tovrin.Tests.Map;

public sealed class CoatStandTests : TravelTest
{
    [Fact]
    public void The_stand_in_town_opens_the_gear_and_gives_control_back()
    {
        StartSample(static () => TownExhibits.NewPlayerWith([BuildingKeys.Hearth, BuildingKeys.CoatStand]));
        Visit(Building(BuildingKeys.CoatStand)!);
        Assert.IsType<UIEquipmentPopupState>(Eyes.Popup);

        PressBack();
        Until(() => Screen.IsEmptyPopup() && Party.Control, "the party can walk on", 5);
    }
}
