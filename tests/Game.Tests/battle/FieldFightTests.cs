/*
 * Lets a field game run for a few seconds at a time and checks what the party meets there: wounds,
 * experience and gold, rest by the bonfire, teleports and loot on the ground. The tests read the
 * heroes from the shared UnitManager and take the map, the party and the fire's place from the
 * base class. Time moves only through Play, Wait or Until, so each outcome is read after one of
 * them or straight after a direct call.
 */
using Tovrin.Tests.World;

namespace Tovrin.Tests.Battle;

public class FieldFightTests : FieldTest
{
    private static List<UnitActor> Heroes => UnitManager.Instance.HeroUnits;

    [Fact]
    public void The_party_meets_beasts_both_bleed_and_experience_and_loot_arrive()
    {
        var (progress, gold) = ((User.Level, User.Exp), User.GetResource(RESOURCE_TYPE.GOLD));
        GoAfield();
        Until(() => Heroes.Exists(hero => hero.GetHPRateNonShield() < 1), "a hero is hurt");
        // Level and experience are compared for being different, not greater, since a new level
        // may set the experience back.
        Until(() => (User.Level, User.Exp) != progress && User.GetResource(RESOURCE_TYPE.GOLD) > gold, "experience and gold have come");
    }

    [Fact]
    public void By_a_burning_fire_heroes_are_healed_but_not_hurt_and_beasts_let_them_be()
    {
        Assert.True(Maps.BonfireActor!.Activate);
        var hero = Heroes[0];
        // At half health there is room to heal. Healing is returned with a minus sign, hence -10,
        // while the fire brings the damage down to 0.
        hero.SetHpRate(0.5f);
        Assert.Equal(0, hero.Damage(10, critical: false, CC_TYPE.NONE, show: true, trueDamage: true, addDps: true));
        Assert.Equal(-10, hero.Heal(10, show: true));
        var beast = UnitActor.Spawn(TableAccess.GetTableUnitData("Unit000201")!, new SceneObject("Den"), Fire + new Vector2(4, 0), TEAM.ENEMY, 0)!;
        beast.Target = hero;
        for (var run = 0; run < 7; run++) beast.Think();
        Assert.Null(beast.Target);
    }

    [Fact]
    public void A_teleport_to_no_building_moves_nobody_and_leaves_the_player_in_control()
    {
        var before = Heroes[0].Object.Position;
        Wait(UnitManager.Instance.CorTeleportAll("", "Nowhere"));
        Assert.Equal((before, true), (Heroes[0].Object.Position, Party.Control));
    }

    [Fact]
    public void A_teleport_from_no_building_still_arrives()
    {
        var fire = Maps.BonfireActor!.Key;
        GoAfield();
        Wait(UnitManager.Instance.CorTeleportAll("Nowhere", fire));
        Assert.All(Heroes, hero => Assert.InRange(Vector2.Distance(hero.Object.Position, Fire), 0, 6));
        Assert.True(Party.Control);
    }

    [Theory]
    [InlineData(true, 5, 0.7)]
    [InlineData(false, 10, 0.3)]
    public void The_heroes_leave_and_land_one_after_the_other(bool leaves, int frames, double seconds)
    {
        var start = Clock.Time;
        Wait(UnitManager.Instance.CorTeleport(leaves));
        // With four heroes, leaving takes 4 * 5 / 60 + 0.7 = 1.03 seconds and landing 4 * 10 / 60
        // + 0.3 = 0.97.
        Assert.Equal((Heroes.Count * frames / 60.0) + seconds, Clock.Time - start, 0.04);
    }

    [Fact]
    public void Loot_that_is_picked_up_by_itself_fades_where_it_lies()
    {
        Party.Control = false;
        Play(3);
        var drop = DropItem.Spawn(Fire + new Vector2(5, 0));
        drop.SetImage(ResourceManager.GetSprite("ui_104"), 3, null, instant: true);
        Play(1.6);
        var (picture, place) = (drop.SpriteRenderer, drop.SpriteRenderer.Object.Position);
        // From 1.6 to 2.4 seconds the picture rises straight up and pales; at 2.6 the drop must
        // have left the list.
        Play(0.8);
        Assert.Equal((place.X, true), (picture.Object.Position.X, picture.Tint.A < 0.3f));
        Assert.InRange(picture.Object.Position.Y - place.Y, 0.4, 0.75);
        Play(0.2);
        Assert.DoesNotContain(drop, DropItem.All);
    }

    [Theory]
    [InlineData(true, 1.7)]
    [InlineData(false, 5)]
    public void Loot_tells_once_by_itself_or_when_it_is_collected(bool instant, double seconds)
    {
        Party.Control = false;
        Play(3);
        var (drop, start, told) = (DropItem.Spawn(Fire), Clock.Time, new List<double>());
        drop.SetImage(ResourceManager.GetSprite("ui_104"), 3, _ => told.Add(Clock.Time - start), instant, GRADE_TYPE.RARE, isRandomPosX: false);
        Play(5);
        // Collected twice, since the second time must not tell again. The instant drop has told at
        // 1.7 seconds already and must stay silent both times.
        drop.GetDungeonItem();
        drop.GetDungeonItem();
        Play(2);
        Assert.Equal(seconds, Assert.Single(told), 0.06);
        Assert.DoesNotContain(drop, DropItem.All);
    }
}
