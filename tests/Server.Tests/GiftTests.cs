/*
 * Checks that whatever a player is given arrives once, only for him, and isn't lost when a save
 * fails. Coupons and receipts are tried over HTTP, first in ways that must be refused, so that the
 * success after them shows that a refusal used nothing up. Mail and receipts are used up together
 * with the save that takes them in, and a stale signature leaves both in place. The purse of
 * buttons is tested twice: through the server, with its clock shifted, and directly on a Database
 * with a time that the test counts itself. Partners and points follow the same pattern with two
 * guests or two grants.
 */
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

/// <summary>What reaches a player through the server: coupons, mail, points, bought goods, partners.</summary>
public class GiftTests : ServerTestBase
{
    /// <summary>It costs five buttons.</summary>
    private const string Heap = "shop_010001";

    [Fact]
    public async Task A_coupon_sends_its_mail_once_to_those_who_may_have_it()
    {
        using var guest = await Guest.SignInAsync(Server);
        using var other = await Guest.SignInAsync(Server);
        // The coupons are open or closed by this second: LATER opens one second on, and GONE ends
        // right now, which already counts as over.
        var now = Time.Now.ToUnixTimeSeconds();
        var mail = new MailMessage { Title = "Socks", Desc = "For the road.", RewardDatas = [new MailReward { RewardType = 1, RewardID = "Item000001", RewardAmount = 2 }] };
        // Written while the server runs; the codes have to work without a restart.
        await File.WriteAllTextAsync(Path.Combine(Folder, "coupons.json"), Wire.Write(new object[]
        {
            new { Code = "WARM", Open = now, Expire = now + 100, Limit = 1, Mail = mail },
            new { Code = "LATER", Open = now + 1, Mail = mail },
            new { Code = "GONE", Expire = now, Mail = mail },
            new { Code = "YOURS", For = new[] { other.Tokens.UserId }, Mail = mail },
        }));
        foreach (var (code, answer) in new[]
        {
            ("NONE", ErrorCode.NOT_EXISTS_COUPON), ("LATER", ErrorCode.UNOPENED_COUPON), ("GONE", ErrorCode.EXPIRED_COUPON),
            ("YOURS", ErrorCode.INVALID_COUPON_TARGET), ("WARM", ErrorCode.NONE), ("WARM", ErrorCode.ALREADY_RECEIVED_COUPON),
        })
        {
            // The code stands on both sides so that a failure names the coupon it came from.
            Assert.Equal((code, answer), (code, await guest.CodeAsync("POST", "/api/coupon", code)));
        }
        // The limit of one was used up by the other guest. He who has the coupon is told so, while
        // a newcomer hears of the limit. The capital letter in the path must make no difference.
        Assert.Equal(ErrorCode.COUPON_LIMITED, await other.CodeAsync("POST", "/api/Coupon", "WARM"));

        var player = await guest.PlayerAsync();
        Assert.Equal(["WARM"], player.ReceivedCoupons.Keys);
        var (id, message) = Assert.Single(player.Messages);
        Assert.Equal("Socks", (string?)message["Title"]);

        // The mail leaves the server with the save that takes it in, and only then.
        var take = Guest.Patch("stale", JsonDocument.Parse("{}").RootElement, """{"mail":1}""", id);
        // The save is refused for its signature, so the mail it names must still be there
        // afterwards.
        Assert.Equal(ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, await guest.CodeAsync("PATCH", "/api/player", take));
        Assert.Single((await guest.PlayerAsync()).Messages);
        // No signature is right for a player who has never saved.
        take.BeforeSignature = null;
        Assert.Equal(ErrorCode.NONE, await guest.CodeAsync("PATCH", "/api/player", take));
        Assert.Empty((await guest.PlayerAsync()).Messages);
    }

    [Fact]
    public async Task A_slip_in_the_coupon_file_leaves_the_coupons_as_they_were()
    {
        var file = Path.Combine(Folder, "coupons.json");
        using var first = await Guest.SignInAsync(Server);
        using var second = await Guest.SignInAsync(Server);
        await File.WriteAllTextAsync(file, """[{"Code":"SOUP","Mail":{}}]""");
        Assert.Equal(ErrorCode.NONE, await first.CodeAsync("POST", "/api/coupon", "SOUP"));

        await File.WriteAllTextAsync(file, """[{"Code":"SOUP",""");
        // Gives the broken file a clearly later time than the good one, even if both were written
        // within the same tick of the file system.
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddMinutes(1));
        // The coupon has no limit, so a second player can use it as long as the server has kept
        // the former list.
        Assert.Equal(ErrorCode.NONE, await second.CodeAsync("POST", "/api/coupon", "SOUP"));
    }

    [Fact]
    public async Task A_receipt_buys_once_and_only_together_with_the_game()
    {
        using var guest = await Guest.SignInAsync(Server);
        var token = await guest.CallAsync<string>("POST", "/dev/receipt", new { Store = "google", ProductId = "shop_1" });
        var receipt = new GoogleInAppPurchaseReceipt { ProductId = "shop_1", PurchaseToken = token };
        // A receipt counts only in the store that it was made for.
        Assert.Equal(ErrorCode.IAP_VERIFY_ERROR, await guest.CodeAsync("POST", "/api/iap/onestore/check", receipt));
        // The check looks at the receipt without using it up, or the purchase below would come too
        // late.
        Assert.Equal(ErrorCode.NONE, await guest.CodeAsync("POST", "/api/iap/google/check", receipt));

        var patch = Guest.Patch(null, JsonDocument.Parse("{}").RootElement, """{"gleams":100}""");
        var buy = new GoogleInAppPurchasePatchRequest { BeforeSignature = "stale", DiffPatchEvent = patch.PatchEvents[0], Receipt = receipt };
        // The save fails, and the receipt must stay good with it; otherwise the player would have
        // paid for nothing.
        Assert.Equal(ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, await guest.CodeAsync("PATCH", "/api/iap/google", buy));
        buy.BeforeSignature = null;
        // Now the game is saved and the receipt is used up in one request. The second try with it
        // must leave the save alone, as the comparison at the end shows.
        var signature = (await guest.CallAsync<SavePlayDataResponse>("PATCH", "/api/iap/google", buy)).Signature;
        Assert.Equal(ErrorCode.IAP_ALREADY_CONSUMED_RECEIPT, await guest.CodeAsync("PATCH", "/api/iap/google", buy));
        var player = await guest.PlayerAsync();
        Assert.Equal((signature, """{"gleams":100}"""), (player.Signature, player.PlayData.ToString()));
    }

    [Fact]
    public async Task A_receipt_of_the_till_serves_only_its_account_and_its_product()
    {
        using var buyer = await Guest.SignInAsync(Server);
        using var other = await Guest.SignInAsync(Server);
        var token = await buyer.CallAsync<string>("POST", "/api/iap/till", new TillOrder("google", Heap));
        var change = Guest.Patch(null, JsonDocument.Parse("{}").RootElement, """{"socks":2}""").PatchEvents[0];
        // Asks for the check first and the purchase second, and both must give the same code. The
        // order matters for NONE: the purchase uses the receipt up, and a check after it would
        // answer differently.
        async Task Answers(ErrorCode code, Guest guest, string product)
        {
            var receipt = new GoogleInAppPurchaseReceipt { ProductId = product, PurchaseToken = token };
            Assert.Equal(code, await guest.CodeAsync("POST", "/api/iap/google/check", receipt));
            Assert.Equal(code, await guest.CodeAsync("PATCH", "/api/iap/google", new GoogleInAppPurchasePatchRequest { DiffPatchEvent = change, Receipt = receipt }));
        }

        // Without products it expects an empty list.
        async Task Lists(Guest guest, params string[] products) =>
            Assert.Equal(products, (await guest.CallAsync<TillReceipt[]>("GET", "/api/iap/till")).Select(receipt => receipt.ProductId));

        await Answers(ErrorCode.IAP_VERIFY_ERROR, buyer, "boots");
        await Answers(ErrorCode.IAP_VERIFY_ERROR, other, Heap);
        // The two refusals have used nothing up: the receipt still waits for its buyer, and only
        // he sees it.
        await Lists(buyer, Heap);
        await Lists(other);
        await Answers(ErrorCode.NONE, buyer, Heap);
        await Lists(buyer);
        await Answers(ErrorCode.IAP_ALREADY_CONSUMED_RECEIPT, buyer, Heap);
        // Even when it is used up, the receipt tells a stranger only that it isn't his.
        await Answers(ErrorCode.IAP_VERIFY_ERROR, other, Heap);
    }

    [Fact]
    public async Task A_purse_pays_each_order_once_and_grows_by_the_day()
    {
        using var guest = await Guest.SignInAsync(Server);
        async Task<int> Held() => (await guest.CallAsync<TillPurse>("GET", "/api/iap/purse")).Held;
        async Task<string> Pay(string product, string? id) => await guest.CallAsync<string>("POST", "/api/iap/till", new TillOrder("google", product, id));

        Assert.Equal(10, await Held());
        // The id makes an order safe to repeat: a second request with "first" returns the same
        // token, and the purse still holds 10 - 5 = 5.
        var token = await Pay(Heap, "first");
        Assert.Equal((token, 5), (await Pay(Heap, "first"), await Held()));
        Assert.NotEqual(token, await Pay(Heap, "second"));
        // The second order has emptied the purse, so the third can't be paid, and an unknown
        // product fails for a reason of its own. Neither leaves a receipt, hence the two counted
        // below.
        Assert.Equal(ErrorCode.PURCHASE_ERRORS, await guest.CodeAsync("POST", "/api/iap/till", new TillOrder("google", Heap, "third")));
        Assert.Equal(ErrorCode.NOT_FOUND, await guest.CodeAsync("POST", "/api/iap/till", new TillOrder("google", "socks", "fourth")));
        Assert.Equal(2, (await guest.CallAsync<TillReceipt[]>("GET", "/api/iap/till")).Length);
        // The shifts add up, one button for each day: 0, then 4, then 4 + 200 = 204, cut to the
        // 100 that a purse can hold. This guest never saves a game, and isn't held to the two
        // weeks of the visits below.
        foreach (var (days, held) in new[] { (0, 0), (4, 4), (200, 100) })
        {
            Server.Clock.Shift(days * 86400L);
            Assert.Equal(held, await Held());
        }
        await Pay(Heap, "fifth");
        Assert.Equal(95, await Held());
    }

    /// <summary>Each step is the days until his next start, what he then pays, and what is left.</summary>
    public static TheoryData<string, (int Days, int Paid, int Held)[]> Visits => new()
    {
        { "who plays every day and looks after a month", [.. Enumerable.Repeat((1, 0, -1), 30), (0, 0, 40)] },
        { "away for a while", [(14, 0, 24), (15, 0, 38), (365, 0, 52), (1, 0, 53)] },
        { "a wrong date for some days", [(5, 0, 15), (365, 0, 29), (3, 0, 32), (-365, 0, 18), (1, 0, 19)] },
        { "a wrong date with a full purse", [.. Enumerable.Repeat((10, 0, -1), 20), (40, 0, 100), (-40, 0, 100), (0, 60, 40)] },
        { "to and fro", [(365, 20, 4), (-365, 0, 0), (365, 0, 4), (-365, 0, 0), (365, 0, 4), (-365, 0, 0), (10, 0, 0), (1, 0, 1)] },
    };

    /// <summary>
    /// "To and fro" worked out: 10 + 14 - 20 = 4. Turning the clock back takes the 14 away again,
    /// which makes -10 and shows as 0. Forward once more gives -10 + 14 = 4, so nothing is won.
    /// After the last return, ten days only make up for what is missing, and the day after brings
    /// the first button. With a full purse the 40 days add nothing, so going back takes nothing
    /// either.
    /// </summary>
    [Theory]
    [MemberData(nameof(Visits))]
    public async Task An_absence_brings_two_weeks_buttons_at_most_and_turning_the_clock_brings_none(string player, (int Days, int Paid, int Held)[] visits)
    {
        using var database = new Database(Path.Combine(Folder, "purses.db"));
        var now = Time.Now.ToUnixTimeSeconds();
        // Sets up what a first sign-in and save would leave: an account, then a save with the same
        // time. The first look at a purse finds 10.
        Assert.Equal(10, await database.WriteAsync(data =>
        {
            data.Run("INSERT INTO accounts (id, created) VALUES (?1, ?2)", player, now);
            Saves.Add(data, player, 65, now, null, []);
            return Purses.Look(data, player, now);
        }));
        foreach (var (days, paid, held) in visits)
        {
            now += days * 86400;
            // He may look before his game has saved, or afterwards.
            var (before, after) = await database.WriteAsync(data =>
            {
                // He pays before anybody looks, so the expected number is what is left after the
                // price.
                if (paid > 0) Purses.Take(data, player, paid, now);
                // A negative number means that he doesn't look on this visit and nothing is
                // compared. That way 30 days with saves but no look must still add up to 10 + 30 =
                // 40.
                var before = held < 0 ? held : Purses.Look(data, player, now);
                Saves.Add(data, player, 65, now, null, []);
                return (before, held < 0 ? held : Purses.Look(data, player, now));
            });
            // The save in between must not change what the purse shows.
            Assert.Equal((held, held), (before, after));
        }
    }

    [Fact]
    public async Task Partners_enter_both_squads()
    {
        using var one = await Guest.SignInAsync(Server);
        using var two = await Guest.SignInAsync(Server);
        // The key of the first guest is what others enter to become his partner.
        var key = (await one.CallAsync<PartnerEventInfo>("GET", "/api/partnerevent/default/9")).uKey;
        string Invite(string? who) => $"/api/partnerevent/setpartner/default/9?partnerUKey={who}&maxCount=3";

        // One's own key is refused as invalid, while a key that nobody has isn't found.
        Assert.Equal(ErrorCode.INVALID_UKEY, await one.CodeAsync("PUT", Invite(key)));
        Assert.Equal(ErrorCode.NOT_FOUND, await two.CodeAsync("PUT", Invite("XX")));
        Assert.Equal(one.Tokens.UserId, (await two.CallAsync<PartnerEventInfo>("PUT", Invite(key))).partners!.Single().userId);
        Assert.Equal(ErrorCode.ALREADY_PARTNER, await two.CodeAsync("PUT", Invite(key)));
        // The second guest sends the score for his partner, and the first finds it in his own
        // list, so the two squads are linked both ways.
        await two.CallAsync<PartnerEventInfo>("PUT", $"/api/partnerevent/score/default/9?partnerUserId={one.Tokens.UserId}&score=12");
        Assert.Equal(12, (await one.CallAsync<PartnerEventInfo>("GET", "/api/partnerevent/default/9")).partners!.Single().partnerScore);

        // With the second guest these two make three partners, the maxCount in the request, so the
        // next one finds the squad full.
        await one.CallAsync<PartnerEventInfo>("PUT", Invite("Thimble"));
        await one.CallAsync<PartnerEventInfo>("PUT", Invite("Trivet"));
        Assert.Equal(ErrorCode.FULL, await one.CodeAsync("PUT", Invite("Ladle")));
    }

    [Fact]
    public async Task Points_wait_until_they_are_taken()
    {
        using var guest = await Guest.SignInAsync(Server);
        foreach (var amount in new[] { 10, 20 })
        {
            await guest.SendAsync("POST", "/dev/points", new { guest.Tokens.UserId, Offer = "Survey", Amount = amount });
        }
        var open = await guest.CallAsync<PointPubRequest[]>("GET", "/api/PointPub/getlist");
        // Grants come in the order in which they were given; the lines below rely on it when they
        // take the first.
        Assert.Equal([10, 20], open.Select(grant => grant.u_pnt));
        // An id that isn't on the list, here 999, must not keep the other from being taken. Only
        // the grant that was named goes, and the second one waits on.
        await guest.CallAsync<Empty>("PUT", $"/api/PointPub/recv?ids={open[0].id}&ids=999");
        Assert.Equal(open[1].id, (await guest.CallAsync<PointPubRequest[]>("GET", "/api/PointPub/getlist")).Single().id);
    }
}
