namespace Tovrin.Tests;

/// <summary>A player who has just left the prologue, without a map or a screen. Tests that need rows of their own set them, then call <see cref="Begin"/>.</summary>
public abstract class GoodsTest : RowTest
{
    protected const string Wick = "Unit000001";
    protected const string Crock = "Unit000002";
    protected const string Skep = "Unit000004";
    protected const string Odds = "Item004010";
    protected const string MatHelmet = "Item001000";

    protected GoodsTest()
    {
        Log.ToConsole = false;
        TextMaker.Teach();
    }

    /// <summary>The messages that the screen got since <see cref="Begin"/>.</summary>
    protected List<string> Heard { get; private set; } = [];

    protected IEnumerable<string> Toasts => Logged.Where(static line => line.Contains("Toast: ")).Select(static line => line.Split("Toast: ")[1]);

    protected static User User => UserDataManager.User;

    protected static UserHero Heroes => UserDataManager.UserHero;

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected static long Now => APIManager.GetNowUnixTime();

    protected void Begin()
    {
        SampleGame.NewPlayer();
        UserDataManager.UserData.OnStart();
        Heard = UIStateManager.Instance.AddSubStateImmediately<Listener>()!.Heard;
    }

    protected static void Define(string key, params float[] numbers)
    {
        var row = TableAccess.GetTableDefineData(key)!;
        row.value.Clear();
        row.value.AddRange(numbers);
    }

    protected static void Pass(long seconds) => APIManager.ServerClock!.Adjust(Now + seconds);

    protected static void StandOn(FIELD_TYPE field) => (LiveField.Map ?? new SceneObject(nameof(MapManager)).Add<MapManager>()).CurrentField = field;

    protected static UserHeroData Own(string hero, int level = 0, int pieces = 0)
    {
        Heroes.SetHero(hero, level, pieces);
        return Heroes.FindHero(hero)!;
    }

    /// <summary>A revealed piece without options, in the bag.</summary>
    protected static EquipmentItemData Gear(string key, int level = 0, bool fromAbyss = false)
    {
        var gear = new EquipmentItemData(key, level, isPollution: fromAbyss);
        Bag.AddGear(gear);
        return gear;
    }

    /// <summary>An UpgradeStat row that counts for the party on every field; the cells given come first, and so win.</summary>
    protected static string[] Bonus(string key, params string[] cells) => [key, .. cells, "addStat=NONE", "addUpgrade=NONE", "upgradeTarget=2", "upgradeField=-1"];

    protected static TableUpgradeStatData Stat(string key) => TableAccess.GetTableUpgradeStatData(key)!;

    /// <summary>Makes a change in a save that the server refuses.</summary>
    protected static void Refused(Action apply, Action? undo = null)
    {
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Assert.False(Done(ServerSave.Run("TEST", null, apply, undo)));
        UserDataAPIManager.Instance.Rehearse();
    }

    protected static T Done<T>(Task<T> task)
    {
        Assert.True(Frame.Run(5, () => task.IsCompleted));
        return task.Result;
    }

    private sealed class Listener : BaseUISubState
    {
        public List<string> Heard { get; } = [];

        public override void OnEvent(EventMessage msg) => Heard.Add(msg.Msg);
    }
}
