/*
 * Sends a player's name through Wire.Write and Wire.Read in three message types and expects the
 * same cleaned text from each. Angle brackets, equals signs, tabs and line breaks are dropped, so
 * "<size=900>BIG" arrives as "size900BIG" and cannot act as markup. Spaces, apostrophes and Korean
 * letters stay, and an overlong name is cut.
 */
namespace Tovrin.Protocol.Tests;

public class OthersNameTests
{
    [Theory]
    [InlineData("Wick's Friend", "Wick's Friend")]
    [InlineData("단추상자", "단추상자")]
    [InlineData("<size=900>BIG", "size900BIG")]
    [InlineData("a\nb\t<sprite=3>", "absprite3")]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW", "WWWWWWWWWWWWWWWWWWWW")]
    public void What_another_player_calls_himself_arrives_as_plain_text(string sent, string shown)
    {
        var ranking = Wire.Read<RankingView>(Wire.Write(new RankingView { Entries = [new RankingEntry { UserName = sent }] }));
        var party = Wire.Read<RankingWorldScoreInfo>(Wire.Write(new RankingWorldScoreInfo { UserName = sent }));
        var table = Wire.Read<PartnerInfo>(Wire.Write(new PartnerInfo { userName = sent }));
        Assert.Equal([shown, shown, shown], new[] { ranking!.Entries![0].UserName, party!.UserName, table!.userName });
    }
}
