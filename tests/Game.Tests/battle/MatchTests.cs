namespace Tovrin.Tests.Battle;

/// <summary>Whole fights with the shipped rows.</summary>
public class MatchTests : GameTest
{
    /// <summary>She only shows the way in the prologue.</summary>
    private const string Guide = "Hero_Lettice";

    [Fact]
    public void Every_hero_gets_through_a_fight_alone()
    {
        WorldScene.Prepare();
        var heroes = TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(row => row.prefab.StartsWith("Hero_", StringComparison.Ordinal))
            .DistinctBy(row => row.prefab).Where(row => row.prefab != Guide).ToList();
        Assert.InRange(heroes.Count, 24, 99);
        Assert.All(heroes, hero => Assert.Equal(TEAM.PLAYER, new MatchUp("", [hero.Key], 10, MatchUp.Crowd("6 GreyLint"), 6).Play().Winner));
    }

    [Fact]
    public void A_seed_gives_the_same_fight_again()
    {
        var match = new MatchUp("", MatchUp.Crowd("Wick, Crock, Parcel, Skep"), 8, MatchUp.Crowd("4 StripedOddsock, 4 Footstool"), 8);
        var (first, second) = (match.Play(), match.Play());
        Assert.Equal(first.Seconds, second.Seconds);
        Assert.Equal(first.Shares, second.Shares);
    }

    [Fact]
    public void Beasts_far_above_the_party_beat_it() =>
        Assert.Equal(TEAM.ENEMY, new MatchUp("", MatchUp.Crowd("Wick, Crock"), 3, MatchUp.Crowd("6 SlateDoorstop"), 30).Play().Winner);
}
