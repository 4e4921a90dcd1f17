namespace Tovrin;

/// <summary>
/// What the game asks of the world outside it, each behind one interface. The desktop has a stand-in for each; tests put scripted ones in their place.
/// </summary>
public static class Services
{
    private static readonly Held<IAnalyticsService> AnalyticsSlot = new(() => new EventFile());
    private static readonly Held<IAttributionService> AttributionSlot = new(() => new NoAttribution());
    private static readonly Held<ISocialService> SocialSlot = new(() => new NoSocial());

    public static IAnalyticsService Analytics
    {
        get => AnalyticsSlot.Value;
        set => AnalyticsSlot.Value = value;
    }

    public static IAttributionService Attribution
    {
        get => AttributionSlot.Value;
        set => AttributionSlot.Value = value;
    }

    public static ISocialService Social
    {
        get => SocialSlot.Value;
        set => SocialSlot.Value = value;
    }

    private sealed class NoAttribution : IAttributionService;

    private sealed class NoSocial : ISocialService;
}
