using System.Collections;

namespace Tovrin;

/// <summary>A camp. While the party is in its light the fallen get up, everybody heals, and the party belongs to this town.</summary>
public sealed partial class BonfireActor : BuildingActor
{
    private readonly HashSet<(int X, int Y)> _cells = [];
    private List<SerializeVector3Int>? _cellsOf;
    private Routine? _healHandle;

    /// <summary>The town's name.</summary>
    [ByCode]
    public WorldUIText? WorldMapText { get; private set; }

    /// <summary>Of the land around it, where that has its own.</summary>
    public string? Music => Town?.bgm;

    private TableTownData? Town => TableWorldBuildingData.TableTownData;

    /// <summary>Every map borrows the first fire, and Underfloor the Doorstep's, but not their names.</summary>
    private string? OwnName => Town is { name.Length: > 0 } town && town.world == MapManager.Instance.TableWorldData?.world ? town.name : null;

    public new bool IsActive() => Activate;

    /// <summary>Asked every frame, of every camp.</summary>
    public bool Covers(Vector2Int cell)
    {
        if (_cellsOf != IncludeTiles)
        {
            _cellsOf = IncludeTiles;
            _cells.Clear();
            _cells.UnionWith(IncludeTiles.Select(tile => (tile.x, tile.y)));
        }
        return _cells.Contains((cell.X, cell.Y));
    }

    /// <summary>Being near a camp changes nothing: only its light counts.</summary>
    public override void SetActive(bool value) { }

    public void ActiveBonfire()
    {
        if (Activate) return;
        var (map, party, units) = (MapManager.Instance, HeroManager.Instance, UnitManager.Instance);
        UserDataManager.UserHero.RsrtCnt = 0;
        var music = map.BGM;
        map.BonfireActor?.InactiveBonfire();
        Routine.StopAll(tag: UnitManager.CorField);
        units.ClearHeroUI();
        units.ClearFieldHeroData();
        party.ClearDeadHeroes();
        (party.CameraHold, party.HoldTimer) = (party.IsSteered, 0.5f);
        (map.BonfireActor, Activate) = (this, true);
        // A map that still loads begins its music when it stands.
        if (!map.Loading && map.BGM != music) SoundManager.OnBGMFadeOut(1, map.BGM);

        var hud = UIWorldMainView.Current;
        hud?.UIResource.UIPackage.UpdateBtn();
        PlayerPrefsManager.EventNote = "";
        hud?.UIBottomTab.UpdateNote(UPGRADE_TYPE.ALL);
        UIStateManager.Send(EventMessageKeys.UpdateMail);
        if (Town is { isReturn: true }) (Built.BonfireKey, map.ReturnBonfireActor) = (Key, this);
        units.ResurrectionHero(Object.Position);
        if (Town is { } town) UIManager.ShowNews(UtilDunmere.Localize(OwnName ?? map.TableWorldData?.name ?? town.name), 0.6f, ToastSkinType.Rhombus);
        party.SetTown();
        if (_healHandle is not { IsRunning: true }) _healHandle = StartRoutine(CorHeal());
        ShowCampButtons(atFire: true);
        map.ResetWorldUIBuildingInfo();
        party.TalkHero(UNIT_STATE.TOWN, 1, 3, false);
        WhileAlive(SequencePopup(Life));
        if (QuestKeys.AreReadInKorean && UserDataManager.UserQuest.CurrentQuest?.key is QuestKeys.GoHome or QuestKeys.HuntBehindPortal) hud?.QuestCheck();
        Logic_Tamagotchi.OnTown();
    }

    public void InactiveBonfire()
    {
        if (!Activate) return;
        if (OpenPopups.Any() && MapManager.Instance.InstantPortal.Any(portal => portal?.Key == BuildingKeys.WayOut))
            UIManager.ShowNews(UtilDunmere.Localize("LocalizeUIToast000036"), 0.7f, ToastSkinType.Basic);
        Activate = false;
        var hud = UIWorldMainView.Current;
        hud?.UIResource.UIPackage.UpdateBtn();
        UnitManager.Instance.ClearFieldHeroData();
        hud?.UIBottomTab.RefreshTrainingNoteRootActive();
        hud?.UIBottomTab.UpdateSpecialNote();
        // Who only strikes at a beast beside the fire comes back: held to him, the view would draw the party's place after him.
        HeroManager.Instance.CameraHold = HeroManager.Instance.IsSteered;
        foreach (var hero in UnitManager.Instance.HeroUnits) hero.SetState(UNIT_STATE.IDLE);
        HeroManager.Instance.TalkHero(UNIT_STATE.ACTION, 1, 3, false);
        ShowCampButtons(atFire: false);
        Logic_Tamagotchi.OnExitTown();
        StopRoutines();
    }

    /// <summary>Offers the treasure boxes of days away, if there are any and a claim can be saved; ends when they are taken.</summary>
    public static async Task SequenceOffLineReward()
    {
        if (UserDataAPIManager.Instance.IsSavingBlocked || !UserDataManager.UserShop.ReceivableReward(out var boxCount)) return;
        UIStateManager.Send(EventMessageKeys.OpenPopLostTreasureBox, UIPopLostTreasureBoxParam.Create(boxCount));
        await Delay.Until(static () => !OpenPopups.Any(EventMessageKeys.OpenPopLostTreasureBox));
    }

    protected override void SetUp()
    {
        base.SetUp();
        IsBonfireSequenceAttandanceComplete = false;
        OnReleased();
        if (OwnName is { } name) WorldMapText = WorldUIText.ShowName(Object, name);
    }

    protected override void OnReleased()
    {
        PoolManager.WorldUIPool.Despawn(WorldMapText);
        WorldMapText = null;
    }

    private static void ShowCampButtons(bool atFire)
    {
        UIStateManager.Send(EventMessageKeys.ShowCamp, !atFire);
        UIStateManager.Send(EventMessageKeys.SetBonfireBtn, atFire);
    }

    private IEnumerator CorHeal()
    {
        while (Activate)
        {
            foreach (var hero in UnitManager.Instance.HeroUnits.ToArray()) hero.Heal(BuildingData.CreateAmount, show: true);
            yield return BuildingData.CreateTimer > 0 ? Wait.Seconds(BuildingData.CreateTimer) : null;
        }
    }
}
