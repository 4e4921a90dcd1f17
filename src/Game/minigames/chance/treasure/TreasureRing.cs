namespace Tovrin;

/// <summary>The prizes of one treasure box, in the order in which the light passes them.</summary>
public sealed class TreasureRing
{
    private const int Category = 999;
    private const int JackpotFactor = 5;

    private readonly List<int> _weights;

    /// <param name="cells">Rows beyond this many are left out.</param>
    public TreasureRing(int cells, bool isJackpot)
    {
        IsJackpot = isJackpot;
        var rows = TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(row => row.category == Category).Take(cells).ToList();
        _weights = rows.ConvertAll(row => row.drawWeight);
        Prizes = rows.ConvertAll(row => new RewardData(row.rewardType, (row.rewardCount + LevelBonus(row.rewardType)) * (isJackpot ? JackpotFactor : 1)));
    }

    public bool IsJackpot { get; }

    public IReadOnlyList<RewardData> Prizes { get; }

    public static bool DrawJackpot() => RoundToDecimalPlaces(UtilDunmere.Define("Define_TREASUREBOX_JACKPOT_RATE"), 3) * 100 > Chance.Range(0, 100);

    /// <returns>-1 when all weights are 0.</returns>
    public static int GetRandomWeightedIndex(List<int> drawweight)
    {
        var lot = Chance.Range(0, drawweight.Sum());
        return drawweight.FindIndex(weight => (lot -= weight) < 0);
    }

    /// <summary>The light goes round once and then as far as the draw says, counting only the cells that are not won yet.</summary>
    public static int LandingCell(int draw, int cells, IEnumerable<int> won)
    {
        var open = Enumerable.Range(0, cells).Except(won).ToList();
        return open[(draw + cells) % open.Count];
    }

    /// <summary>The cell of the next spin.</summary>
    public int Draw(IEnumerable<int> won) => LandingCell(GetRandomWeightedIndex(_weights), Prizes.Count, won);

    private static float RoundToDecimalPlaces(float value, int decimalPlaces) => (float)Math.Round((decimal)value, decimalPlaces);

    private static int GetSpecialLevel(int level, int levelweight) => level / (levelweight + 1);

    /// <summary>Some prizes grow with the player, in steps of several levels.</summary>
    private static int LevelBonus(string item)
    {
        var growing = TableAccess.GetTableDefineData("Define_TREASUREBOX_RANKUP_REWARD_ITEM")?.strVal.Where(key => key.Length > 0).ToList() ?? [];
        if (!growing.Contains(item)) return 0;
        var level = Math.Min(UserDataManager.User.Level, UtilDunmere.DefineInt("Define_TREASUREBOX_RANKUP_MAX_LEVEL"));
        var perStep = RoundToDecimalPlaces(UtilDunmere.Define("Define_TREASUREBOX_RANKUP_REWARD_RATIO", growing.IndexOf(item)), 2);
        return UtilDunmere.ToIntRound(perStep * GetSpecialLevel(level, UtilDunmere.DefineInt("Define_TREASUREBOX_RANKUP_LEVEL")));
    }
}
