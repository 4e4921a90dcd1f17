namespace Tovrin;

/// <summary>The running game with its HUD, on a sample save and without a server: for exhibits, and for tests that need a field.</summary>
public static class RunningGame
{
    /// <summary>Ends when the world has faded in and the player steers.</summary>
    /// <param name="save">Makes the game that is played; the sample game if nothing is given.</param>
    public static async Task Start(Action? save = null)
    {
        WorldScene.Prepare();
        var language = QuenrikContext.SystemLanguage;
        (save ?? SampleGame.Load)();
        UserDataManager.UserOption.SystemLanguage = language;
        // It has no account, and isn't asked to choose one.
        UIWorldRunState.AsksForAccount = false;
        await new WorldScene(APIManager.ServerClock!).CorLoading();
        await Delay.Until(static () => WorldScene.IsRunning);
    }

    /// <summary>Puts party and camera somewhere, at once.</summary>
    public static void MoveTo(Vector2 place)
    {
        MapManager.Instance.ClearBonfire();
        HeroManager.Instance.Object.Position = CameraManager.Instance.Object.Position = place;
        UnitManager.Instance.WarpPos(place);
        foreach (var hero in HeroManager.Instance.HeroUnits) hero.SetState(UNIT_STATE.IDLE);
    }
}
