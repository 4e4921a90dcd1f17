/*
 * Checks each way in which the game reaches outside its window: addresses, invitations, notes,
 * vibration, sign-in and the support page. Outside stands in for the services and writes what it
 * is asked into one list, Seen, where opened addresses end up as well. The constructor installs it
 * before a test runs, and tests that need another answer set Share or Identity first. Since the
 * list is shared, the tests compare its whole content and so also notice calls that should not
 * have come.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Tovrin.Tests;

/// <summary>Where the game leads out of its window: pages, invitations, the store, notes on the desktop.</summary>
public class WaysOutTests : OnlineTest
{
    private sealed class Outside : IShareService, INotificationService, IVibrator, ISignInService
    {
        public List<string> Seen { get; } = [];

        public ShareResult Share { get; set; }

        public SignInAnswer Identity { get; set; } = new(null);

        public async Task<ShareResult> ShareAsync(string text)
        {
            Seen.Add(text);
            // The result comes a frame later, so that a second click can arrive while the first
            // invitation is still open.
            await Delay.NextFrame();
            return Share;
        }

        public int Schedule(string title, string text, double seconds, string channel)
        {
            Seen.Add($"in {seconds}");
            // The number of entries so far serves as the note's id. It is never 0 and differs for
            // each note, because every note adds an entry first.
            return Seen.Count;
        }

        public void Cancel(int id) => Seen.Add($"not {id}");

        public void CancelAll() { }

        public void Vibrate(long milliseconds, int amplitude) => Seen.Add($"{milliseconds} ms at {amplitude}");

        public void Cancel() { }

        public Task<SignInAnswer> SignInAsync() => Task.FromResult(Identity);
    }

    private readonly Outside _outside = new();

    public WaysOutTests()
    {
        (Services.Share, Services.Notifications, Services.Vibrator, Services.SignIn) = (_outside, _outside, _outside, _outside);
        UtilDunmere.AddressOpener = _outside.Seen.Add;
    }

    private static BaseUISubState? Top => UIStateManager.Instance.GetCurState()!.CurPopup;

    /// <summary>
    /// Sends the message and returns the view of the popup that is then on top, so the popup has to
    /// open within the call.
    /// </summary>
    private static object Open<T>(string message, T param)
    {
        UIStateManager.Send(message, param);
        return Top!.OwnerView!;
    }

    [Fact]
    public void The_terms_can_be_read_before_they_are_accepted()
    {
        var terms = (UITermsPopupView)Open(EventMessageKeys.OpenTermsPopup, UITermsPopupParam.Create(null));
        terms.OnClickTerms();
        terms.OnClickPrivacy();

        using var browser = new HttpClient();
        // The pages are really fetched, in the order of the clicks. Task.Run starts each request
        // away from the test's thread, so that waiting for Result cannot hold up the request
        // itself.
        Assert.Collection(
            _outside.Seen.Select(address => Task.Run(() => browser.GetStringAsync(address)).Result),
            page => Assert.Contains("Terms of use", page),
            page => Assert.Contains("Privacy policy", page));
    }

    /// <summary>
    /// An unknown result counts as sent. A cancelled one pays nothing and leaves the popup open,
    /// and an invitation of the event type is not paid here.
    /// </summary>
    [Theory]
    [InlineData(ShareResult.Done, SHARE_TYPE.OPTION, 200)]
    [InlineData(ShareResult.Unknown, SHARE_TYPE.OPTION, 200)]
    [InlineData(ShareResult.Cancelled, SHARE_TYPE.OPTION, 0)]
    [InlineData(ShareResult.Done, SHARE_TYPE.EVENT_INFINITY, 0)]
    public void Only_the_first_invitation_that_is_sent_is_rewarded(ShareResult result, SHARE_TYPE type, int reward)
    {
        var before = User.GetResource(RESOURCE_TYPE.DIA);
        _outside.Share = result;
        for (var time = 0; time < 2; time++)
        {
            // After a cancelled invitation the popup is still there and is used again; otherwise
            // the second round opens a new one.
            var view = Top?.OwnerView as UISharePopupView ?? (UISharePopupView)Open(EventMessageKeys.OpenSharePopup, UISharePopupParam.Create(type));
            view.OnClickShare();
            // This click falls into the frame in which the first is still waiting, and must not
            // send a second invitation.
            view.OnClickShare();
            Frame.Run(3);
            Assert.Equal((result == ShareResult.Cancelled, false), (Top is UISharePopupState, UIManager.Instance.IsLoading));
        }

        // Four clicks in two rounds make two invitations, and the reward is added once: 200, not
        // 400.
        Assert.Equal((2, before + reward), (_outside.Seen.Count, User.GetResource(RESOURCE_TYPE.DIA)));
        Assert.EndsWith("Tovrin Wilds", _outside.Seen[0]);
    }

    [Fact]
    public void Who_passes_over_the_level_of_the_invitation_gets_it_too()
    {
        User.Level = ShareManager.OpenLv - 1;
        // More than one level is gained from just below the limit, so the limit is jumped over and
        // not landed on.
        Assert.True(UserDataManager.AddExp(100_000, default) > 1);
        Frame.Run(4);
        Assert.IsType<UISharePopupState>(Top);
    }

    /// <summary>
    /// Who likes the game and agrees is led to the store and is not asked again. Who likes it but
    /// declines sees no address, and who dislikes it may write to the support; both can be asked
    /// later.
    /// </summary>
    [Theory]
    [InlineData(true, true, "https://store.example/", false)]
    [InlineData(true, false, null, true)]
    [InlineData(false, true, "mailto:help@example.org", true)]
    public void The_question_about_the_game_leads_to_the_store_or_to_us(bool likes, bool tells, string? address, bool asksAgain)
    {
        WriteContent("addresses.json", """{"GOOGLE_STORE_URL":"https://store.example/","Support_Email":"help@example.org"}""");
        var closed = 0;
        var view = (UIReviewPopupView)Open(EventMessageKeys.OpenReviewPopup, UIReviewPopupParam.Create(() => closed++));
        foreach (var yes in new[] { likes, tells })
        {
            if (yes) view.OnClickOk();
            else view.OnClickCancel();
            Frame.Run(1);
        }

        // The part after the question mark is cut off, so only the address itself is compared.
        // SingleOrDefault also fails if more than one address was opened.
        Assert.Equal((address, asksAgain, 1), (_outside.Seen.SingleOrDefault()?.Split('?')[0], UIReviewPopupView.IsDue, closed));
    }

    /// <summary>
    /// The address with httpx begins like a web address, so a check of the first four letters would
    /// let it through.
    /// </summary>
    [Theory]
    [InlineData("https://village.example/", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("httpx://village.example/", false)]
    public void Only_web_pages_are_shown(string address, bool shown)
    {
        Open(EventMessageKeys.OpenPopWebView, UIPopupWebViewParam.Create(address));
        Assert.Equal(shown ? [address] : [], _outside.Seen);
    }

    [Fact]
    public void The_support_gets_a_signed_token_that_names_the_player()
    {
        QuenrikSDK.Instance!.Support = new();
        Assert.Equal("", Oqupie_JWT.GetAddress(SystemLanguage.Korean));
        Login();
        QuenrikSDK.Settings.Support = new() { Portal = "https://help.example", AccessKey = "key", SigningSecret = "secret" };

        // What remains after the fixed beginning is a JSON Web Token: header, claims and
        // signature, with dots between them.
        var parts = Oqupie_JWT.GetAddress(SystemLanguage.Korean).Replace("https://help.example/portals/finder?jwt=", "").Split('.');

        // The signature covers the first two parts exactly as they were sent, with the dot. It is
        // worked out here anew from the same secret.
        Assert.Equal(HMACSHA256.HashData("secret"u8, Encoding.UTF8.GetBytes($"{parts[0]}.{parts[1]}")), Base64Url.DecodeFromChars(parts[2]));
        var claims = JsonNode.Parse(Base64Url.DecodeFromChars(parts[1]))!;
        // The token runs out 3600 seconds, one hour, after the game's present time.
        Assert.Equal((Api.UserID, "ko", Time.Now.ToUnixTimeSeconds() + 3600), ((string?)claims["userId"], (string?)claims["brand_key2"], (long)claims["exp"]!));
    }

    [Fact]
    public void One_note_at_most_waits_for_the_pub()
    {
        var notes = LocalNotificationManager.Instance;
        // The note is due 7200 seconds after ResetTime, so 200 seconds are left.
        UserDataManager.UserShop.ResetTime = APIManager.GetNowUnixTime() - 7000;
        // Without the player's consent nothing is scheduled, and the list stays empty.
        notes.PubNotification();
        UserDataManager.UserOption.SetPush(LocalNotificationType.PUB, true);
        notes.PubNotification();
        // A new note first cancels the old one: "not 1" is the second entry, so the new note is
        // the third and gets the id 3.
        notes.PubNotification();
        notes.CancelNotification(LocalNotificationType.PUB);
        // Now the full 7200 seconds have gone by. Nothing is left to wait for, and no further note
        // is scheduled.
        UserDataManager.UserShop.ResetTime -= 200;
        notes.PubNotification();

        Assert.Equal(["in 200", "not 1", "in 200", "not 3"], _outside.Seen);
    }

    /// <summary>
    /// The strength is a share of 255: 0.13 gives 33.15, so 33. A strength of 0 is raised to 1, and
    /// 0.0004 seconds round to 0 milliseconds, for which the motor is not called.
    /// </summary>
    [Theory]
    [InlineData(0.13f, 0.03f, "30 ms at 33")]
    [InlineData(0, 1, "1000 ms at 1")]
    [InlineData(1, 0.0004f, null)]
    public void A_motor_gets_whole_milliseconds(float amplitude, float seconds, string? felt)
    {
        AndroidHaptic.PlayConstant(amplitude, seconds);
        Assert.Equal(felt, _outside.Seen.SingleOrDefault());
    }

    /// <summary>
    /// Without a code the sign-in counts as cancelled, with or without an error text. A code that
    /// the server does not accept ends as an error.
    /// </summary>
    [Theory]
    [InlineData(null, null, "Canceled")]
    [InlineData(null, "NetworkError", "Canceled")]
    [InlineData("a code that the server never gave", null, "Error")]
    public void A_sign_in_that_fails_answers_once(string? code, string? error, string answer)
    {
        _outside.Identity = new SignInAnswer(code, error);
        FirebaseManager.Instance.SignInWithGoogle(_outside.Seen.Add, ParameterValue.LOADING);
        Frame.Run(1);
        Assert.Equal([answer], _outside.Seen);
    }

    [Theory]
    [InlineData(SystemLanguage.English, "<h1>Help")]
    [InlineData(SystemLanguage.Korean, "<h1>도움말")]
    public void The_shipped_support_is_a_page_of_the_games_server(SystemLanguage language, string heading)
    {
        using var http = new HttpClient();
        var address = Oqupie_JWT.GetAddress(language);
        Assert.Contains(heading, Task.Run(() => http.GetStringAsync(address)).Result);
    }

    /// <summary>
    /// A motor that cannot vary its strength is given -1, which on Android stands for the device's
    /// default.
    /// </summary>
    [Theory]
    [InlineData(false, "30 ms at -1")]
    [InlineData(true, "Warning: @@@@ AndroidHaptic 재생 실패 : stuck")]
    public void A_simple_motor_gets_its_own_strength_and_a_failing_one_only_a_log_line(bool fails, string line)
    {
        // The motor writes into Logged as well, so one check serves for the vibration and for the
        // warning.
        Services.Vibrator = new SimpleMotor(Logged, fails);
        AndroidHaptic.PlayConstant(0.13f, 0.03f);
        Assert.Contains(line, Logged);
    }

    private sealed class SimpleMotor(List<string> seen, bool fails) : IVibrator
    {
        public bool HasAmplitudeControl => false;

        /// <summary>
        /// When it fails, the exception leaves before anything is added. PlayConstant has to catch
        /// it and write the warning.
        /// </summary>
        public void Vibrate(long milliseconds, int amplitude) => seen.Add(fails ? throw new IOException("stuck") : $"{milliseconds} ms at {amplitude}");

        public void Cancel() => seen.Add("cancelled");
    }
}
