/*
 * Fills one row of the raid ranking with the score and a chest picture chosen by rank, while the
 * base row draws place, name and face. Initialize must come before OnClickReward, which finds the
 * reward by the stored rank.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>One player of the league, with the chest of his place.</summary>
public sealed class UIRaidRankCell : RankRow
{
    private Label ScoreText = null!;
    private Picture RwdImg = null!;
    private int _rank;

    public void Initialize(RankingEntry rankingEntry)
    {
        Show(rankingEntry);
        (_rank, ScoreText.Text) = (rankingEntry.Rank, UtilDunmere.IntToCommaString(rankingEntry.Score));
        RwdImg.Sprite = ResourceManager.GetSprite(_rank switch { 1 => "ui_326", 2 or 3 => "ui_364", _ => "ui_330" });
    }

    public void OnClickReward()
    {
        if (UserDataManager.FindRankReward(TableRankRewardData.Raid, _rank) is { } row) PopoverManager.Instance.OpenPopover<UIRaidRewardPopover>(row).PointAt(RwdImg.Object);
    }
}
