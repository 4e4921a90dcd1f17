namespace Tovrin;

/// <summary>The screen of the running game. Its entry finishes the start: the HUD, the map, a new player's choice of account, the end of the title.</summary>
public sealed partial class UIWorldRunState : UIWorldState
{
    /// <summary>How long the screen takes to go dark.</summary>
    private const double FadeSeconds = 1.5;

    private static readonly Held<bool> Asks = new(() => true);

    /// <summary>Whether a new player chooses an account at the title; a sample game doesn't.</summary>
    internal static bool AsksForAccount
    {
        get => Asks.Value;
        set => Asks.Value = value;
    }

    /// <summary>The title has gone.</summary>
    public bool IsLoaded { get; private set; }

    public override void OnEnter()
    {
        base.OnEnter();
        Owner.AddSubStateImmediately<UIWorldMainState>();
        WorldScene.Insist(CorLoading).Forget();
    }

    public override void OnExit()
    {
        base.OnExit();
        Owner.RemoveSubStateImmediately<UIWorldMainState>();
    }

    /// <summary>Ends when the screen is dark. It stays so until "EndSoftMask" is sent.</summary>
    public static Task FadeOut()
    {
        UIStateManager.Send(EventMessageKeys.OpenFadeSoftPopup);
        return Delay.Seconds(FadeSeconds);
    }

    private async Task CorLoading()
    {
        using (WorldScene.Hasten())
        {
            DungeonManager.Instance.Initialize();
            await Delay.NextFrame();
            await MapManager.Instance.Initialize();
            await Delay.NextFrame();
        }
        WorldCamera.Main!.Draws = true;
        SkillSystem.Instance.Initialize();

        var title = UIManager.Instance.Title!;
        if (AsksForAccount && UserDataManager.User.IsPrologue() && PlayerPrefsManager.RefreshToken.Length == 0)
        {
            var isGuest = await title.CheckLogin();
            LogManager.Send(LogData.Create("Log_PROLOGUE_START").Add(ParameterKey.PLAY_CAT, "START"));
            // The account has brought a game that is past the prologue.
            if (!isGuest && UserDataManager.User.CurrentWorld >= 1) await MapManager.Instance.Initialize();
        }
        await FadeOut();
        title.Object.SetActive(false);
        title.Unload();
        IsLoaded = true;
        UIStateManager.Send(EventMessageKeys.EndSoftMask);
        NextPopups.Prepare(UIWorldMainView.Current!);
        UserDataManager.UserTutorial.TakeUpDue().Forget();
    }
}
