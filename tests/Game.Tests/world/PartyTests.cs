/*
 * Checks what the party and its surroundings do in the field: steering by the stick, the order of
 * revival, the turn of the calendar, the return after a pause, the tally of drops and the queue of
 * camera moves. FieldTest has already started a game with two heroes at the fire, so each test
 * begins with the party under control and Fire as its point of reference.
 */
namespace Tovrin.Tests.World;

public class PartyTests : FieldTest
{
    /// <summary>
    /// The canvas point where the thumb goes down. The camera test uses it too, to ask whether a
    /// touch there hits anything.
    /// </summary>
    private static readonly Vector2 Grip = new(360, 1000);

    [Fact]
    public void A_drag_leads_the_party_and_it_rests_where_it_was_let_go()
    {
        // A pull of 30 units is too short to count as steering. The later one, 80 from the same
        // grip, is enough.
        Hand.MoveTo(Grip).Press().MoveTo(Grip + new Vector2(30, 0));
        Play(0.5);
        Assert.False(Party.Joystick.isPointDown);

        Hand.MoveTo(Grip + new Vector2(80, 0));
        Play(1.5);
        Hand.Release();
        Play(0.1);
        var stop = Party.GetHeroCenterPos();
        // The party must have gone clearly to the right and hardly up or down. The upper bound
        // catches a party that walks on after the release.
        Assert.InRange(stop.X - Fire.X, 3, 16);
        Assert.InRange(stop.Y - Fire.Y, -2.5f, 2.5f);
        Play(2);
        Assert.InRange(Vector2.Distance(Camera, stop), 0, 2);
    }

    [Fact]
    public void The_anchor_never_leads_into_water_rock_or_fog()
    {
        // Steps of 0.2 give 32 directions around the fire, and each asks for a way of 60. Slide
        // may shorten or bend it, but must end on open ground.
        for (var turn = 0f; turn < MathF.Tau; turn += 0.2f)
            Assert.True(Maps.WorldMap.IsOpenGround(Maps.WorldMap.Slide(Fire, new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * 60)));
    }

    [Fact]
    public void The_fallen_come_back_last_first_and_who_stands_again_is_passed_over()
    {
        GoAfield();
        var (first, second) = (Party.HeroUnits[0], Party.HeroUnits[1]);
        Party.Control = false;
        // Only the first hero falls, though both are entered as dead. The second was entered last
        // and would be next, but he stands, so the first is returned and then nobody is left.
        first.Fell();
        Party.AddDeadHero(first);
        Party.AddDeadHero(second);
        Assert.Equal(2, Party.DeadHeroesCount());
        Assert.Same(first, Party.GetDeadHero());
        Assert.Null(Party.GetDeadHero());
    }

    [Theory]
    [InlineData("2027-01-31T23:59:50Z", "2027-02-01T00:00:00Z", "ChangeWeek ChangeMonth ChangeDay")]
    [InlineData("2027-01-12T08:00:00Z", "2027-01-15T08:00:00Z", "ChangeDay")]
    [InlineData("2027-01-13T00:00:00Z", "2027-01-13T23:00:00Z", "")]
    public void The_calendar_turns_once(string last, string now, string messages)
    {
        // The three cases are a night from Sunday to Monday at the end of a month, three days
        // within one week, and hours within one day. The second shows that several missed days
        // give a single ChangeDay.
        User.lastTime = DateTimeOffset.Parse(last, null).ToUnixTimeSeconds();
        APIManager.ServerClock!.Adjust(DateTimeOffset.Parse(now, null).ToUnixTimeSeconds());
        var heard = Listen();
        Play(25);
        Assert.Equal(messages, string.Join(' ', heard.Where(message => message is "ChangeDay" or "ChangeWeek" or "ChangeMonth")));
    }

    [Theory]
    [InlineData(60, true, false)]
    [InlineData(61, true, true)]
    [InlineData(61, false, false)]
    public void After_more_than_a_minute_away_the_field_waits_for_the_player(int seconds, bool afield, bool asks)
    {
        if (afield) GoAfield();
        // The device's clock stays near the server's, so that nobody asks the server.
        Time.Skip(TimeSpan.FromSeconds(-30));
        Frame.TellPaused(true);
        // The skip between the two calls is the time away: 60 s is still short enough, 61 s is
        // not, and at the fire even 61 s brings no question.
        Time.Skip(TimeSpan.FromSeconds(seconds));
        Frame.TellPaused(false);
        Assert.Equal(asks, Popup<UIOkCancelPopupState>() is not null);
    }

    [Fact]
    public void Only_a_camp_keeps_a_tally_and_only_of_what_fits_into_the_wallet()
    {
        Party.AddDropResource(RESOURCE_TYPE.TREE, 8);
        Assert.Empty(Party.DropResources);

        Party.IsCamp = true;
        // The wallet has room for 5, so of the first 8 only 5 are counted. The forced 8 are
        // counted in full, which makes 13.
        User.GetResourceData(RESOURCE_TYPE.TREE).value = User.GetMaxResource(RESOURCE_TYPE.TREE) - 5;
        Party.AddDropResource(RESOURCE_TYPE.TREE, 8);
        Party.AddDropResource(RESOURCE_TYPE.TREE, 8, force: true);
        Assert.Equal(13, Party.GetDropResource(RESOURCE_TYPE.TREE));
    }

    [Fact]
    public void Items_that_were_granted_as_they_dropped_are_not_granted_again_at_the_end_of_a_run()
    {
        var items = TableAccess.GetTableItemDictionary()!;
        // One item has a category from 9000 up, which is granted as it drops; the other is of a
        // kind that waits for the end of the run.
        var (granted, waiting) = (items.Find(row => row.category >= 9000)!.Key, items.Find(row => row is { category: 9, itemType: ITEM_TYPE.ETC })!.Key);
        Party.AddDropItem(granted, 2, force: true);
        Party.AddDropItem(waiting, 3, force: true);
        Party.AddDropItemToInventory();
        var bag = UserDataManager.UserInventory;
        // The granted item stays in DropItems with its 2 but adds nothing to the bag, while the 3
        // that waited are now there.
        Assert.Equal((0, 3, 2), (bag.GetInventoryItemCount(granted), bag.GetInventoryItemCount(waiting), Party.DropItems[granted]));
    }

    [Fact]
    public void Moves_of_the_camera_wait_for_their_turn_and_stop_all_touches_meanwhile()
    {
        Party.Control = false;
        var camera = CameraManager.Instance;
        // The first move takes 0.75 s and changes the size at once; the second takes 0.5 s and
        // starts when the first is over, so it ends at about 1.25 s. The checks at 0.4, 1.1 and
        // 1.4 s fall into the first move, the second, and the time after both.
        var (first, second) = (camera.CameraMoveZoom(Fire + Vector2.UnitX, 5, 0.75f, 0), camera.CameraMoveZoom(Fire - Vector2.UnitX, 9, 0.5f, 0.5f));
        Play(0.4);
        Assert.Equal((5, false), (camera.GetCameraSize(), first.IsCompleted));
        // Something takes the touch while the camera moves. At the end the same point hits
        // nothing.
        Assert.NotNull(Touches.Find(Grip));
        Play(0.7);
        Assert.Equal((true, false), (first.IsCompleted, second.IsCompleted));
        Play(0.3);
        Assert.Equal((Fire - Vector2.UnitX, 9, true), (Camera, camera.GetCameraSize(), second.IsCompleted));
        Assert.Null(Touches.Find(Grip));
    }
}
