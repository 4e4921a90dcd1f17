namespace Tovrin;

/// <summary>The place over a building, and the labels that belong to it: a button or a list of needs above, its name below.</summary>
public sealed class BuildingUI : ActorUI
{
    private bool _interactable = true;
    private string _buildName = "";
    private WorldUIHPBar? _hpBar;

    [ByCode]
    public WorldUIBuilding? WorldUI { get; private set; }

    [ByCode]
    public WorldUIText? NameUI { get; private set; }

    [ByCode]
    public BuildingActor BuildingActor { get; private set; } = null!;

    /// <summary>On the HUD, where taps reach the buttons before the stick.</summary>
    private static SceneObject? ButtonRoot => UIWorldMainView.Current?.BuildingRoot;

    /// <summary>The labels begin hidden, until the party comes near.</summary>
    public override void Initialize(Actor actor)
    {
        ClearUI();
        BuildingActor = (BuildingActor)actor;
        _buildName = NameKey() ?? "";
        if (_buildName.Length > 0) NameUI = WorldUIText.ShowName(BuildingActor.Object, _buildName);
        SpawnWorldUI();
        Hide();
    }

    public void SpawnWorldUI()
    {
        ClearButton();
        if (!BuildingActor.BuildingType.CanBeEntered()) return;
        var template = BuildingActor switch
        {
            // A site that is bought, or asks for nothing, has nothing to list.
            BaseBuildingActor { TableWorldBuildingData: not ({ category: BuildingCategory.Package } or { NeedDatas: [], rLv: 0 }) } => nameof(WorldUIBuildInfo),
            ResourceBuildingActor => nameof(WorldUIResourceBuilding),
            _ => "WorldUIBuild",
        };
        WorldUI = PoolManager.WorldUIPool.Spawn<WorldUIBuilding>(template, ButtonRoot);
        WorldUI?.SetAction(OnClick);
        WorldUI?.Initialize(BuildingActor);
        WorldUI?.SetInteract(_interactable);
        WorldUI?.SetActive(false);
    }

    public void SetActive(bool value)
    {
        NameUI?.Object.SetActive(value);
        if (WorldUI is null) return;
        if (!value)
        {
            WorldUI.Close();
            return;
        }
        // The HUD may have been made anew, with or without what hung on it.
        if (WorldUI.IsDestroyed || (ButtonRoot is { } root && WorldUI.Object.Parent != root)) SpawnWorldUI();
        WorldUI?.SetActive(true);
    }

    /// <summary>At once, without the button's way out.</summary>
    public void Hide()
    {
        NameUI.OrNull()?.Object.SetActive(false);
        OnEnableWorldUI(false);
    }

    public void OnEnableWorldUI(bool value) => WorldUI.OrNull()?.SetActive(value);

    public void SetInteract(bool value)
    {
        if (WorldUI is null) return;
        _interactable = value;
        WorldUI.SetInteract(value);
    }

    /// <summary>A producer's stock, and how much it holds.</summary>
    public override void SetDamage(float current, float max) => WorldUI?.SetText($"{UtilDunmere.ToIntRound(current)}/{UtilDunmere.ToIntRound(max)}");

    /// <summary>A bar, as long as the building is damaged and stands.</summary>
    public void SetDefenceDmg(float current, float max)
    {
        if (current <= 0 || current == max)
        {
            ClearBar();
            return;
        }
        _hpBar ??= PoolManager.WorldUIPool.Spawn<WorldUIHPBar>("WorldUIBossHPBar");
        _hpBar?.SetTransform(BuildingActor);
        _hpBar?.SetValue(true);
    }

    public void ResetName() => NameUI?.SetText(UtilDunmere.Localize(_buildName), Color.White);

    public void ResetDatas() => WorldUI?.ResetDatas();

    public void ResetData(int index, int change) => WorldUI?.ResetData(index, change);

    public override void ClearUI()
    {
        ClearButton();
        ClearBar();
        PoolManager.WorldUIPool.Despawn(NameUI);
        (NameUI, _interactable) = (null, true);
    }

    private string? NameKey()
    {
        var row = BuildingActor.TableWorldBuildingData;
        return BuildingActor.BuildingType switch
        {
            BUILDING_TYPE.NONE or BUILDING_TYPE.BONFIRE or BUILDING_TYPE.DEFENCE or BUILDING_TYPE.NPC_SHOP => null,
            BUILDING_TYPE.BASE when row.category == BuildingCategory.Visitor => row.prevMsgKey,
            BUILDING_TYPE.BASE when row is { category: BuildingCategory.Repeatable, prevMsgKey.Length: > 0 } => row.prevMsgKey,
            BUILDING_TYPE.OBJECT => row.afterMsgKey,
            BUILDING_TYPE.INSTANT_PORTAL when BuildingActor.Key == BuildingKeys.WayOut => "LocalizeWorld_WayOut",
            BUILDING_TYPE.INSTANT_PORTAL when BuildingActor.Key == BuildingKeys.WayBack => "LocalizeWorld_WayBack",
            _ => BuildingActor.NameKey,
        };
    }

    private void OnClick()
    {
        if (_interactable) GameStateManager.Send(EventMessageKeys.Move_Target_Building, BuildingActor);
        else UIManager.ShowToast(UtilDunmere.Localize("LocalizeUIToast000007"));
    }

    private void ClearButton()
    {
        WorldUI.OrNull()?.ClearUI();
        PoolManager.WorldUIPool.Despawn(WorldUI);
        WorldUI = null;
    }

    private void ClearBar()
    {
        PoolManager.WorldUIPool.Despawn(_hpBar);
        _hpBar = null;
    }
}
