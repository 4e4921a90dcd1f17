namespace Tovrin;

/// <summary>He spends the lanterns that fell by the way, and hears a notice so that more of them fall.</summary>
public sealed class GatheringChore : EventChore
{
    public override bool IsDue => Record is not null;

    protected override bool IsMine(TableEventInfoData row) => row.HasFlag(EVENT_ELEMENT_FLAG.AD_BUFF);

    protected override async Task Do()
    {
        var record = Record!;
        await PressEvent(record);
        await Await<UIPopSeasonEventShopView>();
        await Press("Info");
        await Await<UIPopSeasonEventInfoView>();
        await BackTo<UIPopSeasonEventShopView>();
        await Shop();
        if (record.HasLeftADCount() && record.assetData?.IsFullLimitCount(record.eventInfo!.assetMax) == false && await TryPress("Announcement")) await ReadNotice();
    }
}
