namespace Tovrin;

/// <summary>One reward of a <see cref="RewardTrack"/>: locked, ready or taken. A counter of the event remembers that it was taken.</summary>
public abstract class RewardTrackCell : Component
{
    private UIInventoryCell invenCell = null!;
    private Label txtCount = null!;
    private Picture imgCenter = null!;
    private bool isStartSave;

    /// <summary>As the track last handed it down.</summary>
    public int gachaCount { get; set; }

    protected TableEventGachaData Row { get; private set; } = null!;

    [ByCode]
    protected RewardTrack Track { get; private set; } = null!;

    /// <summary>The name of the claim's save.</summary>
    protected abstract string Trigger { get; }

    /// <summary>The counter that is above 0 once this reward is taken.</summary>
    protected virtual string Marker => Row.Key;

    /// <summary>A track with pages counts its claims here, and each claim tells the screen "UpdateAccCell" from inside its save.</summary>
    protected virtual string? ClaimCounter => null;

    private bool IsReached => gachaCount >= Row.drawWeight;

    private TrackReward Reward => new(Track.eData, Row, Marker, ClaimCounter);

    public void Init(TableEventGachaData row, RewardTrack track) => (Row, Track) = (row, track);

    public bool IsReceived() => Reward.IsTaken;

    public void OnRefresh()
    {
        invenCell.Initialize(Row.rewardType);
        invenCell.SetCount(Row.rewardCount);
        invenCell.onClick = OnBtnReward;
        invenCell.SetCheck(IsReceived());
        invenCell.SetDisable(IsReceived());
        invenCell.SetNote(IsReached && !IsReceived());
        txtCount.Text = $"{Row.drawWeight}";
        imgCenter.Tint = IsReached ? ColorSet.MarkReached : ColorSet.MarkAhead;
    }

    public void OnBtnReward()
    {
        if (IsReceived() || !IsReached) invenCell.OnClickPopover();
        else GetReward().Forget();
    }

    public virtual async Task<bool> GetReward()
    {
        if (isStartSave) return false;
        isStartSave = true;
        var stands = await Reward.Claim(Trigger);
        isStartSave = false;
        if (!IsDestroyed) Track.Rebind();
        return stands;
    }
}
