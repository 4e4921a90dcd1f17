/*
 * Gives the game one static access point to its outside services. Each property only passes reads
 * and writes on to a field of the Set that Current supplies, so replacing a service takes effect
 * at the next read of its property. Code that stored the earlier object keeps using that one.
 */
namespace Tovrin;

/// <summary>
/// What the game asks of the world outside it, each behind one interface. The desktop has a stand-in for each; tests put scripted ones in their place.
/// </summary>
public static class Services
{
    /// <summary>
    /// The factory builds a whole Set, so a new one starts with all the defaults below and none of
    /// the replacements made in another.
    /// </summary>
    private static readonly Held<Set> Current = new(() => new Set());

    /// <summary>
    /// This has to stay a class: the setters assign through Current.Value, and C# rejects such a
    /// write to a struct's copy.
    /// </summary>
    private sealed class Set
    {
        public IAnalyticsService Analytics = new EventFile();
        public IAttributionService Attribution = new Absent();
        public ISocialService Social = new Absent();
        public ISignInService SignIn = new LocalAccountDialog();
        public ISignInService AppleSignIn = new Absent();
        public IAdService Ads = new AnnouncementBoard();
        public IStoreService Store = new Till();
        public INotificationService Notifications = new DesktopNotifications();
        public IShareService Share = new ShareByClipboard();
        public IWebPageService WebPages = new Browser();
        public IVibrator? Vibrator;
        public IOfferWallService? OfferWall;
    }

    /// <summary>Services that no desktop has.</summary>
    private sealed class Absent : IAttributionService, ISocialService, ISignInService
    {
        /// <summary>
        /// Completes at once with null and "NotFound" instead of throwing, so a caller awaits it
        /// like a real sign-in. A member without a default body, added to any of the three
        /// interfaces, must be implemented here too.
        /// </summary>
        public Task<SignInAnswer> SignInAsync() => Task.FromResult(new SignInAnswer(null, "NotFound"));
    }

    public static IAnalyticsService Analytics
    {
        get => Current.Value.Analytics;
        set => Current.Value.Analytics = value;
    }

    public static IAttributionService Attribution
    {
        get => Current.Value.Attribution;
        set => Current.Value.Attribution = value;
    }

    public static ISocialService Social
    {
        get => Current.Value.Social;
        set => Current.Value.Social = value;
    }

    public static ISignInService SignIn
    {
        get => Current.Value.SignIn;
        set => Current.Value.SignIn = value;
    }

    /// <summary>
    /// Has its own field although it shares an interface with SignIn: replacing one leaves the
    /// other as it was.
    /// </summary>
    public static ISignInService AppleSignIn
    {
        get => Current.Value.AppleSignIn;
        set => Current.Value.AppleSignIn = value;
    }

    public static IAdService Ads
    {
        get => Current.Value.Ads;
        set => Current.Value.Ads = value;
    }

    public static IStoreService Store
    {
        get => Current.Value.Store;
        set => Current.Value.Store = value;
    }

    public static INotificationService Notifications
    {
        get => Current.Value.Notifications;
        set => Current.Value.Notifications = value;
    }

    public static IShareService Share
    {
        get => Current.Value.Share;
        set => Current.Value.Share = value;
    }

    public static IWebPageService WebPages
    {
        get => Current.Value.WebPages;
        set => Current.Value.WebPages = value;
    }

    /// <summary>Nothing on a device without a motor.</summary>
    public static IVibrator? Vibrator
    {
        get => Current.Value.Vibrator;
        set => Current.Value.Vibrator = value;
    }

    /// <summary>The desktop has none.</summary>
    public static IOfferWallService? OfferWall
    {
        get => Current.Value.OfferWall;
        // Null is allowed here and takes the service away again, so readers must check before a
        // call.
        set => Current.Value.OfferWall = value;
    }
}
