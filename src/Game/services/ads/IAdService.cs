namespace Tovrin;

public enum AdNoticeType
{
    Started,
    Loaded,
    LoadFailed,
    Displayed,
    DisplayFailed,
    Clicked,
    Reward,
    Hidden,
    Revenue,
}

/// <summary>A shown advertisement.</summary>
public sealed record AdImpression(string NetworkName, string AdUnitIdentifier, string AdFormat, double Revenue);

/// <summary>Loads and shows advertisements, and tells what becomes of each.</summary>
public interface IAdService
{
    /// <summary>Unit, and the advertisement if one was shown.</summary>
    event Action<AdNoticeType, string, AdImpression?>? Noticed;

    void Start(string key);

    bool IsReady(string unit);

    void Load(string unit);

    void Show(string unit);
}
