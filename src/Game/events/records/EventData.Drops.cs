/*
 * Turns a beast's or a resource's fall into a chance of currency. Both entry points take a rate
 * from the row and GetAdAddRate, then hand it to Roll, which has assetData make the drop. Without
 * a row or that record, nothing falls.
 */
namespace Tovrin;

/// <summary>What the field tells an event whose currency may fall from beasts, trees and stones, and the advertisement that makes it fall more often.</summary>
public sealed partial class EventData
{
    public void OnMonsterDropAsset(Vector2 pos)
    {
        if (assetData is not null && eventInfo is { } row) Roll(pos, row.assetDropType1, AssetEventData.GetDropRate(row.assetRate1, GetAdAddRate()));
    }

    public void OnResourceDropAsset(Vector2 pos, RESOURCE_TYPE resourceType)
    {
        if (assetData is not null && eventInfo is { } row) Roll(pos, row.assetDropType2, AssetEventData.GetResourceDropRate(resourceType, row.assetRate2, GetAdAddRate()));
    }

    public void OnStartADBuff()
    {
        if (eventInfo is { } row) Buff?.OnStartAD(row);
    }

    /// <summary>
    /// Without a Buff the left side is null and the comparison false.
    /// </summary>
    public bool HasLeftADCount() => Buff?.GetCurADCount() < GetADMaxCount();

    public int GetADMaxCount() => eventInfo?.adCount ?? 0;

    public bool HasADLeftTime() => APIManager.GetNowUnixTime() < Buff?.GetADLeftTime();

    /// <summary>
    /// The row can't be null here: time left needs a Buff, and Buff needs a flag that only a row
    /// can give.
    /// </summary>
    public float GetAdAddRate() => HasADLeftTime() ? eventInfo!.adValue1 : 1;

    private EventADBuff? Buff => HasFlag(EVENT_ELEMENT_FLAG.AD_BUFF) ? adBuff : null;

    private void Roll(Vector2 pos, DROPTARGET_TYPE where, float chance)
    {
        if (HasFlag(EVENT_ELEMENT_FLAG.HAS_ASSET) && AssetEventData.Dropable(where, eventKey) && AssetEventData.Percent(where, chance)) assetData?.OnDrop(pos, where, this);
    }
}
