namespace Tovrin;

/// <summary>What it does in the field: it follows the quest box.</summary>
public sealed partial class MachinePlayer
{
    private const double CampSeconds = 70, DangerSeconds = 75;

    /// <summary>With this much in the wallet it isn't stone that keeps it from training.</summary>
    private const int EnoughStone = 150;

    /// <summary>How far from the quest's hint it looks for beasts.</summary>
    private const float HuntingGround = 50;

    private const double RegrowthSeconds = 25;

    private readonly Dictionary<Vector2, double> _emptyUntil = [];
    private bool _hasCamped;
    private double _campStart;
    private (Vector2 Place, double Until, int Tried) _danger;
    private BuildingActor? _pressed;

    private static MapManager Maps => MapManager.Instance;

    /// <summary>False while the game has the party in hand; then a tap may be what it waits for.</summary>
    private async Task<bool> CanAct()
    {
        var party = HeroManager.Instance;
        if (party is { Control: true, IsMoving: false } && !UserDataManager.UserTutorial.IsPlaying()) return true;
        await LetGo();
        if (party.IsMoving) return false;
        await Delay.RealSeconds(1);
        if (!party.Control && Eyes.Popup is null) await TapAnywhere();
        return false;
    }

    /// <summary>The prologue is one road: of all that is not done yet, what lies nearest to its beginning comes next.</summary>
    private async Task WalkPrologue()
    {
        if (!UserDataManager.User.IsPrologue() || !await CanAct() || await FightOn()) return;
        float Along(Component thing) => Vector2.Distance(thing.Object.Position, Maps.GetInitPosition());
        var site = Maps.BaseBuildingActors.Where(static site => !UserDataManager.UserBuilding.IsBuild(site.Key)).MinBy(Along);
        var step = Scene.Roots.SelectMany(static root => root.GetAllBelow<FootSwitch>()).MinBy(Along);
        if (site is not null && (step is null || Along(site) < Along(step))) await Build(site.Key);
        else if ((step?.Object ?? Eyes.Nearest<UnitActor>(Maps.ActorSpawners, static _ => true)?.Object) is { } next)
        {
            _doing = $"walking to {step?.EventKey ?? next.Name}";
            await WalkTo(next.Position, step is null ? 4 : 0.5f);
        }
    }

    /// <summary>One move in a chapter of the story, towards what it waits for.</summary>
    private async Task PlayChapter()
    {
        var goal = StorySubState.Running?.FindGoal();
        if (goal is null || !HeroManager.Instance.Control) await LetGo();
        else if (goal is BuildingActor site) await StepIn(site);
        else await WalkTo(goal.Object.Position, goal is UnitActor ? 3 : 1);
    }

    /// <summary>Heroes who are steered don't fight, so it lets them while a beast is close.</summary>
    private async Task<bool> FightOn()
    {
        if (Eyes.Nearest<UnitActor>(Maps.ActiveMonsterSpawners, static unit => Vector2.Distance(unit.Object.Position, Eyes.Here) < 4) is not { } beast) return false;
        _doing = $"fighting {beast.Key}";
        await LetGo();
        return true;
    }

    private async Task PlayQuest()
    {
        if (!await CanAct() || Eyes.Quest is not { TableQuestData: { } row } quest) return;
        if (quest.IsComplete)
        {
            _doing = "taking the reward";
            await Press(Eyes.Marked("FOCUS_QUEST").FirstOrDefault());
            return;
        }
        // Running on with beasts at one's heels ends badly.
        if (HeroManager.Instance.HeroUnits.Exists(static hero => hero.GetHPRate() < 0.8f) && await FightOn()) return;
        if (await RunErrand()) return;
        var hint = new Vector2(row.hintPosX, row.hintPosY);
        await (row.questType switch
        {
            QUEST_TYPE.MONSTER => Hunt(row.questKey, hint),
            QUEST_TYPE.RESOURCE => Gather(quest.Resource ?? RESOURCE_TYPE.NONE),
            QUEST_TYPE.BUILD => Build(row.questKey),
            QUEST_TYPE.TRAINING => Visit(BUILDING_TYPE.TRAINING, "FOCUS_TRAINING"),
            QUEST_TYPE.PUB => Visit(BUILDING_TYPE.PUB, "FOCUS_PUB"),
            _ => Hunt("", hint),
        });
    }

    /// <param name="key">Empty for any beast.</param>
    private async Task Hunt(string key, Vector2 hint)
    {
        _doing = $"hunting {key}";
        var prey = Eyes.Nearest<UnitActor>(Maps.ActiveMonsterSpawners, unit => key.Length == 0 || unit.Key == key);
        if (prey is not null) await WalkTo(prey.Object.Position, _grip is null ? 4 : 2.5f);
        else await Search(Haunts(spawner => spawner.SpawnerDatas.Exists(data => data.key == key)).Where(place => Vector2.Distance(place, hint) < HuntingGround).Append(hint));
    }

    /// <summary>Wood and stone stand about; all else is carried by beasts. It doesn't stoop for less than half of what the best grove gives.</summary>
    private async Task Gather(RESOURCE_TYPE type)
    {
        _doing = $"gathering {type}";
        var grows = type is RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE;
        int Yield(ActorSpawner spawner) => !grows ? spawner is MonsterSpawner ? 1 : 0
            : spawner.SpawnerDatas.Where(data => data.key == type.ToString()).Sum(static data => ResourceSpawner.GetResourceData(data.key, data.level)?.amount ?? 0);
        var least = Math.Max(1, Maps.ActorSpawners.Where(static spawner => !spawner.WaitsForBuilding).Select(Yield).DefaultIfEmpty().Max() / 2);
        Actor? source = grows
            ? Eyes.Nearest<ResourceActor>(Maps.ActiveResourceSpawners.Where(spawner => Yield(spawner) >= least), static _ => true)
            : Eyes.Nearest<UnitActor>(Maps.ActiveMonsterSpawners, static _ => true);
        if (source is not null) await WalkTo(source.Object.Position, _grip is null ? 3 : 1.8f);
        else await Search(Haunts(spawner => Yield(spawner) >= least));
    }

    /// <summary>Goes to the nearest of the places that it hasn't just found empty.</summary>
    private async Task Search(IEnumerable<Vector2> places)
    {
        var place = places.OrderBy(place => Clock.RealTime < _emptyUntil.GetValueOrDefault(place))
            .ThenBy(place => OnFoot(Eyes.Here, place)).FirstOrDefault(Eyes.Here);
        if (!await TakeRide(place) && await WalkTo(place, 4)) _emptyUntil[place] = Clock.RealTime + RegrowthSeconds;
    }

    /// <summary>Where such spawners lie open.</summary>
    private static IEnumerable<Vector2> Haunts(Func<ActorSpawner, bool> wanted) =>
        Maps.ActorSpawners.Where(spawner => wanted(spawner) && !spawner.WaitsForBuilding)
            .Select(static spawner => spawner.Object.Position).Where(Maps.WorldMap.IsOpenGround);

    private async Task Build(string key)
    {
        if (Maps.BaseBuildingActors.Find(site => site.Key == key) is not { } site)
        {
            _doing = $"looking for the site {key}";
            return;
        }
        var user = UserDataManager.User;
        // A full wallet is carried to the site, whatever is still missing.
        var lacking = site.CurrentDatas.Find(need => need.ResourceType != RESOURCE_TYPE.NONE
            && user.GetResource(need.ResourceType) < Math.Min(need.Amount, user.GetMaxResource(need.ResourceType)));
        await (lacking is null ? Enter(site) : Gather(lacking.ResourceType));
    }

    /// <summary>Walks to the building when it is near; from afar the HUD's button will do.</summary>
    private async Task Visit(BUILDING_TYPE type, string hudButton)
    {
        if (Clock.RealTime < _poorUntil)
        {
            await Earn(type == BUILDING_TYPE.TRAINING && UserDataManager.User.GetResource(RESOURCE_TYPE.STONE) < EnoughStone);
            return;
        }
        _doing = $"looking for a building of the kind {type}";
        if (Maps.BuildingActors.Find(building => building.BuildingType == type) is not { } building) return;
        if (Vector2.Distance(building.Object.Position, Eyes.Here) < 20 || !await Press(Eyes.Marked(hudButton).FirstOrDefault())) await Enter(building);
    }

    /// <summary>Gold and experience come from the beasts that the quest box asked for last.</summary>
    private Task Earn(bool needsStone)
    {
        var reached = Eyes.Quest?.TableQuestData;
        var hunt = TableAccess.GetTableQuestDictionary()
            ?.FindAll(row => row is { questType: QUEST_TYPE.MONSTER, questValue: > 1 } && row.category == reached?.category && row.index < reached.index)
            .MaxBy(static row => row.index);
        return needsStone || hunt is null ? Gather(RESOURCE_TYPE.STONE) : Hunt(hunt.questKey, new Vector2(hunt.hintPosX, hunt.hintPosY));
    }

    internal async Task Enter(BuildingActor building)
    {
        if (!await TakeRide(building.Object.Position)) await StepIn(building);
    }

    private async Task StepIn(BuildingActor building)
    {
        _doing = $"going to {building.Key}";
        var label = Eyes.ButtonsIn(building.BuildingUI?.WorldUI.OrNull()?.Object).FirstOrDefault();
        // A label does nothing while a rock or a hill stands in between; so before a second press it walks right up.
        if (label is null || _pressed == building)
        {
            if (await WalkTo(building.Object.Position)) _pressed = null;
        }
        else if (_grip is not null) await LetGo();
        else if (building.BuildingType == BUILDING_TYPE.INSTANT_PORTAL || !await FightOn())
        {
            _doing = $"pressing the label of {building.Key}";
            await Press(label);
            _pressed = HeroManager.Instance.IsMoving ? null : building;
        }
    }

    private async Task Camp()
    {
        if (HeroManager.Instance.IsCamp)
        {
            _doing = "camping";
            if (_campStart == 0) _campStart = Clock.RealTime;
            _hasCamped |= Clock.RealTime - _campStart > CampSeconds && await Press(Eyes.Named("Exit"));
            return;
        }
        if (!await CanAct()) return;
        _doing = "looking for a place to camp";
        var place = Haunts(static spawner => spawner is MonsterSpawner).MinBy(static place => Vector2.DistanceSquared(place, Eyes.Here));
        if (await WalkTo(place, 3)) await Press(Eyes.Marked("FOCUS_CAMP").FirstOrDefault());
    }

    /// <summary>
    /// It walks up to the strongest beasts that it can get to, and keeps the heroes running so that they don't strike back.
    /// Where they hold out, it tries the next pack.
    /// </summary>
    private async Task SeekDefeat()
    {
        if (!await CanAct()) return;
        if (Clock.RealTime > _danger.Until)
        {
            var packs = Maps.ActorSpawners.OfType<MonsterSpawner>().Where(static spawner => !spawner.WaitsForBuilding && !spawner.FillsOnce)
                .OrderByDescending(static spawner => spawner.SpawnerDatas.Max(static data => data.level) * spawner.MaxCount);
            var place = packs.Select(static spawner => spawner.Object.Position).Where(static place => Maps.WorldMap.IsOpenGround(place) && Eyes.CanGet(place))
                .Skip(_danger.Tried).FirstOrDefault(Eyes.Here);
            _danger = (place, Clock.RealTime + DangerSeconds, _danger.Tried + 1);
        }
        _doing = $"running into danger at {_danger.Place}";
        if (Vector2.Distance(Eyes.Here, _danger.Place) > 3 || _grip is not { } grip || !HeroManager.Instance.Joystick.isPointDown)
            await WalkTo(_danger.Place + Vector2.UnitX, 0, fights: false);
        else await Finish(_hand.MoveTo((2 * grip) - Pointer.Place), 0);
    }
}
