/*
 * Plays whole fights with heroes and beasts from the unit table and checks who wins, who gets hurt
 * and whether a fight can be repeated. UnitsOf picks the rows by the start of their prefab name.
 * Most fights go through MatchUp.Play, while Hurts sets up the arena itself, because it needs a
 * hero who can't win or fall. The two tests over all units also demand that nothing was logged as
 * an error or a warning.
 */
namespace Tovrin.Tests.Battle;

/// <summary>Whole fights with the shipped rows.</summary>
public class MatchTests : GameTest
{
    /// <summary>She only shows the way in the prologue.</summary>
    private const string Guide = "Hero_Lettice";

    /// <summary>They are there to be hit: the Honesty Box, the straw figure, and the Moneysocks, who only run.</summary>
    private static readonly string[] Targets = ["Unit000624", "Unit000841", "Unit000232", "Unit000518"];

    [Fact]
    public void Every_hero_gets_through_a_fight_alone()
    {
        var heroes = UnitsOf("Hero_").DistinctBy(row => row.prefab).Where(row => row.prefab != Guide).ToList();
        // Assert.All passes on an empty list, so the number of heroes is checked first.
        Assert.InRange(heroes.Count, 24, 99);
        Assert.All(heroes, hero =>
        {
            var result = new MatchUp("", [hero.Key], 10, MatchUp.Crowd("6 GreyLint"), 6).Play();
            // The prefab stands on both sides only to name the hero when the comparison fails.
            Assert.Equal((hero.prefab, TEAM.PLAYER, true), (hero.prefab, result.Winner, result.Shares[0].Dealt > 0));
        });
        AssertNoFault();
    }

    [Theory]
    [InlineData(false, 39)]
    [InlineData(true, 8)]
    public void Every_beast_and_every_boss_hurts_a_hero(bool bosses, int figures)
    {
        // Read from the left: the comparison with BOSS gives true or false, which is then compared
        // with the flag. A row without stats counts as no boss.
        var beasts = UnitsOf("Monster_").FindAll(row => row.TableUnitStatData?.eliteType == ELITE_TYPE.BOSS == bosses && !Targets.Contains(row.Key));
        Assert.InRange(beasts.DistinctBy(row => row.prefab).Count(), figures, 999);
        // Figures are counted by prefab, but each row fights. Those that hurt nobody are listed,
        // so one run names them all.
        Assert.Equal("", string.Join(", ", beasts.Where(beast => !Hurts(beast.Key)).Select(beast => $"{beast.Key} {beast.prefab}")));
        AssertNoFault();
    }

    [Fact]
    public void A_seed_gives_the_same_fight_again()
    {
        var match = new MatchUp("", MatchUp.Crowd("Wick, Crock, Parcel, Skep"), 8, MatchUp.Crowd("4 StripedOddsock, 4 Footstool"), 8);
        // The same object plays twice, so a fight mustn't leave anything behind that changes the
        // next. Times and shares are compared without tolerance.
        var (first, second) = (match.Play(), match.Play());
        Assert.Equal(first.Seconds, second.Seconds);
        Assert.Equal(first.Shares, second.Shares);
    }

    [Fact]
    public void Beasts_far_above_the_party_beat_it() =>
        Assert.Equal(TEAM.ENEMY, new MatchUp("", MatchUp.Crowd("Wick, Crock"), 3, MatchUp.Crowd("6 SlateDoorstop"), 30).Play().Winner);

    private static List<TableUnitData> UnitsOf(string kind)
    {
        WorldScene.Prepare();
        return [.. TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(row => row.prefab.StartsWith(kind, StringComparison.Ordinal))];
    }

    /// <summary>The hero neither wins nor falls, and the time lets the slowest skill come round.</summary>
    private static bool Hurts(string beast)
    {
        Holders.Reset();
        Arena.Open(1).Muster(new MatchUp("", ["Wick"], 0, [beast], 20));
        var hero = Arena.Heroes[0];
        (hero.UnitData[UNIT_STAT.HP], hero.UnitData[UNIT_STAT.DAMAGE]) = (1e6f, 0);
        // The new maximum has to be filled up, or the rate would lie below 1 before the first blow
        // and the hero would count as hurt.
        hero.UnitData.RestoreHp();
        var isHurt = false;
        Frame.Run(25, () =>
        {
            // Once hurt he stays marked, even if he heals. The fight still runs its full 25
            // seconds, so faults in later skills are logged too.
            isHurt |= hero.GetHPRateNonShield() < 1;
            return false;
        });
        return isHurt;
    }

    private void AssertNoFault() => Assert.DoesNotContain(Logged, line => line.StartsWith("Error") || line.StartsWith("Warning"));
}
