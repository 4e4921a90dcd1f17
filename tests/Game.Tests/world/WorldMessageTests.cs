/*
 * Sends messages to UIStateManager and GameStateManager in a running world and checks what opens,
 * moves or gets built. The first tests deal with popups, the others with the pair of portals and
 * the visit to a building site. FieldTest supplies two heroes at the fire; VisitSite brings the
 * party near the site and sends it there, and each test then lets the visit end in its own way.
 */
namespace Tovrin.Tests.World;

/// <summary>What the two states of the running world make of messages.</summary>
public class WorldMessageTests : FieldTest
{
    private const string Crock = BuildingKeys.Crock;

    /// <summary>
    /// Searched for at each use and expected to be there. Once the site may have become its
    /// building, the test asks FindSite, whose result can be null.
    /// </summary>
    private static BaseBuildingActor Site => Maps.BaseBuildingActors.Find(site => site.Key == Crock)!;

    [Fact]
    public void A_newer_question_replaces_the_older()
    {
        foreach (var text in (string[])["first", "second"]) UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Tell("", text));
        Assert.Equal("second", Popup<UIOkCancelPopupState>()!.Model!.Param.DescStr);
        // The older question is gone, not waiting underneath: closing the newer one must not bring
        // it back.
        Assert.Null(Screen.CurPopup!.PreState);
    }

    [Fact]
    public void The_back_key_asks_whether_to_leave_and_takes_the_question_back()
    {
        PressBack();
        Assert.NotNull(Popup<UIOkCancelPopupState>());
        PressBack();
        Assert.Equal((true, false), (Screen.IsEmptyPopup(), HostApplication.IsQuitting));
    }

    [Fact]
    public void What_cannot_open_now_opens_nothing()
    {
        // Each of the three is stopped by something else: the pub by the lost connection, the next
        // by a key without a popup, the new hero by the normal field. The hero is kept in
        // InstantNewHeroPop, and the unknown key is logged.
        Device.SetReachability(() => false);
        UIStateManager.Send(EventMessageKeys.OpenPubPopup);
        UIStateManager.Send("OpenNothingPopup");
        Maps.CurrentField = FIELD_TYPE.NORMAL;
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create("Unit000003"));
        Assert.True(Screen.IsEmptyPopup());
        Assert.Equal(["Unit000003"], Party.InstantNewHeroPop);
        Assert.Contains("Warning: No popup opens by \"OpenNothingPopup\"", Logged);
    }

    [Fact]
    public void The_way_home_stays_open_until_the_party_has_come_back_through_it()
    {
        UserDataManager.UserHero.InstantInVincibilityOn();
        GoAfield();
        GameStateManager.Send(EventMessageKeys.Create_InstantPortal);
        // Sent twice on purpose. There are still two portals, one at each end of the way, and not
        // four.
        GameStateManager.Send(EventMessageKeys.Create_InstantPortal);
        Assert.Equal(2, Maps.BuildingActors.Count(building => building.BuildingType == BUILDING_TYPE.INSTANT_PORTAL));
        var field = Maps.InstantPortal[1]!.Object.Position;

        Travel(1, Fire);
        // The place in the field is kept while the party is at home. The trip back clears it and
        // removes both portals.
        Assert.Equal(new Vector3(field, 0), (Vector3)UserDataManager.UserBuilding.PortalPos);
        Travel(0, field);
        Assert.Equal(Vector3.Zero, (Vector3)UserDataManager.UserBuilding.PortalPos);
        Assert.DoesNotContain(Maps.BuildingActors, building => building.BuildingType == BUILDING_TYPE.INSTANT_PORTAL);

        static void Travel(int portal, Vector2 goal)
        {
            GameStateManager.Send(EventMessageKeys.Move_Target_Building, Maps.InstantPortal[portal]);
            // Waiting for control to go comes first. Without it the next wait would be met at
            // once, before the trip had begun.
            Until(() => !Party.Control, "the trip begins", 5);
            Until(() => Party.Control, "the trip ends", 10);
            Assert.InRange(Vector2.Distance(Camera, goal), 0, 3);
        }
    }

    [Theory]
    [InlineData(500, true)]
    [InlineData(1, false)]
    public void A_site_takes_what_the_party_has_and_becomes_its_building_when_that_is_enough(int wood, bool built)
    {
        User.GetResourceData(RESOURCE_TYPE.TREE).value = wood;
        VisitSite();
        Until(() => !Party.IsMoving, "the visit has ended", 10);
        Play(3);
        Assert.Equal(built, UserDataManager.UserBuilding.IsBuild(Crock));
        // With 500 wood the site is gone and FindSite gives null. With 1 it is still there and
        // idle again, ready for another visit.
        Assert.Equal(built ? null : BUILDING_STATE.IDLE, Maps.FindSite(Crock)?.GetState());
    }

    [Fact]
    public void A_site_that_goes_while_it_is_paid_ends_the_visit()
    {
        User.GetResourceData(RESOURCE_TYPE.TREE).value = 500;
        VisitSite();
        // The site must be released in the middle of the payment, so the test waits for ACTION.
        // With 500 wood the building would otherwise be finished.
        Until(() => Site.GetState() == BUILDING_STATE.ACTION, "it is being paid", 5);
        Site.Release();
        Until(() => !Party.IsMoving, "the visit has ended", 1);
        Assert.False(UserDataManager.UserBuilding.IsBuild(Crock));
    }

    [Fact]
    public void The_stick_ends_a_walk_to_a_building()
    {
        User.GetResourceData(RESOURCE_TYPE.TREE).value = 500;
        VisitSite();
        // There is wood enough to build, so an unbuilt site after 5 s shows that the stick has
        // really ended the walk.
        Hand.Drag(new Vector2(360, 1000), new Vector2(360, 1100), steps: 3);
        Play(5);
        Assert.Equal((false, false), (Party.IsMoving, UserDataManager.UserBuilding.IsBuild(Crock)));
    }

    private static void VisitSite()
    {
        // Stops 2.5 below the site and gives the camera a moment to list it among the near
        // buildings, which is checked before the message goes out.
        RunningGame.MoveTo(Site.Object.Position - new Vector2(0, 2.5f));
        Play(0.2);
        Assert.Contains(Site, CameraManager.Instance.NearBuildings);
        // The type is given because the compiler would otherwise take BaseBuildingActor from the
        // argument, and the message would be of another type.
        GameStateManager.Send<BuildingActor>(EventMessageKeys.Move_Target_Building, Site);
    }
}
