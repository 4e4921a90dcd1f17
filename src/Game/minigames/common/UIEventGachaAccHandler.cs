/*
 * Binds a track to the rewards of category 2 from index 101 upwards, as far as there are cells,
 * and logs the claims made on it. The cell leaves claiming to its base class and sends the log
 * only when the claim stands.
 */
namespace Tovrin;

/// <summary>The track above a prize draw: one page of rewards for the number of draws.</summary>
public sealed class UIEventGachaAccHandler : RewardTrack
{
    private const int FirstIndex = 101;

    public UIEventGachaAccHandler() => category = 2;

    public void Init(EventData eData) => Bind(eData, FirstIndex, int.MaxValue);

    public override void Rebind() => Init(eData);
}

public sealed class UIEventGachaAccRewardCell : RewardTrackCell
{
    protected override string Trigger => "EVENT_GACHA";

    public override async Task<bool> GetReward()
    {
        // Read before the claim, since its end rebinds the track and assigns Row anew; the log
        // must name the reward that was pressed.
        var (info, row) = (Track.eData.eventInfo, Row);
        using (new InputBlock())
            if (!await base.GetReward()) return false;
        var (log, game) = info?.EventType switch
        {
            EVENT_TYPE.Fishing => ("Log_EVENT_FISHING_GACHA_REWARD", ParameterValue.EVENT_FISHING),
            EVENT_TYPE.LumberJack => ("Log_EVENT_LUMBERJACK_GACHA_REWARD", ParameterValue.EVENT_LUMBERJACK),
            _ => ("", ""),
        };
        LogManager.Send(LogData.Create(log).Add(ParameterKey.RESOURCE_CAT, game).Add(ParameterKey.RESOURCE_TYPE, "GACAH_REWARD")
            .Add(ParameterKey.RESOURCE_ID, row.rewardType).Add(ParameterKey.ACHIVE_ID, row.rewardCount).Add(ParameterKey.DTL, info?.Index ?? 0));
        return true;
    }
}
