namespace Tovrin;

/// <summary>A place on the map that starts an event when the party steps on it.</summary>
public partial class FootSwitch : Component
{
    public string EventKey { get; private set; } = "";

    public string DetailKey { get; private set; } = "";

    public string Detail2Key { get; private set; } = "";

    public string Detail3Key { get; private set; } = "";

    public int index { get; private set; }

    public void Take(LevelDesignFootSwitchData record) =>
        (EventKey, DetailKey, Detail2Key, Detail3Key, index) = (record.eventKey, record.detailKey, record.detail2Key, record.detail3Key, record.index);
}
