/*
 * Fills three ranking views on APIManager, so that the screens have data without a request. Load
 * sets the nickname first because Board copies it into the player's own entry, then builds each
 * view from a score formula of its own. Unless the content is Empty, it also gives the player
 * progress in the modes and tickets for them.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Rankings without a server: a full board, none, or the player alone with the largest numbers.</summary>
internal static class RankingSamples
{
    private const int OwnPlace = 5;
    private static readonly string[] Names = ["Thimble", "MrsGravell", "Second_Sock", "OldBrisket", "단추", "Doorknob", "Crumb", "LateAgain"];
    private static readonly int[] Faces = [2, 3, 4, 5, 6, 17, 503];

    public static void Load(SampleContent content)
    {
        ModeExhibits.Sample(content);
        var api = APIManager.Instance;
        (api.Nickname, api.UserInfo) = ("Wick's Friend", new UserRankInfo(1, 0, 0));
        // Place 1 gives (24, 143), place 5 (23, 120) and place 100 (4, 120): the first number
        // drops by one at each fifth place.
        api.RankingView = Board(content, static place => DungeonManager.ScoreOf(24 - (place / 5), 120 + (place % 5 * 23)));
        api.DefenceRankingView = Board(content, static place => 900 - (place * 7));
        api.RaidRankingView = Board(content, static place => 7000 - (place * 66));
        if (content != SampleContent.Empty) AddProgress(UserDataManager.User);
    }

    private static void AddProgress(User user)
    {
        (user.dLv, user.dMaxLv, user.dfLv, user.dfMaxLv, user.bBhLv, user.bBhMaxLv, user.nBhMaxLv, user.buBhLv) = (7, 8, 2, 3, 2, 3, 7, 14);
        // Reads the level set just above, so it earns 7.
        DimensionUpgrades.Earn(user.dMaxLv - 1);
        foreach (var (type, amount) in new[] { (RESOURCE_TYPE.DIMENSIONAL_STONE, 1250), (RESOURCE_TYPE.RED_DIMENSIONAL_STONE, 64), (RESOURCE_TYPE.RAID, 180), (RESOURCE_TYPE.BOSSHUNT_TICKET, 2) })
            user.AddResource(type, amount, null);
        foreach (var ticket in (string[])[ItemKeys.DimensionStone, FullHouse.Ticket, UserRaid.TicketItem]) UserDataManager.UserInventory.AddInventoryItem(ticket, 0, 2, null, show: false);
    }

    private static RankingView Board(SampleContent content, Func<int, int> scoreAt)
    {
        // Empty has no entries and an own place of 0, so the search for the player's entry finds
        // null; Longest makes the player the only entry.
        var (count, own) = content switch { SampleContent.Empty => (0, 0), SampleContent.Longest => (1, 1), _ => (100, OwnPlace) };
        // Other names wrap round by remainder: place 1 is MrsGravell and place 8 is Thimble.
        var entries = Enumerable.Range(1, count).Select(place => new RankingEntry
        {
            Rank = place,
            Score = scoreAt(place),
            UserName = place == own ? APIManager.Instance.Nickname : Names[place % Names.Length],
            Summary = Wire.Write(new UserRankInfo(place == own ? 1 : Faces[place % Faces.Length], 0, 0)),
        }).ToList();
        return APIManager.WithOwnPlace(new RankingView { Entries = entries, PlayerRank = entries.Find(entry => entry.Rank == own) });
    }
}
