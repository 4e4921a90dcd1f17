using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The ranking of a season that has ended, with the player's own line.</summary>
public class UIDimensionRankPopupParam : UIBasePopupParam<UIDimensionRankPopupParam>
{
    public FIELD_TYPE FieldType { get; private set; }

    public RankingEntry MyRanking { get; private set; } = null!;

    public RankingView RankingView { get; private set; } = null!;

    public Action? OnClose { get; private set; }

    public static UIDimensionRankPopupParam Create(FIELD_TYPE fieldType, RankingEntry myRanking, RankingView rankingView, Action? onClose)
    {
        var param = Create();
        (param.FieldType, param.MyRanking, param.RankingView, param.OnClose) = (fieldType, myRanking, rankingView, onClose);
        return param;
    }
}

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
