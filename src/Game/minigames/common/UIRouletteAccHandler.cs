namespace Tovrin;

/// <summary>The track of the wheel and of pinball: two pages of ten rewards.</summary>
public sealed class UIRouletteAccHandler : RewardTrack
{
    public const string Phase = "Phase";
    public const string AccReward = "AccReward";

    private const int FirstIndex = 900;
    private const int PageSize = 10;

    private int _phase;

    /// <param name="phase">0 for the first page, anything else for the second.</param>
    public void Init(EventData eData, int phase)
    {
        _phase = phase;
        var first = FirstIndex + (phase == 0 ? 0 : PageSize);
        Bind(eData, first, first + PageSize - 1);
        // The screen may have closed while the page's last claim waited for its turn.
        UpdateAcc();
    }

    /// <summary>The owner's answer to "UpdateAccCell": turns the page once all of the first is taken.</summary>
    public void UpdateAcc()
    {
        if (_phase != 0 || gachaValues.Count == 0 || eData.Counter(AccReward) < gachaValues.Count || eData.Counter(EventCounters.GachaCount) < gachaValues[^1]) return;
        eData.SetCounter(Phase, 1);
        Init(eData, 2);
    }

    public override void Rebind() => Init(eData, eData.Counter(Phase));
}

public sealed class UIRouletteAccRewardCell : RewardTrackCell
{
    protected override string Trigger => "EVENT_ROULETTE";

    protected override string ClaimCounter => UIRouletteAccHandler.AccReward;
}
