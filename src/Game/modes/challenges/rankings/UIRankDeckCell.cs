/*
 * Fills a ranking row from an entry whose player data is JSON, and keeps the party in it for the
 * popover that a click opens. InitializeDeck builds on InitializeMyDeck and then replaces the
 * exact place by a range where the row stands for a group. Without readable data the party is
 * empty and the button hidden.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>A row of the Underfloor's ranking: it can show the party that made the score.</summary>
public sealed class UIRankDeckCell : UIRankCell
{
    private const int LastPlace = 10000;

    private SceneObject goBtn = null!;
    private Label RankedText = null!;
    private int[] _deck = [];

    public void InitializeMyDeck(RankingEntryDeck deck)
    {
        var info = Read<RankingWorldScoreInfo>(deck.InfoJson);
        _deck = [.. info?.Deck ?? []];
        // Places 1 to 10000 show their number; 0, a negative one or 10001 reads UNRANK.
        ShowPlace(deck.Rank, deck.Rank is > 0 and <= LastPlace ? $"{deck.Rank}" : "UNRANK");
        ShowPlayer(info?.UserName, info is null ? null : UtilDunmere.GetUserHeroIcon(info));
        OnRefreshPortrait(info?.Portrait ?? 0, -1);
        (RankedText.Text, LvText.Text) = ("", deck.Score > 0 ? AbyssWays.LevelText(deck.Score) : "-");
        goBtn.SetActive(_deck.Length > 0);
    }

    public void InitializeDeck(AbyssRankInfo info)
    {
        InitializeMyDeck(info.RankingEntryDeck ?? new RankingEntryDeck { Score = info.Score });
        if (info.eAbyssRankGroup == EAbyssRankGroup.None) return;
        // The base filling has already written a place here, which must make way for the range.
        RankText.Text = "";
        RankedText.Text = info.eAbyssRankGroup switch { EAbyssRankGroup.Group100 => "101-1000", EAbyssRankGroup.Group1001 => "1001-5000", _ => "5001-10000" };
    }

    public void OnClickDeckInfo() => PopoverManager.Instance.OpenPopoverRank<UIRankDeckInfoPopover>(_deck).PointAt(goBtn);
}
