/*
 * Joins the freshly generated map to the player's saved progress, spread over several frames.
 * CorCreateComplete sets the order: sites are collected, saved buildings restored, then the camp
 * is chosen, fog laid and spawners assigned to chunks, and only after that come stats, interface,
 * music and quests. The steps share the lists BaseBuildingActors, BuildingActors and
 * ActorSpawners, as well as Built, the saved buildings of the current world. Later steps search
 * what earlier ones filled, so they can't be swapped freely.
 */
namespace Tovrin;

public partial class MapManager
{
    /// <summary>They stand in the grounds from the start, and are only to be looked at.</summary>
    private static readonly (string Template, Vector2 Place)[] Sights =
        [("Building_ChallengTower_1", new(321.83f, -47.99f)), ("Building_Dimension", new(364.55f, 84.5f))];

    private static UserBuilding Built => UserDataManager.UserBuilding;

    private static bool IsInfinity => UserDataManager.GetCurWorldType() == WORLD_TYPE.INFINITY;

    /// <summary>Turns what the generator has placed into the player's own world, a frame for each kind of work.</summary>
    private async Task CorCreateComplete()
    {
        if (UIWorldMainView.Current is { } hud) hud.OnEnter(hud.Model);
        // Set before the rest, because RestoreBuildings compares it with the Hearth and ChooseCamp
        // looks for the camp with this key.
        Built.BonfireKey = GetDefaultBonfire(UserDataManager.GetCurWorldType());
        CollectSites();
        ActorInit = true;
        RestoreBuildings();
        await Delay.NextFrame();

        ActorInit = false;
        if (UserDataManager.User.CurrentWorld == Grounds)
            foreach (var (template, place) in Sights) PoolManager.ActorPool.Spawn<BuildingActor>(template, Object, place);
        await Delay.NextFrame();

        IndexSites();
        OpenSites();
        await Delay.NextFrame();

        // FindCamp searches BuildingActors, so the camps must have been collected by now.
        ChooseCamp();
        RestorePortals();
        // Lamps still listed as sites get their cells fogged.
        foreach (var lamp in BaseBuildingActors.Where(site => site.TableWorldBuildingData.Kind() == BuildingCategory.Lamp))
            foreach (var cell in lamp.IncludeTiles) WorldMap.CreateFog(cell);
        await Delay.NextFrame();

        SortSpawners();
        GameStateManager.Send(EventMessageKeys.Init_Map_Complete);
        RefreshParty();
        // SortSpawners has just entered the spawners in their chunks, so this has to follow it.
        foreach (var chunk in WorldMap.GetMapDatas().SelectMany(row => row)) chunk.SetMapData(0);
        if (IsInfinity)
        {
            UserDataManager.UpdateInfinityBuilding();
            foreach (var producer in BuildingActors.OfType<ResourceBuildingActor>()) producer.CheckTime();
        }
        ResetWorldUIBuildingInfo();
        UIStateManager.Send(EventMessageKeys.SHOP_NOTE_UPDATE);
        await Delay.NextFrame();

        UIWorldMainView.Current?.SetUIActive();
        SoundManager.PlayWorld(BGM);
        UserDataManager.UserQuest.InitQuest();
        UIStateManager.Send(EventMessageKeys.Reset_Quest);
        // In an infinity world the defined factor is raised to the current level: a factor of 2 at
        // level 3 gives 8, and level 0 gives 1. Other world types besides MAIN leave DropAdd as it
        // was.
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN) DropAdd = 1;
        else if (IsInfinity) DropAdd = MathF.Pow(UtilDunmere.Define("Define_INFINITY_ADD_STONE"), UserDataManager.User.CurInfLv);
        await Delay.NextFrame();

        UserDataManager.UserQuest.CheckComplete();
    }

    private void CollectSites()
    {
        BaseBuildingActors.AddRange(Placed<BaseBuildingActor>());
        BuildingActors.AddRange(Placed<BuildingActor>().Where(building => building.BuildingType != BUILDING_TYPE.BASE));
        IndexSites();
        // -1 stands for "no remainder to show" outside infinity worlds; 0 is a real remainder and
        // is still passed on.
        var remaining = IsInfinity ? UserDataManager.User.GetRemain(TableWorldData!.CcType) : -1;
        foreach (var site in BaseBuildingActors)
        {
            site.OnStart();
            // Saved amounts win. Without them a repeatable site takes the remainder, capped at its
            // first price: with a price of 50, a remainder of 30 gives 30 and one of 80 gives 50.
            if (Built.GetBaseBuildingData(site.Key) is { } saved) site.SetData(saved.NeedDatas);
            else if (remaining >= 0 && site.TableWorldBuildingData is { category: BuildingCategory.Repeatable, needAmount: [var price, ..] })
                site.SetData(Math.Min(remaining, price));
        }
    }

    private void RestoreBuildings()
    {
        // The Hearth lies behind the first lamp: who has it has both.
        var atHearth = Built.BonfireKey == BuildingKeys.Hearth;
        // The loop walks a reversed copy, so BaseBuildingActors may change while buildings are
        // created.
        foreach (var site in Enumerable.Reverse(BaseBuildingActors).ToArray())
        {
            var key = site.Key;
            if (key == BuildingKeys.Office && QuestEx.IsClearFameCondiQuest()) Built.AddBuilding(key, 0);
            var stands = site.TableWorldBuildingData.isBuild;
            // "is var" also matches null, so the test in brackets decides. A building owned in the
            // main world is taken over at its level there; one that stands by its table row alone
            // comes in at level 0.
            if (IsInfinity && UserDataManager.UserMainWorldBuilding.GetBuildingData(key) is var atHome && (atHome is not null || stands))
                Built.AddBuilding(key, atHome?.level ?? 0);
            // Built is asked only after the additions above, so they count in the same pass. The
            // "or" belongs to the pattern: atHearth is required for the Hearth and for the first
            // lamp alike.
            if (stands || Built.IsBuild(key) || (atHearth && key is BuildingKeys.Hearth or BuildingKeys.FirstLamp)) site.CreateBuilding(true);
        }
    }

    private void SortSpawners()
    {
        ActorSpawners.AddRange(Placed<ActorSpawner>());
        // The chunks must be set up before GetMapData is asked for them below.
        WorldMap.InitMapDatas();
        foreach (var spawner in ActorSpawners)
        {
            spawner.Clear(false);
            spawner.Maps.Clear();
            // A spawner is entered in the one chunk that holds its position; outside the map it is
            // entered in none and its Maps stay empty.
            if (WorldMap.GetMapData(spawner.Object.Position) is not { } home) continue;
            // Maps lists the chunks its cells touch, once each. OfType drops the nulls of cells
            // outside the map: 4, 4, null, 5 becomes 4, 5.
            spawner.Maps.AddRange(spawner.IncludeTiles.Select(cell => WorldMap.GetMapData(new Vector2Int(cell.X, cell.Y))?.Id).OfType<int>().Distinct());
            home.Spawners.Add(spawner);
        }
    }

    private static void RefreshParty()
    {
        var units = UnitManager.Instance;
        UIStateManager.Send(EventMessageKeys.Update_Item);
        UserDataManager.UserHero.ResetPassiveStat();
        units.ResetStat(true);
        UIStateManager.Send(EventMessageKeys.Update_Hero_Power, false);
        // Taken after ResetStat, so that PrevPower holds the power of the renewed stats.
        units.PrevPower = UtilDunmere.ToIntRound(units.GetPower());
    }
}
