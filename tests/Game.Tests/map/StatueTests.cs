/*
 * Checks that the coat stand in town mirrors the traveller's equipment, with sprites for worn gear
 * and marks for laid services. Both tests take the StatueActor from the running map and change the
 * inventory; the first then calls ResetStatue, while the second expects Lay to reach the statue
 * without it.
 */
namespace Tovrin.Tests.Map;

public sealed class StatueTests : TravelTest
{
    [Fact]
    public void The_statue_wears_what_is_equipped_and_is_bare_elsewhere()
    {
        StartTraveller();
        var statue = Assert.IsType<StatueActor>(Building(BuildingKeys.CoatStand));
        var parts = statue.StatuePreview.SpriteRenderer;
        Assert.Equal(["worn-helmet-2", "worn-coat-2", "worn-boots-1", null, "worn-poker-2", "worn-shield-2"], parts.Select(part => part.Sprite?.Name));
        Assert.DoesNotContain(statue.ArtifactObj, mark => mark.IsActive);

        UserDataManager.UserInventory.EquipmentItemDatas.Clear();
        Maps.ResetStatue();
        // A piece passed in is shown without being equipped: the cape appears, while the emptied
        // places show their bare sprite or none.
        Maps.ResetStatue(new EquipmentItemData("Item001313").Init());
        Assert.Equal(["Head_00", "Body_00", "Leg_00", "worn-cape-3", null, null], parts.Select(part => part.Sprite?.Name));
    }

    [Fact]
    public void A_service_is_shown_at_the_statue_as_soon_as_it_is_laid()
    {
        StartTraveller();
        var (bag, statue) = (UserDataManager.UserInventory, Assert.IsType<StatueActor>(Building(BuildingKeys.CoatStand)));
        for (var place = 0; place < ArtifactData.PartCount; place++)
        {
            bag.AddGear(new EquipmentItemData($"Item09100{place}").Init());
            bag.EquipItem(bag.EquipmentItemDatas[^1], 9000 + place, FIELD_TYPE.MAIN);
        }
        bag.UpdateArtifactPart();
        var hall = bag.GetArtifact("Artifacts000")!;
        // Equipping the parts isn't enough; the mark waits for Lay.
        Assert.False(statue.ArtifactObj[0].IsSwitchedOn);

        new RoomService(hall, hall.TableArtifactsData!, FIELD_TYPE.MAIN).Lay();
        Assert.True(statue.ArtifactObj[0].IsSwitchedOn);
    }
}
