/*
 * Turns a coupon code into a mail for the player, and hands out one lasting code per player and
 * mission. Redeem looks the code up through Find, which first reads the coupon file again if its
 * write time has changed, then checks the offer, notes the redemption and sends the mail, all
 * within the caller's write. The offers in memory are shared between calls and are touched only
 * under the lock.
 */
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>One line of the coupon file. Times are Unix seconds.</summary>
internal sealed record CouponOffer
{
    public required string Code { get; init; }

    public long Open { get; init; }

    /// <summary>
    /// The end is exclusive and the opening inclusive: with Open 100 and Expire 200 the coupon
    /// works from second 100 to 199.
    /// </summary>
    public long Expire { get; init; } = long.MaxValue;

    /// <summary>How many players can have it; 0 for all.</summary>
    public int Limit { get; init; }

    /// <summary>The only accounts that can have it; none named means all.</summary>
    public string[] For { get; init; } = [];

    /// <summary>
    /// Title, text and rewards are taken from it; Redeem sets the times of sending and expiry
    /// itself.
    /// </summary>
    public required MailMessage Mail { get; init; }

    /// <summary>How long the mail waits.</summary>
    public int MailDays { get; init; } = 30;
}

/// <summary>Coupons stand in a file that may change while the server runs; developers add others.</summary>
internal sealed class Coupons(Func<string> findFile, ILogger log)
{
    private readonly Lock _lock = new();
    /// <summary>
    /// Kept apart from the offers of the file, so that reading the file again doesn't drop them.
    /// </summary>
    private readonly Dictionary<string, CouponOffer> _added = [];
    private Dictionary<string, CouponOffer> _offers = [];
    private DateTime _read;

    public void Map(Api api)
    {
        api.Player("POST", "/api/coupon", async call =>
        {
            var code = call.Body<string>();
            return await call.Write(data => Redeem(data, call.Account, code, call.Now));
        });

        api.Player("GET", "/api/coupon", async call =>
        {
            var mission = call.Query("missionID");
            return await call.Write(data =>
            {
                // The insert does nothing if the player already has a code for this mission, so
                // the code is read back from the table and not taken from the new one.
                data.Run("INSERT OR IGNORE INTO missions (account, mission, code) VALUES (?1, ?2, ?3)", call.Account, mission, Secrets.New(9).ToUpperInvariant());
                return new Coupon { CouponCode = data.Text("SELECT code FROM missions WHERE account = ?1 AND mission = ?2", call.Account, mission) };
            });
        });
    }

    public void Add(CouponOffer offer)
    {
        lock (_lock)
        {
            _added[offer.Code] = offer;
        }
    }

    private Empty Redeem(Session data, string account, string code, long now)
    {
        var offer = Find(code) ?? throw new Refusal(ErrorCode.NOT_EXISTS_COUPON, "No such coupon.");
        if (now < offer.Open) throw new Refusal(ErrorCode.UNOPENED_COUPON, "The coupon isn't open yet.");
        if (now >= offer.Expire) throw new Refusal(ErrorCode.EXPIRED_COUPON, "The coupon has expired.");
        // This comes before the target and the limit, so a player who has had the coupon is told
        // so even when it is used up.
        if (data.Number("SELECT COUNT(*) FROM received WHERE account = ?1 AND coupon = ?2", account, code) > 0)
            throw new Refusal(ErrorCode.ALREADY_RECEIVED_COUPON, "The player has had it.");
        if (offer.For.Length > 0 && !offer.For.Contains(account))
            throw new Refusal(ErrorCode.INVALID_COUPON_TARGET, "The coupon is for somebody else.");
        // Counts the redemptions of all accounts. With a limit of 100, the hundredth player finds
        // 99 and passes; the next finds 100 and is refused.
        if (offer.Limit > 0 && data.Number("SELECT COUNT(*) FROM received WHERE coupon = ?1", code) >= offer.Limit)
            throw new Refusal(ErrorCode.COUPON_LIMITED, "The coupon is used up.");
        data.Run("INSERT INTO received (account, coupon, time) VALUES (?1, ?2, ?3)", account, code, now);
        // With the default of 30 days the mail expires 2,592,000 seconds after now. The L makes
        // the product a long, as an int would overflow above 24,855 days.
        Mails.Send(data, account, new MailMessage
        {
            Title = offer.Mail.Title,
            Desc = offer.Mail.Desc,
            RewardDatas = offer.Mail.RewardDatas,
            SendTime = now,
            ExpireTime = now + (offer.MailDays * 86400L),
        });
        return Empty.Instance;
    }

    private CouponOffer? Find(string code)
    {
        lock (_lock)
        {
            ReadIfChanged(findFile());
            // An added offer wins over one in the file with the same code. Codes must match
            // exactly, capitals included.
            return _added.GetValueOrDefault(code) ?? _offers.GetValueOrDefault(code);
        }
    }

    /// <summary>Games post coupons at every start: a slip in the file must not become an error that ends them.</summary>
    private void ReadIfChanged(string file)
    {
        var changed = File.GetLastWriteTimeUtc(file);
        if (changed == _read) return;
        // Noted before reading, so a broken or missing file is logged once and not tried again
        // until its write time changes.
        _read = changed;
        try
        {
            // The new dictionary is complete before it is assigned: one bad entry or a code that
            // stands twice throws, and the whole old set stays.
            _offers = (Wire.Read<CouponOffer[]>(File.ReadAllText(file)) ?? []).ToDictionary(offer => offer.Code);
        }
        catch (Exception error) when (error is JsonException or ArgumentException or IOException)
        {
            log.LogError("{File}: {Problem} The coupons stay as they were.", file, error.Message);
        }
    }
}
