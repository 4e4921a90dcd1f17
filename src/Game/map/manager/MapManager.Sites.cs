namespace Tovrin;

// Sites form chains: one is open when the building before it stands, and one locked site shows beyond the last open one.
public partial class MapManager
{
    public BaseBuildingActor? FindSite(string key) => BaseBuildingActors.Find(site => site.Key == key);

    /// <summary>A building that comes with something else: it is recorded and stands at once. False where this map has no site for it.</summary>
    /// <param name="riseAfter">Seconds until it is seen.</param>
    public bool GrantBuilding(string key, float riseAfter = 0)
    {
        // During a run no building is recorded: the site would be used up for nothing.
        if (IsDungeon || FindSite(key) is not { } site) return false;
        Built.AddBuilding(key, 0);
        UIStateManager.Send(EventMessageKeys.SHOP_BUILD, key);
        if (riseAfter <= 0) site.CreateBuilding(true);
        // A map that is left meanwhile builds it when it is entered again.
        else Tween.Wait(riseAfter, () => site.CreateBuilding(true), site.Object);
        return true;
    }

    /// <summary>Starts the spawners that waited for this building; one that ran until it stood counts as cleared.</summary>
    public void CheckSpawnerComplte(string buildKey)
    {
        foreach (var spawner in ActorSpawners.FindAll(spawner => spawner.EventType == SPANWER_EVENT_TYPE.BUILD && spawner.EventKey == buildKey))
        {
            if (!spawner.FillsOnce) spawner.KeepRoutine(spawner.CorSpawner, runsWhileOff: true);
            else Built.CompleteSpawner(spawner.index, UserDataManager.GetCurWorldType());
        }
    }

    /// <summary>Takes a finished building into the field, and moves the chain behind it on.</summary>
    internal void AddBuilding(BuildingActor building)
    {
        foreach (var next in PreBaseBuildingActorDic.GetValueOrDefault(building.Key) ?? [])
        {
            next.baseActive = true;
            next.Object.SetActive(true);
            next.ResetUI();
        }
        if (!ActorInit)
            foreach (var site in BaseBuildingActors)
                if (SiteBefore(site) is { baseActive: true }) site.Object.SetActive(true);
        BuildingActors.Add(building);
    }

    internal void RemoveSite(BaseBuildingActor site)
    {
        if (BaseBuildingActors.Remove(site)) IndexSites();
    }

    private BaseBuildingActor? SiteBefore(BaseBuildingActor site) => BaseBuildingActorDic.GetValueOrDefault(site.TableWorldBuildingData.prevBuilding ?? "");

    private void IndexSites()
    {
        BaseBuildingActorDic.Clear();
        PreBaseBuildingActorDic.Clear();
        foreach (var site in BaseBuildingActors)
        {
            if (!BaseBuildingActorDic.TryAdd(site.Key, site)) Log.Error($"The map has two sites of {site.Key}");
            if (site.TableWorldBuildingData.prevBuilding is not { Length: > 0 } before) continue;
            if (!PreBaseBuildingActorDic.TryGetValue(before, out var waiting)) PreBaseBuildingActorDic[before] = waiting = [];
            waiting.Add(site);
        }
    }

    /// <summary>What is built has no site any more, so a site is open when none lies before it.</summary>
    private void OpenSites()
    {
        foreach (var site in BaseBuildingActors) site.baseActive = SiteBefore(site) is null;
        foreach (var site in BaseBuildingActors) site.Object.SetActive(SiteBefore(site)?.baseActive != false);
    }
}
