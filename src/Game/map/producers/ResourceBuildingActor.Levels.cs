namespace Tovrin;

public sealed partial class ResourceBuildingActor
{
    private const float CloseUp = 5;

    /// <summary>The step to its next level; none at the highest.</summary>
    public TableBuildingUpgradeData? tableBuildingUpgradeData { get; private set; }

    public void CheckNote() =>
        ShowNote(tableBuildingUpgradeData is { } next && UserDataManager.User.CheckResource(next.upgradeResource, next.upgradeCost, false));

    /// <summary>Adds what a step brings. Whoever calls has taken its price.</summary>
    /// <param name="init">The step was taken in an earlier session: the level counts it already.</param>
    public void Levelup(TableBuildingUpgradeData step, bool init)
    {
        if (!init) LogManager.Send(BuildingLog("Log_BUILD_LEVELUP", "LEVELUP").Add(ParameterKey.RESOURCE_LV, Level));
        var begun = Stock.SecondsOfBatch;
        Stock.Upgrade(step);
        ShowStock();
        if (init) return;

        _lv++;
        // The grounds and the rooms share their buildings.
        UserBuilding?[] worlds = UserDataManager.GetCurWorldType() is WORLD_TYPE.MAIN or WORLD_TYPE.INFINITY
            ? [UserDataManager.UserMainWorldBuilding, UserDataManager.UserInfinityWorldBuilding]
            : [Built];
        foreach (var world in worlds) world?.GetBuildingData(Key)?.level = Level;
        if (Produces)
        {
            // The time over a full stock must not fill the new room, nor the new pace count for what was made before. A begun batch goes on.
            Stock.RefreshCreateTime(APIManager.GetNowUnixTime(), Stock.SecondsOfStock + begun);
            NoteStock();
        }
        tableBuildingUpgradeData = UpgradeFrom(Level);
        CheckNote();
        UserBuilding.Save();
        CorLevelUp().Forget();
    }

    private TableBuildingUpgradeData? UpgradeFrom(int level) => TableWorldBuildingData.Upgrades().FirstOrDefault(step => step.level == level);

    private async Task CorLevelUp()
    {
        var (party, camera) = (HeroManager.Instance, CameraManager.Instance);
        Announce(UtilDunmere.LocalizeFormat("LocalizeBuildingDesc000001", Level + 1, DisplayName));
        using var show = Shows.Begin();
        party.Control = false;
        party.Joystick.Object.SetActive(false);
        EffectActor? effect = null;
        try
        {
            await camera.CameraMoveZoom(GetCenterPosition(), CloseUp, 0.1f, 0.5f, Ease.Linear);
            SoundManager.OnPlay("SFX_0002");
            effect = PoolManager.EffectPool.Spawn<EffectActor>("BuildCompleteEffect", null, GetCenterPosition());
            effect?.Object.LocalScale = Vector2.One;
            BuildingBody?.SetLevel(Level);
            BuildingBody?.Bounce();
            await Delay.Seconds(2);
            await camera.CameraMoveZoom(party.GetHeroCenterPos(), CameraManager.DEFAULT_CAMERA, 0.1f, 0.5f, Ease.Linear);
        }
        finally
        {
            PoolManager.EffectPool.Despawn(effect);
            party.Control = true;
            party.Joystick.Object.SetActive(true);
        }
    }
}
