/*
 * Gives the mode tests their starting points, shortcuts to the game's state, and steps for playing
 * through the screen. A test first calls one of the Start methods, since the shortcuts read
 * managers that are filled by it. Then it acts with Press and waits with UntilOpen or UntilHome,
 * which let game time pass until a condition holds or the time allowed is over. Pin and Alter
 * change loaded table rows, and so belong after the start.
 */
namespace Tovrin.Tests.Modes;

/// <summary>The sample party in its town, with the modes unlocked.</summary>
public abstract class ModeTest : PlayTest
{
    protected static DungeonManager Modes => DungeonManager.Instance;

    protected static MapManager Maps => MapManager.Instance;

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected static int Gold => User.GetResource(RESOURCE_TYPE.GOLD);

    protected static bool IsRunning => Modes.isCompleteLoading && Party.Control;

    protected static void Start() => StartSample(ModeExhibits.Load);

    /// <summary>A newcomer with the heroes of the first quests, and no gear.</summary>
    protected static void StartWithFirstFour(int level) => StartSample(() =>
    {
        TownExhibits.NewPlayerWith([]);
        var heroes = UserDataManager.UserHero;
        string[] keys = ["Unit000001", "Unit000002", "Unit000003", "Unit000503"];
        // The position in the array becomes the hero's index, so the order of the keys is the
        // order of the party.
        heroes.HeroDatas = keys.Index().ToDictionary(hero => hero.Item, hero => new UserHeroData(hero.Item, level, 0, hero.Index, false));
        (heroes.AutoTime, heroes.AutoPlayType, User.Level) = (APIManager.GetNowUnixTime() + 1800, 1, level);
    });

    /// <summary>Clicks a button as soon as the mouse can reach it.</summary>
    protected void Press(string name)
    {
        Until(() => Eyes.Named(name) is not null, $"{name} can be pressed", 10);
        Play(0.3);
        // Looked up again after the short pause, because the popup may have rebuilt its buttons in
        // the meantime.
        Click(Eyes.Named(name)!.Object);
    }

    protected static void UntilOpen(string popup, double seconds = 60)
    {
        Until(() => Screen.IsOpen(popup), $"{popup} has opened its popup", seconds);
        // The popup counts as open before it has settled; two more seconds let it finish before a
        // test reads or clicks.
        Play(2);
    }

    /// <summary>
    /// Losing the mode is not enough: the world map must be back, the party under control and the
    /// fade gone, or the next click could come too early.
    /// </summary>
    protected static void UntilHome() =>
        Until(() => DungeonManager.CurrentSystem is null && Maps.IsWorld && Party.Control && !Screen.IsOpen(EventMessageKeys.OpenFadeSoftPopup), "the party is back");

    protected static void Own(PRIVILEGE_TYPE type) => UserDataManager.UserShop.privilege[type] = new PrivilegeData { leftTime = APIManager.GetNowUnixTime() + 86400 };

    /// <summary>All outings are open, and every party is seated.</summary>
    protected static void StartOutings() => StartSample(OutingExhibits.Load);

    /// <summary>The same with a name on a server whose boards are empty.</summary>
    protected void StartRanked()
    {
        // Set before the world starts, so that no other player's score is on the boards when ranks
        // are compared.
        HasNeighbours = false;
        StartInWorld(static () =>
        {
            SampleGame.Furnish();
            HeroSamples.SkipLessons();
            OutingExhibits.Outfit(level: 60);
        });
        APIManager.Instance.Nickname = "Marrow";
        Wait(APIManager.Instance.PutSummaryAsync());
        Play(3);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
    }

    protected static void Pin(string define, params float[] numbers)
    {
        var values = TableAccess.GetTableDefineData(define)!.value;
        // The row's own list is emptied and refilled, so whoever already holds that list sees the
        // new numbers too.
        values.Clear();
        values.AddRange(numbers);
    }

    /// <summary>
    /// Goes through the declaring type, because reflection does not find a private setter of a base
    /// class from the derived one.
    /// </summary>
    protected static void Alter(ITableData row, string column, object value) => row.GetType().GetProperty(column)!.DeclaringType!.GetProperty(column)!.SetValue(row, value);

    /// <summary>
    /// Only active labels count, and the whole text must match, not a part of it.
    /// </summary>
    protected static bool Shows(string text) => Scene.Roots.SelectMany(root => root.GetAllBelow<Label>(alsoInactive: false)).Any(label => label.Text == text);

    protected void AssertQuiet() => Assert.DoesNotContain(Logged, line => line.StartsWith("Error") || line.StartsWith("Warning"));

    /// <summary>Nobody on the map can be hurt any more.</summary>
    protected static void Stalemate()
    {
        foreach (var monster in Modes.CurrentMapData!.UnitActors) monster.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, 1);
        UserDataManager.UserHero.InstantInVincibilityOn();
    }

    protected static void WipeParty()
    {
        // Loops over a copy, since a falling hero may leave the list of units while it is being
        // walked.
        foreach (var hero in Party.HeroUnits.ToArray()) hero.Fell();
        Play(0.1);
    }
}
