/*
 * Carries a reward row and the place that earned it to the season's reward popup; Reward is null
 * until Create sets it.
 */
namespace Tovrin;

/// <summary>What that place has brought.</summary>
public class UISeasonRewardPopupParam : UIBasePopupParam<UISeasonRewardPopupParam>
{
    public TableRankRewardData Reward { get; private set; } = null!;

    public int Rank { get; private set; }

    public static UISeasonRewardPopupParam Create(TableRankRewardData reward, int rank)
    {
        var param = Create();
        (param.Reward, param.Rank) = (reward, rank);
        return param;
    }
}
