namespace Tovrin;

/// <summary>
/// A building on the map. Its template says what kind it is; its row what it needs, makes and brings. Its object stands at the
/// doorstep, where the party walks to.
/// </summary>
public partial class BuildingActor : Actor
{
    /// <summary>The cells of a camp's light, or of a lamp's dust sheet.</summary>
    public List<SerializeVector3Int> IncludeTiles { get; set; } = [];

    public BuildingData BuildingData { get; private set; } = new();

    public BUILDING_TYPE BuildingType { get; set; } = BUILDING_TYPE.NONE;

    public BUILDING_STATE BuildingState { get; protected set; } = BUILDING_STATE.NONE;

    public TableWorldBuildingData TableWorldBuildingData { get; private set; } = null!;

    /// <summary>The mark that says: something can be done here.</summary>
    public SceneObject? NoteObj { get; set; }

    [ByCode]
    public NPCActor? NpcActor { get; protected set; }

    public BuildingUI? BuildingUI => UI as BuildingUI;

    /// <summary>The party is near, so its labels show; for a camp: the party rests here.</summary>
    public bool Activate { get; protected set; }

    /// <summary>The text key of its kind's name; a helper has one of his own.</summary>
    public string NameKey => (TableWorldBuildingData.Kind() == BuildingCategory.Helper ? TableAccess.GetTableUnitData(TableWorldBuildingData.heroKey)?.name : null)
        ?? TableWorldBuildingData.TableBuildingData?.name ?? "";

    public string DisplayName => UtilDunmere.Localize(NameKey);

    protected static UserBuilding Built => UserDataManager.UserBuilding;

    protected internal BuildingBody? BuildingBody => Body as BuildingBody;

    private bool IsCompletedObject => Built.CheckObjectComplete(TableWorldBuildingData.index);

    /// <summary>What happens once, when the player has just built it.</summary>
    public virtual void StartEvent()
    {
        var row = TableWorldBuildingData;
        var user = UserDataManager.User;
        if (BuildingType is BUILDING_TYPE.TRAINING or BUILDING_TYPE.SPECIAL_PORTAL or BUILDING_TYPE.PUB or BUILDING_TYPE.WORLD_BOAT) HeroManager.Instance.OnBuildingUI(this);
        else if (BuildingType == BUILDING_TYPE.FAME) UserDataManager.UserHero.AutoLvUp(true);
        if (!string.IsNullOrEmpty(row.sound)) SoundManager.OnPlay(row.sound, 0, false);
        UserDataManager.UserQuest.AddQuest(QUEST_TYPE.BUILD, Key, 1);
        if (!user.IsPrologue()) LogManager.Send(BuildingLog("Log_BUILD_GET", "GET"));
        row.GetReward(Object.Position);
        if (Key == BuildingKeys.Crock) LogManager.Send(LogData.Create("Log_ET_GET_WOODY"));
        if (Key == BuildingKeys.SpoonLamp) user.mapBtn = true;
        if (Key is BuildingKeys.ButtonwoodLamp or BuildingKeys.QuiltLamp or BuildingKeys.SpoonLamp) user.CheckLockBtn();
        MapManager.Instance.CheckSpawnerComplte(Key);
    }

    /// <summary>Takes over what was saved of it, as soon as it is set up.</summary>
    public void ResetData(UserBuildingData? record)
    {
        if (Init) Restore(record);
        else WhileAlive(ResetDataAsync(record));
    }

    public async Task ResetDataAsync(UserBuildingData? record)
    {
        await Delay.Until(() => Init, Life);
        Restore(record);
    }

    /// <summary>A site is finished, a producer gives its stock.</summary>
    public virtual void ActionBuilding() { }

    public virtual void SetState(BUILDING_STATE buildingState)
    {
        if (buildingState == BuildingState) return;
        BuildingState = buildingState;
        BuildingBody?.SetState(buildingState);
    }

    public BUILDING_STATE GetState() => BuildingState;

    /// <summary>With beasts about, its button is grey and sends nobody.</summary>
    public virtual void SetInteract(bool value) => BuildingUI?.SetInteract(value);

    /// <summary>Shows or hides its labels. Under a dust sheet they stay hidden.</summary>
    public virtual void SetActive(bool value)
    {
        if (TableWorldBuildingData is null || !IsKnown()) return;
        Activate = value;
        if (!value || !MapManager.Instance.IsFogTile(Object.Position, 0)) BuildingUI?.SetActive(value);
    }

    /// <summary>A building whose screen doesn't exist never calls the player to it.</summary>
    public void ShowNote(bool shown) => NoteObj?.SetActive(shown && BuildingType.CanBeEntered());

    /// <summary>Whether a map object still waits for its visit, and its turn has come. True for all other kinds.</summary>
    public bool CheckObject()
    {
        if (BuildingType != BUILDING_TYPE.OBJECT) return true;
        if (IsCompletedObject) return false;
        if (TableWorldBuildingData.prevBuilding is not { Length: > 0 } key || TableAccess.GetTableWorldBuildingData(key) is not { } before) return true;
        return before.category == BuildingCategory.MapObject ? Built.CheckObjectComplete(before.index) : Built.IsBuild(key);
    }

    public override float GetHP() => BuildingData.CurrentHP;

    public override float GetHPRate() => BuildingData.MaxHP > 0 ? BuildingData.CurrentHP / BuildingData.MaxHP : 0;

    public override bool IsDead() => BuildingData.CurrentHP <= 0;

    public override float Damage(float damage, bool critical, CC_TYPE attribute, bool show, bool trueDamage, bool addDps)
    {
        if (MapManager.Instance.CurrentField == FIELD_TYPE.DEFENCE || IsDead() || damage <= 0) return 0;
        damage = MathF.Min(damage, BuildingData.CurrentHP);
        base.Damage(damage, critical: false, attribute, show, trueDamage, addDps: true);
        BuildingData.CurrentHP -= damage;
        BuildingUI?.SetDefenceDmg(BuildingData.CurrentHP, BuildingData.MaxHP);
        if (!IsDead()) return damage;
        MapManager.Instance.BuildingActors.Remove(this);
        Release();
        return damage;
    }

    protected virtual void Restore(UserBuildingData? record)
    {
        if (BuildingType == BUILDING_TYPE.DUNGEON)
            BuildingBody?.SetState(Built.CheckInstantDungeonComplete(TableWorldBuildingData.index) ? BUILDING_STATE.ACTIVE : BUILDING_STATE.IDLE);
        else if (BuildingType == BUILDING_TYPE.OBJECT) SetState(IsCompletedObject ? BUILDING_STATE.ACTION : BUILDING_STATE.IDLE);
        if (record is not null) UpdateLv(record.level);
    }

    protected LogData BuildingLog(string key, string category) =>
        LogData.Create(key).Add(ParameterKey.RESOURCE_CAT, category).Add(ParameterKey.RESOURCE_TYPE, "BUILD").Add(ParameterKey.RESOURCE_ID, Key);

    protected static void Announce(string text) => UIManager.ShowNews(text, 0.75f, ToastSkinType.Building);

    /// <summary>The ship and the office keep to themselves until a quest has spoken of them; the statues of the rooms always do.</summary>
    private bool IsKnown() => TableWorldBuildingData.category switch
    {
        BuildingCategory.Boat => IsShipAwaited,
        BuildingCategory.RoomStatue => false,
        BuildingCategory.Fame => Built.IsBuild(BuildingKeys.Office)
            || (UserDataManager.GetCurWorldType() is WORLD_TYPE.MAIN or WORLD_TYPE.ABYSS && QuestEx.IsProcessingFameCondiQuest()),
        _ => true,
    };

    protected static bool IsShipAwaited => UserDataManager.UserQuest.CurrentQuest?.key == "Quest000094" || Built.IsBuild(BuildingKeys.Ship);
}
