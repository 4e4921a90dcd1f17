namespace Tovrin.Tests;

/// <summary>The sample player in the season events, with a clock that can be set.</summary>
public abstract class EventTest : PlayTest
{
    protected const long Day = 86400;

    protected static UserEvent Events => UserDataManager.UserEvent;

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected static UserDataAPIManager Saves => UserDataAPIManager.Instance;

    protected static long Now
    {
        get => APIManager.GetNowUnixTime();
        set => APIManager.ServerClock!.Adjust(value);
    }

    protected static IEnumerable<TableEventInfoData> Calendar => TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary());

    protected static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    protected IEnumerable<string> Toasts => Logged.Where(static line => line.Contains("Toast: ")).Select(static line => line.Split("Toast: ")[1]);

    protected int TimesToasted(string key) => Toasts.Count(text => text == UtilDunmere.Localize(key));

    /// <summary>He stands in his town, takes part in an event of this kind, and nothing is open.</summary>
    protected EventData StartIn(Func<TableEventInfoData, bool> kind, Action? prepare = null)
    {
        EventData? record = null;
        StartSample(() =>
        {
            SampleGame.Load();
            EventSamples.TravelTo(kind);
            EventSamples.Settle();
            record = EventSamples.Join(kind);
            prepare?.Invoke();
        });
        Calm();
        return record!;
    }

    /// <summary>The first look at the calendar begins a new day, and that closes popups.</summary>
    protected void Calm()
    {
        Play(15);
        var player = MachinePlayer.TakeOver("a free screen", static () => MachinePlayer.IsFree, 60, followsQuests: false);
        Until(() => player.IsDone, "nothing is open");
        Hand = Hand.Take();
    }

    protected static SceneObject? ButtonOf(EventData record) => UIPackage.Current?.FindSeasonEventBtn(record.eventKey!)?.Object;

    protected void Open(EventData record)
    {
        Click(ButtonOf(record)!);
        Play(1);
    }
}
