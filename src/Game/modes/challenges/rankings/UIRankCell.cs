using Tovrin.Protocol;

namespace Tovrin;

/// <summary>One player in a ranking, with the level and the time or the points that he has reached.</summary>
public class UIRankCell : RankRow
{
    protected Label LvText = null!;
    private Label? TimeText = null;

    public void Initialize(RankingEntry rankingEntry, FIELD_TYPE fieldType, string eventKey)
    {
        Show(rankingEntry);
        var (level, value) = Rankings.Columns(rankingEntry.Score, fieldType, eventKey);
        LvText.Object.SetActive(level is not null);
        LvText.Text = level ?? "";
        TimeText?.Text = value;
    }
}
