/*
 * Plays random rounds against a faulty server and keeps its own books of what the player should
 * have. Each round picks some faults and one operation, then compares maps, diamonds, gold and
 * mail with the counters. A purchase that was taken back leaves its request in _straggler, which a
 * later round may deliver. At the end the faults stop, and the game and the server's copy have to
 * be equal.
 */
using System.Text.Json;
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

/// <summary>A player buys, plays, gets mail and loses power, while the line to the server does its worst.</summary>
public class StormTrial : OnlineTest
{
    private const int Price = 7;
    /// <summary>
    /// Large enough never to run dry: three purchases of 7 in each of 10,000 rounds would take
    /// 210,000.
    /// </summary>
    private const int Purse = 1_000_000;

    /// <summary>
    /// A line cut before the work and one cut after it look the same to the game, but only in the
    /// second case has the server's copy changed. Most entries hit PATCH, which carries the saves.
    /// </summary>
    private static readonly Fault[] Mishaps =
    [
        new() { Method = "PATCH", Cut = true },
        new() { Method = "PATCH", Cut = true, AfterWork = true },
        new() { Method = "PATCH", Cut = true, AfterWork = true, Twice = true },
        new() { Method = "PATCH", Twice = true },
        new() { Method = "PATCH", Status = 503 },
        new() { Method = "PATCH", Status = 503, AfterWork = true },
        new() { Method = "PATCH", Body = "{\"Signa", AfterWork = true },
        new() { Method = "PATCH", Code = ErrorCode.GAME_ERROR },
        new() { Method = "PATCH", Code = ErrorCode.PLAYDATA_DIFF_MISMATCH },
        new() { Method = "PUT", Cut = true },
        new() { Method = "PUT", Cut = true, AfterWork = true },
        new() { Method = "GET", Status = 503 },
    ];

    private readonly Random _dice = Trials.Dice();
    private readonly List<string> _mails = [];
    private int _bought;
    private int _gathered;

    /// <summary>A save that was taken back, and whose request may yet reach the server.</summary>
    private PutPlayDataRequest? _straggler;

    private static int Maps => User.GetResource(RESOURCE_TYPE.MAP);

    /// <summary>
    /// Mail that the game sends by itself is left out, so the list can be compared with _mails.
    /// </summary>
    private static IEnumerable<string> Mailbox =>
        UserDataManager.UserInventory.MailDatas.Select(mail => mail.Title).Where(title => title.StartsWith("storm", StringComparison.Ordinal));

    [Fact]
    public void Nothing_doubles_or_vanishes_and_both_sides_end_with_the_same_game()
    {
        Login();
        Assert.True(Wait(ServerSave.Run("PURSE", null, () => User.AddResource(RESOURCE_TYPE.DIA, Purse, ""))));
        for (var round = Trials.Rounds(250, 10_000); round > 0; round--)
        {
            // Faults that were not used up must not pile up. Each draw then adds one with a chance
            // of 2 in 5, so 60 % of the rounds have none and 24 % exactly one.
            Server.Faults.Clear();
            Logged.Clear();
            while (_dice.Next(5) < 2) Fail(Mishaps[_dice.Next(Mishaps.Length)] with { Path = "/api/player" });
            // Out of 20, buying gets 9, gathering 3, the straggler and the mail 2 each, losing
            // power and the automatic save 1 each, and idle frames the last 2.
            Action operation = _dice.Next(20) switch
            {
                < 9 => Buy,
                < 12 => Gather,
                < 14 => DeliverStraggler,
                < 16 => GetMail,
                < 17 => LosePower,
                < 18 => () => Wait(Saves.TryAutoSaveServerDataAsync()),
                _ => () => Frame.Run(_dice.Next(4), () => false),
            };
            operation();
            Assert.Distinct(Mailbox);
            // Checked after each round, so a failure points to the operation that caused it. Every
            // map must have cost exactly one price.
            Assert.Equal((_bought, Purse - (_bought * Price), _gathered), (Maps, User.GetResource(RESOURCE_TYPE.DIA), User.GetResource(RESOURCE_TYPE.GOLD)));
        }

        Server.Faults.Clear();
        for (var calm = 0; calm < 2; calm++) Wait(Api.CheckMailAsync());
        // This result is ignored: a straggler may have changed the copy, and then the first save
        // fails and only the next one goes through.
        Wait(SaveAsync());
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));
        var there = Wait(Api.ApiClient.GetPlayerAsync())!;
        Assert.True(JsonElement.DeepEquals(UserDataManager.Instance.ToJObject(), there.PlayData!.Value));
        Assert.Empty(there.Messages);
        Assert.Equal(_mails.Order(), Mailbox.Order());
    }

    private void Buy()
    {
        var purchases = Enumerable.Range(0, _dice.Next(1, 4)).Select(_ => BuyAsync()).ToArray();
        // One to three purchases run at once, and only those that report success are counted.
        _bought += Wait(Task.WhenAll(purchases)).Count(stands => stands);
        Steps(2);
    }

    private Task<bool> BuyAsync()
    {
        string? before = null;
        return ServerSave.Run("BUY", () => User.CheckResource(RESOURCE_TYPE.DIA, Price), Apply, Undo, showLoading: false);

        void Apply()
        {
            // Noted when the purchase is applied and not when it is asked for, since another
            // purchase may have changed the signature in the meantime.
            before = Saves.LastSignature;
            User.UseResource(RESOURCE_TYPE.DIA, Price, "");
            User.AddResource(RESOURCE_TYPE.MAP, 1, "");
        }

        // Pays nothing back, but only keeps the request as it was sent. Giving the diamonds back
        // is up to ServerSave.Run, and the check after each round would show if it didn't.
        void Undo() => _straggler = new PutPlayDataRequest
        {
            DataVersion = UserDataManager.DATA_VERSION,
            BeforeSignature = before,
            PlayData = UserDataManager.Instance.ToJObject(),
        };
    }

    private void Gather()
    {
        _gathered += User.AddResource(RESOURCE_TYPE.GOLD, _dice.Next(1, 9), "");
        // Saved at once, because a power loss may follow and _gathered is not lowered for it.
        UserDataManager.Instance.OnSaveData(UserDataType.USER);
    }

    private void DeliverStraggler()
    {
        if (_straggler is null) return;
        var request = Api.ApiClient.PutPlayer2Async(_straggler);
        // Waits for the end without asking for the result, which would throw if the server refused
        // the request.
        Until(() => request.IsCompleted);
        _ = request.Exception; // refused, if another save has come between
        _straggler = null;
    }

    private void GetMail()
    {
        // New mail comes one time in four; otherwise only what is still waiting is fetched. The
        // running number keeps the titles distinct, so a doubled mail can be seen.
        if (_dice.Next(4) == 0)
        {
            _mails.Add($"storm {_mails.Count}");
            Dev<string>("mail", new { UserId = Api.UserID, Mail = new MailMessage { Title = _mails[^1], ExpireTime = int.MaxValue } });
        }
        Wait(Api.CheckMailAsync());
        Steps(2);
    }

    private void LosePower()
    {
        // The login has to get through, or there would be no game to compare.
        Server.Faults.Clear();
        Time.Now = DateTimeOffset.FromUnixTimeSeconds(APIManager.GetNowUnixTime() + _dice.Next(3));
        StartGame("home");
        Login();

        // A purchase that was taken back here may have reached the server after all: then it counts, and is paid.
        Assert.InRange(Maps, _bought, _bought + 1);
        // The counter follows the server's word. With 3 counted and 4 maps found, the check after
        // the round expects 28 diamonds to be spent.
        _bought = Maps;
    }
}
