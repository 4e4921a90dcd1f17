namespace Tovrin;

/// <summary>The drops of an event's currency.</summary>
public sealed partial class AssetEventData
{
    /// <summary>Dropped today.</summary>
    public int limitCount { get; set; }

    public int GetLimitCount() => limitCount;

    public void AddLimitCount(int amount) => limitCount += amount;

    public bool IsFullLimitCount(int max) => limitCount >= max;

    public bool IsDropable(int max) => Logic_Event.isCompleteChamgeMap && !IsFullLimitCount(max);

    /// <summary>Whether the party is where such drops fall.</summary>
    public static bool Dropable(DROPTARGET_TYPE where, string? eventKey) => LiveField.Kind != FIELD_TYPE.STORY && where switch
    {
        DROPTARGET_TYPE.EVENT => Logic_Event.IsContainCurEventWorld(eventKey),
        DROPTARGET_TYPE.ALL => UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT,
        _ => false,
    };

    /// <summary>In percent.</summary>
    public static float GetDropRate(float rate, float multiplier) => rate * multiplier * 100;

    /// <summary>In percent. Stone has a chance of its own, which only the event's pick raises.</summary>
    public static float GetResourceDropRate(RESOURCE_TYPE type, float rate, float multiplier) => type switch
    {
        RESOURCE_TYPE.STONE => ToolRate(type),
        RESOURCE_TYPE.TREE => GetDropRate(rate, multiplier) * ToolRate(type),
        _ => GetDropRate(rate, multiplier),
    };

    public static bool Percent(DROPTARGET_TYPE target, float weight) => target != DROPTARGET_TYPE.NONE && Chance.Range(0f, 100f) < weight;

    /// <summary>It counts when it has landed; the day's last one is cut to what is left.</summary>
    public void OnDrop(Vector2 pos, DROPTARGET_TYPE where, EventData record)
    {
        if (record.eventInfo is not { } row || !IsDropable(row.assetMax)) return;
        SoundManager.OnPlay("SOUND_ETC_0004");
        var amount = Math.Min(row.assetCount, row.assetMax - limitCount);
        DropItem.Spawn(pos).SetImage(row.GetEventAssetSprite(), amount, _ => Land(), instant: true);

        void Land()
        {
            if (IsFullLimitCount(row.assetMax) || row.GetState() == SeasonEventState.Close || record.assetData != this) return;
            AddLimitCount(amount);
            LiveField.Party?.AddDropItem(row.eventAsset, amount);
            Logic_Event.AddSeasonEventItem(row.eventAsset, amount, where.ToString(), row.Index);
            if (IsFullLimitCount(row.assetMax)) ServerSave.Upload("SEASON_DROP").Forget();
        }
    }

    private static int ToolRate(RESOURCE_TYPE type) => LiveField.Party?.ToolFor(type) is null ? 1 : Logic_Event.GetAddToolRate();
}
