using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A title with its frame that the player owns, for good or for a time.</summary>
public class PortraitData
{
    private TablePortraitData? _row;

    public PortraitData()
    {
    }

    public PortraitData(string key)
    {
        _row = TableAccess.GetTablePortraitData(key) ?? throw new ArgumentException($"Table Portrait has no row {key}", nameof(key));
        portraitIdx = _row.category;
        Renew();
    }

    /// <summary>The category of its row.</summary>
    public int portraitIdx { get; set; }

    /// <summary>Unix seconds; 0 for one that lasts.</summary>
    [JsonPropertyName("ET"), SavedTime(SavedTime.Wait)] public long expireTime { get; set; }

    [JsonIgnore] public TablePortraitData? TblPortrait => _row ??= TableAccess.GetTablePortraitDictionary()?.Find(row => row.category == portraitIdx);

    public bool IsExpire() => TblPortrait is { expTime: not 0 } && GetLeftTime() < 0;

    public long GetLeftTime() => expireTime - APIManager.GetNowUnixTime();

    /// <summary>Its time begins anew; what was left of it is not added.</summary>
    internal void Renew()
    {
        if (TblPortrait is { expTime: > 0 } row) expireTime = APIManager.GetNowUnixTime() + (row.expTime * 3600L);
    }
}
