/*
 * Takes the title screen from the first connection check to the running world. StartLoading awaits
 * its steps strictly one after another: connection, server time, market, version, save, terms and
 * login; CorLoading then starts the managers and sets the first states. Progress is told through
 * the title's bar, which CorLoading begins again at 0 and brings to 0.3.
 */
namespace Tovrin;

/// <summary>The order of the start. No step may read what a later one brings.</summary>
public sealed partial class WorldScene
{
    private const double OfflineSeconds = 3;
    private const double NoAnswerSeconds = 1;

    /// <summary>
    /// The title must already be shown when loading starts, as a null here would throw at its first
    /// use.
    /// </summary>
    private static UITitle Title => UIManager.Instance.Title!;

    private async Task StartLoading()
    {
        // Held until this method ends, CorLoading included, and released on an exception too.
        using var haste = Hasten();
        await IsConnected();
        await Insist(TakeServerTime);
        await Insist(IAPManager.Instance.InitMarket);
        await Insist(() => APIManager.Instance.CheckVersionAsync(VERSION_CHECK_TYPE.ALL, false));
        await Insist(FirebaseManager.Instance.Initialize);
        await Insist(LoadSave);
        // Waits here until the terms are accepted, so the three managers in the next step aren't
        // initialized before that.
        if (!Preferences.Switch(UserDataManager.TERMS)) await PrivacyTerms();
        await Insist(static () =>
        {
            AppsFlyerManager.Instance.Initialize();
            FacebookManager.Instance.Initialize();
            ShareManager.Instance.Initialize();
        });

        // Older builds kept the token in the save.
        if (UserDataManager.User.ObsoletedRToken is { Length: > 0 } token) PlayerPrefsManager.RefreshToken = token;
        // A game past the prologue that has lost its token, or never got one, goes to a new guest account.
        if (PlayerPrefsManager.RefreshToken.Length > 0 || !UserDataManager.User.IsPrologue())
        {
            // Only a game still in the prologue and without a token skips the login. It comes
            // after LoadSave because both the old token and the prologue check are read from the
            // user.
            await Insist(APIManager.Instance.LoginAsync);
            HeroManager.Instance.RegisterLoginAfterRepeatProcessors();
        }
        await CorLoading();
    }

    /// <summary>
    /// Asks again after each notice, so a player who stays offline sees it repeatedly, three
    /// seconds after closing the last one.
    /// </summary>
    private static async Task IsConnected()
    {
        Title.SetInternet();
        while (!Device.IsReachable) await TellOffline(OfflineSeconds);
        UIManager.SetLoading(0);
    }

    /// <summary>
    /// Tries until the time has been applied, and only then starts the play timer. A refusal by
    /// error code is retried without a notice, a failed HTTP status after one; other exceptions go
    /// to the caller.
    /// </summary>
    private static async Task TakeServerTime()
    {
        while (true)
        {
            try
            {
                await APIManager.Instance.ApplyServerTime();
                APIManager.StartPlayTimer();
                return;
            }
            catch (ClientErrorCodeException refusal)
            {
                Log.Error($"@@@@@ GetServerTimeAsync Error  {(int)refusal.ErrorCode}");
                // Gives the frame back, so that a call which fails at once doesn't keep the loop
                // spinning on it.
                await Delay.NextFrame();
            }
            catch (HttpStatusCodeException failure)
            {
                Log.Error(failure.Message);
                await TellOffline(NoAnswerSeconds);
            }
        }
    }

    /// <summary>Ends some seconds after the player has closed the notice.</summary>
    private static async Task TellOffline(double seconds)
    {
        await UIStateManager.Instance.WaitOkPopupCloseAsync(UtilDunmere.Localize("LocalizeUICommon000018"), UtilDunmere.Localize("LocalizeUICommon000019"));
        await Delay.RealSeconds(seconds);
    }

    /// <summary>
    /// The save manager is initialized first, since the title's language comes from the user's
    /// options, and the texts are initialized before the title is given that language.
    /// </summary>
    private async Task LoadSave()
    {
        var saves = UserDataManager.Instance;
        saves.Initialize(_blockSaveUserDataFlag);
        MapManager.ExpectWorld();
        LocalizeManager.Instance.Initialize();
        Title.SetLanguage(UserDataManager.UserOption.SystemLanguage);
        UserDataAPIManager.Instance.Initialize(
            _errorProcessor, _blockSaveUserDataFlag, _clock, APIManager.Instance, saves, UIManager.Instance, IAPManager.Instance.IAPProcessor);
        await saves.LoadNotice;
    }

    /// <summary>Never ends for a player who declines: the game does.</summary>
    private static Task PrivacyTerms()
    {
        // The answer reaches the waiting task only through the stored preference: accepting sets
        // it, declining leaves it unset and quits.
        UIStateManager.Instance.GetCurState()!.AddPopup(typeof(UITermsPopupState), EventParam.Create(UITermsPopupParam.Create(accept =>
        {
            if (accept) Preferences.Set(UserDataManager.TERMS, true);
            else HostApplication.Quit();
        })), blur: true);
        return Delay.Until(static () => Preferences.Switch(UserDataManager.TERMS));
    }

    /// <summary>The managers, one in each frame. The rest of the title's bar belongs to the map.</summary>
    internal async Task CorLoading()
    {
        UIManager.SetLoading(0);
        await Step(0.05f, () =>
        {
            APIManager.Instance.StartTimer();
            MaxApplovinAdsManager.Instance.Initialize();
        });
        await Step(0.1f, () => IAPManager.Instance.Initialize(new RetryRequestService(UIManager.Instance)));
        await Step(0.15f, CameraManager.Instance.Initialize);
        UIManager.SetLoading(0.2f);
        // Loading the sounds is a routine and no task, so its running flag is polled; the bar
        // stands at 0.2 meanwhile.
        var sounds = Routine.Start(ResourceManager.Initialize());
        await Delay.Until(() => !sounds.IsRunning);
        await Step(0.25f, UnitManager.Instance.Initialize);
        await Step(0.3f, () =>
        {
            SoundManager.UpdateSoundMute();
            UIManager.Instance.Initialize();
        });
        // Not awaited: the start goes on whether or not this has finished.
        LocalNotificationManager.Instance.Initialize().Forget();
        NetworkManager.Instance.Initialize(_blockSaveUserDataFlag);
        GameStateManager.Instance.SetNextStateImmediately<WorldState>();
        UIStateManager.Instance.SetNextState<UIWorldRunState>();

        // Moves the bar only when the work is done, then lets a frame pass so that the new value
        // can be drawn before the next piece of work.
        static async Task Step(float loaded, Action work)
        {
            await Insist(work);
            UIManager.SetLoading(loaded);
            await Delay.NextFrame();
        }
    }
}
