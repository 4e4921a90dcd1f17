/*
 * Checks the treasure boxes that the keeper sets out: when one comes and goes, how it is opened,
 * the daily limit, and what is left after the map is cleared. Before each test the constructor
 * makes the hero invincible and waits for the keeper, which the properties read from the running
 * map.
 */
using Tovrin.Tests.World;

namespace Tovrin.Tests.Map;

public class TreasureBoxTests : FieldTest
{
    public TreasureBoxTests()
    {
        UserDataManager.UserHero.InstantInVincibilityOn();
        Until(() => Keeper.Init, "the keeper is awake");
    }

    private static TreasureBuilding Keeper => Maps.TreasureBuilding!;

    private static BuildingActor? Box => Keeper.GetBox(ELITE_TYPE.NORMAL);

    private static bool IsArrowShown => UIManager.Instance.MainView.Object.GetAllBelow<Picture>(alsoInactive: false).Any(picture => picture.Name == "BoxObj");

    [Fact]
    public void A_box_comes_only_away_from_the_fire_has_an_arrow_and_goes_when_it_is_left_behind()
    {
        // Without control the camp stays lit, wherever the leader strolls.
        Party.Control = false;
        Play(125);
        Assert.Equal((true, null), (Maps.IsActiveBonfire(), Box));
        Party.Control = true;
        GoAfield();
        Play(55);
        Assert.Null(Box);
        Until(() => Box is not null, "a box has come", 90);
        var place = Box!.Object.Position;
        // The bounds are squares: the box lies about 5.9 to 14 units from the party.
        Assert.InRange(Vector2.DistanceSquared(place, Party.Object.Position), 35, 197);
        Assert.True(Maps.WorldMap.IsOpenGround(place));

        RunningGame.MoveTo(place + new Vector2(15, 0));
        Until(() => IsArrowShown, "the arrow points at it", 1);
        RunningGame.MoveTo(place + new Vector2(45, 0));
        Until(() => Box is null && !IsArrowShown, "box and arrow are gone", 2);
    }

    [Fact]
    public void A_box_is_opened_by_its_button_and_stays_until_the_first_spin()
    {
        var box = Keeper.CreateTresureBox(ELITE_TYPE.ELITE_1, Fire + new Vector2(2, -2))!;
        // The first round closes the roulette without a spin and finds the box still there; the
        // second spins, and the box is gone. Control must be back both times.
        foreach (var spins in (bool[])[false, true])
        {
            Play(1.2);
            Click(box.BuildingUI!.WorldUI!.InteractImg.Object);
            Until(() => Eyes.Named("Spin") is not null, "the roulette is open", 5);
            Play(0.5);
            if (spins) Click(Eyes.Named("Spin")!.Object);
            Click(Eyes.Buttons.Last(button => button.Name == "CloseButton").Object);
            Assert.Equal((spins, true), (Keeper.GetBox(ELITE_TYPE.ELITE_1) is null, Party.Control));
        }
        Assert.Equal(2, UserDataManager.UserShop.TreasureBoxDailyMaxCount);
    }

    /// <summary>
    /// The limit is inclusive: at 30 a box still comes, at 31 CreateTresureBox returns null.
    /// </summary>
    [Theory]
    [InlineData(30, true)]
    [InlineData(31, false)]
    public void Boxes_come_until_the_days_limit_is_passed(int opened, bool comes)
    {
        UserDataManager.UserShop.TreasureBoxDailyMaxCount = opened;
        Assert.Equal(comes, Keeper.CreateTresureBox(ELITE_TYPE.NORMAL, Vector2.Zero) is not null);
    }

    [Fact]
    public void A_keeper_that_went_back_to_its_pool_with_the_map_leaves_no_box()
    {
        // The keeper is kept in a local, because the property would ask the cleared map for it.
        var (keeper, box) = (Keeper, Keeper.CreateTresureBox(ELITE_TYPE.NORMAL, Vector2.Zero)!);
        Maps.MapClear();
        Assert.False(box.IsActive);
        Assert.Null(keeper.GetBox(ELITE_TYPE.NORMAL));
    }
}
