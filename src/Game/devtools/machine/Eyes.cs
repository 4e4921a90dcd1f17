namespace Tovrin;

/// <summary>What the machine player sees. It only looks: nothing here changes the game.</summary>
internal static class Eyes
{
    public static BaseUIState? Screen => UIStateManager.Instance.GetCurState();

    public static BaseUISubState? Popup => OpenPopups.Window;

    /// <summary>The middle of the screen, which is where the party is.</summary>
    public static Vector2 Here => CameraManager.Instance.Object.Position;

    public static QuestData? Quest => UserDataManager.UserQuest.CurrentQuest;

    public static int Gold => User.GetResource(RESOURCE_TYPE.GOLD);

    /// <summary>A number that changes with all goods that the player gets.</summary>
    public static int Worth => HashCode.Combine(User.tExp, User.tTree, User.tStone, User.hPower, Gold);

    /// <summary>A number that changes with every new quest, level, building and hero.</summary>
    public static int Progress => HashCode.Combine(Quest?.key, User.Level, UserDataManager.UserBuilding.BuildingDatas.Count, UserDataManager.UserHero.HeroDatas.Count);

    /// <summary>Whether a seat is free that somebody could take, or somebody at home is clearly stronger than one who walks.</summary>
    public static bool CanBetterParty
    {
        get
        {
            var heroes = UserDataManager.UserHero.HeroDatas.Values.ToLookup(static hero => hero.Index >= 0, static hero => hero.GetPower());
            return heroes[false].Any()
                && (heroes[true].Count() < UserDataManager.UserHero.GetHeroMaxCount() || heroes[false].Max() > 1.2 * heroes[true].DefaultIfEmpty().Min());
        }
    }

    /// <summary>Whether the quest wants these goods, so that they must not be spent on anything else.</summary>
    public static bool Saves(RESOURCE_TYPE type) => Quest is { TableQuestData: { } row } quest && (quest.Resource == type
        || MapManager.Instance.BaseBuildingActors.Exists(site => site.Key == row.questKey && site.CurrentDatas.Exists(need => need.ResourceType == type)));

    public static bool IsPartySplit => HeroManager.Instance.HeroUnits.Exists(static hero => !hero.IsDead() && Ways.GridAt(Here)?.IsStraight(Here, hero.Object.Position) == false);

    /// <summary>A hero whom beasts hold up far behind the party: on his way back he doesn't strike at them.</summary>
    public static UnitActor? Straggler => HeroManager.Instance.HeroUnits.Find(static hero =>
        hero.GetCurrentState() == UNIT_STATE.RETURN_BASE && Vector2.Distance(hero.Object.Position, Here) > 12
        && Nearest<UnitActor>(MapManager.Instance.ActiveMonsterSpawners, beast => Vector2.Distance(beast.Object.Position, hero.Object.Position) < 5) is not null);

    public static bool CanRaise(string hero) => UserDataManager.UserHero.FindHero(hero)?.CheckLevelup() == true;

    public static bool Walks(string hero) => UserDataManager.UserHero.FindHero(hero)?.Index >= 0;

    private static User User => UserDataManager.User;

    /// <summary>The buttons of the whole screen that a click would reach now.</summary>
    public static IEnumerable<Button> Buttons => Canvases.All.SelectMany(static canvas => ButtonsIn(canvas.Object));

    /// <summary>Asks what a button is before whether it is in reach, which costs far more.</summary>
    public static IEnumerable<Button> ButtonsThat(Func<Button, bool> wanted) =>
        Canvases.All.SelectMany(static canvas => canvas.Object.GetAllBelow<Button>(alsoInactive: false)).Where(button => wanted(button) && CanReach(button));

    public static IEnumerable<Button> ButtonsIn(SceneObject? part) => part?.GetAllBelow<Button>(alsoInactive: false).Where(CanReach) ?? [];

    /// <summary>The buttons of the top popup that lie outside the part of their list that is shown.</summary>
    public static IEnumerable<Button> ScrolledAway => Popup?.OwnerView?.Object.GetAllBelow<Button>(alsoInactive: false).Where(static button =>
        button.IsEnabled && button.Object.GetAbove<ScrollView>()?.Object.Layout?.CanvasBox is { } shown && !shown.Contains(button.Object.Layout!.CanvasBox.Middle)) ?? [];

    public static ScrollView? LongList => Popup?.OwnerView?.Object.GetAllBelow<LongList>(alsoInactive: false).FirstOrDefault()?.View;

    public static bool IsOpen(BaseUISubState popup)
    {
        var open = Screen?.CurPopup;
        while (open is not null && open != popup) open = open.PreState;
        return open is not null;
    }

    /// <summary>By the name of its object, or by a key with which lessons point at it.</summary>
    public static bool IsCalled(Button button, string name) =>
        button.Name == name || button.Object.GetAllBelow<UIFocusKey>().Exists(marker => marker.Key == name || marker.DetailKey == name);

    public static Button? Named(string name) => ButtonsThat(button => button.Name == name).FirstOrDefault();

    /// <summary>Buttons by the keys with which lessons point at them.</summary>
    public static IEnumerable<Button> Marked(string key) =>
        ButtonsThat(button => button.Object.GetAllBelow<UIFocusKey>().Exists(marker => marker.Key == key));

    /// <summary>Whether a "New" or a red dot on it asks for attention; a red clock doesn't. The dot of a cell beats when the price can be paid.</summary>
    public static bool HasDot(Button button) =>
        button.Object.GetAllBelow<Picture>(alsoInactive: false).Exists(static picture =>
            picture.Get<UIRedDot>() is null ? picture.Sprite?.Name is "badge" || (picture.Sprite?.Name is "tag-red" && !ShowsNumber(picture)) : picture.Get<Sway>()?.Pulse > 0);

    /// <summary>Whether a green arrow on it says that something can be paid for.</summary>
    public static bool HasArrow(Button button) => button.Object.GetAllBelow<Picture>(alsoInactive: false).Exists(static picture => picture.Sprite?.Name == "up-arrow");

    private static bool ShowsNumber(Picture tag) => tag.Object.GetBelow<Label>()?.Text.Any(char.IsAsciiDigit) == true;

    /// <summary>Whether it is a step of training that lights up and can be paid for. Not each of these has a dot.</summary>
    public static bool CanTrain(Button step) =>
        step.Get<Picture>()?.Sprite?.Name == "card-hot" && step.Object.GetAbove<UIUpgradeElement>()?.GetData() is { } data && TrainingTrack.CanPay(data);

    /// <summary>Yellow buttons take or buy; one that can't be paid is grey.</summary>
    public static bool IsYellow(Button button) => button.Get<Picture>()?.Sprite?.Name == "button-yellow";

    /// <summary>A place low on the screen where a drag gets through to the world, or null while something covers it.</summary>
    public static Vector2? FreePlace()
    {
        foreach (var x in (float[])[360, 220, 500])
            if (new Vector2(x, 1000) is var place && Touches.Find(place) is null) return place;
        return null;
    }

    /// <summary>The nearest of those that live in the chunks around the party, and not under a sheet.</summary>
    public static T? Nearest<T>(IEnumerable<ActorSpawner> spawners, Func<T, bool> wanted) where T : Actor => spawners
        .SelectMany(static spawner => spawner.ActorList).OfType<T>()
        .Where(actor => actor.IsActive && !actor.IsDead() && wanted(actor) && MapManager.Instance.WorldMap.IsOpenGround(actor.Object.Position))
        .MinBy(static actor => Vector2.DistanceSquared(actor.Object.Position, Here));

    /// <summary>The nearest of those that lie under no sheet.</summary>
    public static T? NearestInTheOpen<T>(IEnumerable<T> things) where T : Component =>
        things.Where(static thing => !MapManager.Instance.IsFogTile(thing.Object.Position, 2)).MinBy(static thing => Vector2.DistanceSquared(thing.Object.Position, Here));

    /// <summary>Whether a way leads there.</summary>
    public static bool CanGet(Vector2 place) => WholeWay(Here, place) is [.., var end] && Vector2.Distance(end, place) < 3;

    public static List<Vector2> WholeWay(Vector2 from, Vector2 to) => Ways.Find(from, to, int.MaxValue);

    public static bool CanReach(Button button) =>
        button.IsEnabled && button.Object.Layout?.CanvasBox.Middle is { X: > 0 and < GameView.Width, Y: > 0 and < GameView.Height } middle
        && Touches.Find(middle)?.GetAbove<Button>() == button;
}
