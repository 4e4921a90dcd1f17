using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Tovrin.Server;

namespace Tovrin.Tests.Shop;

/// <summary>A second process plays the whole game, pays at the till, and is killed before it has the goods, again and again.</summary>
public class TillKillTrial : GameTest
{
    private const string VictimFolder = "TOVRIN_PAY_UNTIL_KILLED";
    private const string Heap = "Shop010001";

    /// <summary>The first heap pays double.</summary>
    private const int Gleams = 310;

    private const int LongestWay = 250;

    /// <summary>For a start on a machine that is busy with much else.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    private static UserShop Shop => UserDataManager.UserShop;

    private static bool IsIdle => WorldScene.IsRunning && APIManager.Instance.IsSignedIn && IAPManager.Instance.Module.IsInitialized()
        && !IAPManager.Instance.IsPurchasing && Services.Store.OpenOrders.Count == 0;

    [Fact]
    public void Killed_between_pay_and_the_goods_each_paid_order_arrives_once()
    {
        var folder = Directory.CreateTempSubdirectory("tovrin-till-").FullName;
        var dice = Trials.Dice();
        for (var (left, paid) = (Trials.Rounds(3, 30), 0); left >= 0; left--)
        {
            var program = Path.Combine(AppContext.BaseDirectory, typeof(TillKillTrial).Assembly.GetName().Name!);
            using var victim = Process.Start(new ProcessStartInfo(program) { RedirectStandardOutput = true, Environment = { [VictimFolder] = folder } })!;
            try
            {
                Assert.Equal($"{paid} heaps, {(paid == 0 ? 0 : paid + 1) * Gleams} gleams", Hear(victim));
                Assert.Equal("Pay", Hear(victim));
                Thread.Sleep(dice.Next(LongestWay));
            }
            finally
            {
                victim.Kill();
                victim.WaitForExit();
            }
            (paid, var isUnderWay) = Paid(folder);
            TestContext.Current.TestOutputHelper?.WriteLine($"{paid} paid{(isUnderWay ? ", the last has not arrived" : "")}");
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The test program is its own victim: started with the folder's name, it never reaches its tests.</summary>
    [ModuleInitializer]
    internal static void PayUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(VictimFolder) is not { } folder) return;
        // Its work must not come back to this module, which other threads can't enter yet.
        var server = GameServer.StartAsync(Path.Combine(folder, "server"), TimeProvider.System, hasNeighbours: false).GetAwaiter().GetResult();
        Log.ToConsole = false;
        DataFolder.Path = Path.Combine(folder, "home");
        SystemLanguages.OfDevice = SystemLanguage.English;
        WorldScene.Prepare();
        Preferences.Set(UserDataManager.TERMS, true);
        (ServerAddresses.Game, ServerAddresses.IsOwn) = (server.Address, true);
        WorldScene.Start();
        Frame.Run(60, static () => UserDataManager.IsLoaded);
        if (UserDataManager.User.IsPrologue()) UserDataManager.Instance.ClearPrologue();
        Frame.Run(60, static () => WorldScene.IsRunning);
        if (!APIManager.Instance.IsSignedIn) APIManager.Instance.LoginAsync().Forget();
        foreach (var lesson in UserDataManager.UserTutorial.TutorialDatas) lesson.complete = true;

        if (!Frame.Run(300, static () => IsIdle)) Console.WriteLine("An order never arrives");
        // On another thread: the answer to a write that has to wait for its turn would come back to this one, which waits here.
        Task.Run(server.FillPursesAsync).Wait();
        Console.WriteLine($"{Shop.PurchaseDatas.GetValueOrDefault(Heap)} heaps, {Shop.accAmount} gleams");
        Shop.GetProductData(Heap)!.Purchase(null);
        if (!Frame.Run(60, static () => Till is not null)) Console.WriteLine("The till doesn't ask");
        Till!.OnClickPay();
        Console.WriteLine("Pay");
        // Should nobody come to kill it, it ends by itself.
        Frame.Run(600);
        Environment.Exit(1);
    }

    private static string? Hear(Process victim)
    {
        var line = victim.StandardOutput.ReadLineAsync();
        Assert.True(line.Wait(Patience), "The second process hangs");
        return line.Result;
    }

    private static UITillPopupView? Till => (UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UITillPopupState)) as UITillPopupState)?.View;

    private static (int Orders, bool IsUnderWay) Paid(string folder)
    {
        using var data = new SqliteConnection($"Data Source={Path.Combine(folder, "server", "server.db")};Pooling=False");
        data.Open();
        using var count = data.CreateCommand();
        count.CommandText = "SELECT count(*), total(buyer IS NULL) > 0 FROM orders JOIN receipts USING (token)";
        using var row = count.ExecuteReader();
        row.Read();
        return (row.GetInt32(0), row.GetBoolean(1));
    }
}
