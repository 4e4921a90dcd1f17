namespace Tovrin;

/// <summary>What the treasure boxes hold that the player has missed.</summary>
public static class LostBoxContents
{
    private static readonly RESOURCE_TYPE[] Kinds = [RESOURCE_TYPE.GOLD, RESOURCE_TYPE.STONE, RESOURCE_TYPE.TREE, RESOURCE_TYPE.MEAT];

    /// <summary>A few boxes are one of each kind. More are shared out in fifths, of which gold gets two.</summary>
    public static List<(RESOURCE_TYPE Type, int Amount)> Of(int boxCount) => boxCount < Kinds.Length
        ? [.. Kinds.Take(boxCount).Select(type => (type, GetRewardAmount(type)))]
        : [.. Kinds.Select(type => (type, UtilDunmere.ToIntRound((float)GetRewardAmount(type) / (Kinds.Length + 1) * boxCount * (type == RESOURCE_TYPE.GOLD ? 2 : 1))))];

    /// <summary>In one box of the best sort that the player's level allows.</summary>
    private static int GetRewardAmount(RESOURCE_TYPE type)
    {
        var best = TableAccess.RowsOf(TableAccess.GetTableTreasureBoxDictionary())
            .Where(row => row.category == (int)type - 1 && row.minUserLv <= UserDataManager.User.Level).MaxBy(row => row.minUserLv);
        return best?.defaultDropItem?.itemCount.FirstOrDefault() ?? 0;
    }
}
