/*
 * Offers a set of cheats as console commands, each typed by the name of its method. OnStart
 * registers them, so the console must exist by then, and a typed line comes back here with its
 * arguments as text. Nearly all of them first pass through Needs or one of its kin, which prints
 * the reason and stops the cheat if something it relies on is absent. Requests to a server and the
 * question before quitting run on after the command has returned.
 */
using Tovrin.Server;
using Console = Varnith.Console;

namespace Tovrin.Workshop;

/// <summary>The cheats. They change the game in memory, and its next save takes that along.</summary>
public sealed class CheatSystem : CheatBase
{
    /// <summary>What the logs say of goods that came from here.</summary>
    public const string Reason = "CHEAT";

    [ByCode] public GameServer? OwnServer { get; init; }

    private static HttpApiClient Server => APIManager.Instance.ApiClient;

    public static void GetPoint() => AskServer(static async () => Console.Log($"{(await Server.GetPointPubAsync())?.Count ?? 0} rewards wait"));

    /// <summary>Marks them as received, and grants nothing.</summary>
    public static void PutPoint() => AskServer(static async () =>
    {
        // An answer of null counts as no rewards, and the empty list is still sent.
        var waiting = await Server.GetPointPubAsync() ?? [];
        await Server.PutPointPubAsync(waiting.Select(static reward => reward.id));
        Console.Log($"{waiting.Count} rewards are marked as received");
    });

    /// <summary>Draws with the pity rule and without. It works on the player's real count of misses.</summary>
    public static void ABYSSTEST(string draws)
    {
        if (!NeedsSave()) return;
        var pool = Logic_PubAbyss.GetRandItemList();
        // FindIndex gives -1 if the pool lacks the reward. The check on the next line must come
        // before Hits, which uses the number as an index.
        var trial = new PityTrial(UserDataManager.UserAbyss.pubData, pool.ConvertAll(static row => row.drawWeight), pool.FindIndex(static row => row.rewardType == PityTrial.Reward));
        if (!Needs(trial.Wanted >= 0, $"The pool of this season has no {PityTrial.Reward}")) return;
        var count = ConvertNumber(draws);
        // Both runs share the player's count, which the first one leaves changed. Misses make the
        // weight grow only in the run with pity: after 53 of them the lot weighs (53 - 50) * 20 =
        // 60 more. Text that is no number means 0 draws.
        var result = $"천장 버전 : {trial.Hits(count, withPity: true)} / {count} / 기존 버전 : {trial.Hits(count, withPity: false)} / {count}";
        Log.Info(result);
        Console.Log(result);
    }

    public static void AddMilestone()
    {
        if (!NeedsSave()) return;
        // Replaces the whole dictionary, so earlier progress in it is dropped. Several rows can
        // share a requireType, and without Distinct ToDictionary would throw on the second.
        UserDataManager.UserQuest.fundDatas = TableAccess.GetTableMilestonFundDictionary()!.Values
            .Select(static row => row.requireType).Distinct().ToDictionary(static type => type, static _ => new MileFund(1));
    }

    public static void AddTovrinSquadTicket(string count)
    {
        // ConvertNumber turns unreadable text into 0, so that, zero and negative counts add
        // nothing and print nothing.
        if (NeedsSave() && ConvertNumber(count) is > 0 and var tickets) UserDataManager.UserInventory.AddInventoryItem(Logic_TovrinSquad.normalEnterCostItem, 0, tickets, "");
    }

    public static void AddADTicketPack3()
    {
        if (NeedsWorld() && Needs(UserDataManager.UserShop.FindStepUpData(Logic_ADTicketPack.ThreePackKey) is not null, "The three packs are not on offer"))
            UIStateManager.Send(EventMessageKeys.OpenPopADTicketPack3);
    }

    public static void OpenMilestone()
    {
        if (NeedsWorld()) UIStateManager.Send(EventMessageKeys.OpenShopPopup, UIShopPopupParam.CreateNewbieShop());
    }

    public static void ClearHistory()
    {
        Console.singleton?.Clear();
        // Set even when there is no console; empty text is read back as an empty history.
        Preferences.Set(Console.SaveKey_Cheat, "");
    }

    public static void AddPlayerRaceScore(string points)
    {
        // The points are added to the score, so a negative number lowers it and unreadable text
        // adds 0.
        if (NeedsSave() && Needs(Logic_LTVRace.rData?.IsMatched() == true, "No race is running")) Logic_LTVRace.rData!.players[0].score += ConvertNumber(points);
    }

    public static void OnCheatStart()
    {
        if (NeedsWorld() && Needs(new EventLTVRankData(0).Row is not null, "There is no race of category 0")) UserDataManager.UserEvent.OnCheatStart();
    }

    public static void Quit()
    {
        // The question would stand behind the panel.
        if (Console.singleton is { opening: true } console) console.ToggleUI();
        AskAndQuit().Forget();
    }

    /// <summary>The till takes no more than there is.</summary>
    public void FillPurse()
    {
        if (Needs(OwnServer is not null, "The game has no server of its own")) FillAsync(OwnServer!).Forget();
    }

    /// <summary>
    /// The console passes on all that follows the name and one space, so further spaces around the
    /// key are cut off here.
    /// </summary>
    public void AddItem(string key) => Object.GetOrAdd<AddItemEditor>().With(key.Trim()).AddItem();

    public void AddHero(string key, string level) => HeroEditor(key, level)?.AddHero();

    public void ChangeHero(string key, string level) => HeroEditor(key, level)?.ChangeHero();

    protected override void OnStart()
    {
        // AddCommand takes the name from the method, so renaming a method renames its command.
        // Console drops a command if no console stands yet.
        Array.ForEach<Action>([GetPoint, PutPoint, AddMilestone, AddADTicketPack3, OpenMilestone, ClearHistory, OnCheatStart, FillPurse, Quit], AddCommand);
        Array.ForEach<Action<string>>([ABYSSTEST, AddTovrinSquadTicket, AddPlayerRaceScore, AddItem], AddCommand);
        Array.ForEach<Action<string, string>>([AddHero, ChangeHero], AddCommand);
    }

    private static bool NeedsWorld() => Needs(WorldScene.IsRunning, "The world does not stand yet");

    private static void AskServer(Func<Task> request)
    {
        // The sign-in is checked before the request starts, as the request reads the client from
        // the same instance. Nobody awaits it: a failure stays in its task and does not reach the
        // catch in ExecuteCommand.
        if (Needs(APIManager.IsValid() && APIManager.Instance.IsSignedIn, "The game is not signed in")) request().Forget();
    }

    private static async Task FillAsync(GameServer server)
    {
        // Filled first, so that the sum printed afterwards already holds the new coins.
        await server.FillPursesAsync();
        Console.Log($"{await Purse.LookAsync()} buttons");
    }

    private static async Task AskAndQuit()
    {
        if (await UIStateManager.Instance.WaitOkCancelPopupCloseAsync("치트 종료 테스트", "치트로 게임 종료하시겠습니까?")) HostApplication.Quit();
    }

    /// <summary>
    /// Level 0 passes, while "-1" and "ten" are refused with a message. The null returned then
    /// makes AddHero and ChangeHero do nothing.
    /// </summary>
    private ChangeHeroEditor? HeroEditor(string key, string level) =>
        Needs(int.TryParse(level, out var number) && number >= 0, $"{level} is no level") ? Object.GetOrAdd<ChangeHeroEditor>().With(key, number) : null;
}
