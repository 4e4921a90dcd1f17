/*
 * Puts the markers of a live map on the picture and carries out the journeys that some of them
 * start. PlaceMarkers goes through bells, dungeons, bosses, the quest and portals, and each of
 * them ends in Mark. Mark takes an icon from the pool, places it through SetPosIcon, which adds it
 * to _placed, and keeps it in Icons for OnClear. A tap on a ringing bell asks first, while one on
 * a portal goes at once unless monsters are near.
 */
namespace Tovrin;

// What waits where, and the ways that a marker opens.
public partial class UIWorldMapPopupView
{
    private const int Dungeon = 19;
    private const int GoldDungeon = 20;

    /// <summary>All that stands on the picture and keeps its size at every zoom.</summary>
    private readonly List<SceneObject> _placed = [];

    public SceneObject UserRect { get; set; } = null!;

    [ByCode]
    public List<UIMapIcon> Icons { get; } = [];

    public override void OnClear()
    {
        PoolManager.UIPool.DespawnEach(Icons);
        // Emptied along with the icons, or Show would go on rescaling objects that already went
        // back to the pool.
        _placed.Clear();
    }

    private void PlaceMarkers(MapManager map)
    {
        PlaceBells(map);
        PlaceDungeons(map);
        PlaceBosses(map);
        // Zero means no target, so a quest whose hint is (0, 0) gets no marker either.
        if (QuestTarget(map) is var target && target != Vector2.Zero) Mark(MAP_ICON_TYPE.QUEST, target);
        PlacePortals(map.InstantPortal, EventMessageKeys.Enter_InstantPortal, Color.White);
        PlacePortals(map.RedPortal, EventMessageKeys.Enter_RedPortal, new Color(1, 0, 0));
    }

    /// <summary>
    /// Without an action the marker only shows a place. The icon is returned so that callers can
    /// tint it.
    /// </summary>
    private UIMapIcon Mark(MAP_ICON_TYPE type, Vector2 position, Action? action = null)
    {
        var icon = PoolManager.UIPool.Spawn<UIMapIcon>(MapRect)!;
        icon.Initialize(type, action);
        SetPosIcon(icon.Object, position);
        Icons.Add(icon);
        return icon;
    }

    private void PlaceBells(MapManager map)
    {
        foreach (var bell in Bells.On(map).Where(bell => bell.TableWorldBuildingData.category == BuildingCategory.BellPull))
        {
            var row = bell.TableWorldBuildingData;
            if (Bells.Rings(map, row)) Mark(MAP_ICON_TYPE.B_PORTAL_ON, bell.Object.Position, () => AskToTeleport(row));
            else Mark(MAP_ICON_TYPE.B_PORTAL_OFF, bell.Object.Position, Bells.TellSilent);
        }
    }

    private void PlaceDungeons(MapManager map)
    {
        // A door whose instant dungeon is complete gets no marker. The category of the others
        // picks the plain or the gold icon.
        foreach (var door in map.BuildingActors)
            if (door.TableWorldBuildingData is { category: Dungeon or GoldDungeon } row && !UserDataManager.UserBuilding.CheckInstantDungeonComplete(row.index))
                Mark(row.category == Dungeon ? MAP_ICON_TYPE.DGN : MAP_ICON_TYPE.DGN_GOLD, door.Object.Position);
    }

    private void PlaceBosses(MapManager map)
    {
        // A beaten boss has gone back to the pool, where another beast may have taken his body.
        var boss = map.BossMonster.OrNull() is { } unit && !unit.IsDead() && unit.Key == _world?.boss ? unit : null;
        if (boss is not null) Mark(MAP_ICON_TYPE.BOSS, boss.Object.Position);
        // Lesser bosses are marked only in an INFINITY world. Spawners that fill for ever are left
        // out, and so is one whose first key is the boss's, who would otherwise be marked twice.
        // Completed ones turn grey.
        if (UserDataManager.GetCurWorldType() != WORLD_TYPE.INFINITY) return;
        foreach (var spawner in map.ActorSpawners.Where(spawner => !spawner.FillsForEver && spawner.SpawnerDatas.FirstOrDefault()?.key != boss?.Key))
            Mark(MAP_ICON_TYPE.M_BOSS, spawner.Object.Position).IconImg.Tint =
                UserDataManager.UserBuilding.CheckSpawnerComplete(spawner.index) ? new Color(0.5f, 0.5f, 0.5f) : Color.White;
    }

    /// <summary>
    /// A resource quest points to a resource found on the map, other quests to the hint in their
    /// row. Without a quest the result is zero.
    /// </summary>
    private static Vector2 QuestTarget(MapManager map) => UserDataManager.UserQuest.CurrentQuest switch
    {
        { TableQuestData.questType: QUEST_TYPE.RESOURCE } quest => map.FindNearResource(quest.Resource ?? RESOURCE_TYPE.NONE),
        { TableQuestData: { } row } => new Vector2(row.hintPosX, row.hintPosY),
        _ => Vector2.Zero,
    };

    /// <summary>A marker leads to its own place, so it stands for the other portal of the pair.</summary>
    private void PlacePortals(BuildingActor?[] pair, string enter, Color tint)
    {
        // Exactly two portals must be there, or neither is marked. The slots are crossed: the
        // marker on the first enters slot 1, the one on the second slot 0.
        if (pair is not [{ } first, { } second]) return;
        Mark(MAP_ICON_TYPE.I_PORTAL, first.Object.Position, () => EnterPortal(enter, 1)).IconImg.Tint = tint;
        Mark(MAP_ICON_TYPE.I_PORTAL, second.Object.Position, () => EnterPortal(enter, 0)).IconImg.Tint = tint;
    }

    private void AskToTeleport(TableWorldBuildingData bell)
    {
        var question = UtilDunmere.LocalizeFormat("LocalizeUIToast000021", UtilDunmere.Localize(bell.TableTownData?.name ?? ""));
        Question.Ask("LocalizeUITeleport000000", question, Ring, byKey: true);

        void Ring()
        {
            // Healed before the bell rings, while the active spawners are still those of the place
            // being left.
            HealBosses();
            Bells.Ring("", bell.Key);
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIWorldMapPopupState));
        }
    }

    private void EnterPortal(string enter, int slot)
    {
        // Returns before HealBosses, so a refused portal doesn't restore a boss in the middle of a
        // fight.
        if (!CameraManager.Instance.MonsterCheckActor.IsEmptyMonster())
        {
            Toast.Show("LocalizeUIToast000007");
            return;
        }
        HealBosses();
        // The map closes first: its exit ends the party's invincibility, which the question at a red portal needs.
        CloseSelf();
        GameStateManager.Send(enter, slot);
    }

    /// <summary>Who leaves a fight finds the boss rested.</summary>
    private static void HealBosses()
    {
        foreach (var spawner in MapManager.Instance.ActiveMonsterSpawners.OfType<MonsterSpawner>()) spawner.BossHeal();
    }
}
