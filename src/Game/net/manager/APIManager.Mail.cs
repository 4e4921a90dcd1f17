/*
 * Moves messages from the server into the inventory and posts coupons that the player can still
 * redeem. CheckMailAsync reads the mailbox, sorts the messages by time, and hands their ids to
 * SavePatchAsync together with one action that adds the mails and one that removes them again.
 * TakenMessageIds remembers what was added until a save succeeds, so that a mail read again after
 * an unanswered save isn't added twice. Coupons take a separate path, one request each.
 */
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Brings the server's mail into the mailbox, and redeems coupons for the player.</summary>
public sealed partial class APIManager
{
    /// <summary>False when it should be tried again soon.</summary>
    public async Task<bool> CheckMailAsync()
    {
        if (!IsInternetConnected(true)) return false;
        // A null Mail marks a message that is expired or already in the mailbox: its id still goes
        // to the server, but nothing is added here.
        var mails = new List<(string Id, MailData? Mail)>();
        long now;
        using (Busy())
        {
            if (await ReadMailboxAsync() is not { } player) return false;
            if (UserDataManager.User is { } user)
            {
                user.ggLogin = !string.IsNullOrEmpty(player.GoogleId);
                user.apLogin = !string.IsNullOrEmpty(player.AppleId);
            }
            now = GetNowUnixTime();
            var taken = UserDataManager.UserInventory.TakenMessageIds;
            foreach (var (id, message) in player.Messages)
            {
                var mail = message.Deserialize<MailData>(Wire.Options)!;
                // At time 1000, a mail sent at 900 that expired at 950 is listed with null; one
                // with SendTime 1100 isn't listed and waits for a later check.
                if (now >= mail.SendTime) mails.Add((id, mail.ExpireTime < now || taken.Contains(id) ? null : mail));
            }
        }
        if (mails.Count == 0) return true;

        var isTakenBack = false;
        var result = await UserDataAPIManager.Instance.SavePatchAsync(
            "MAIL_EXCHANGE", [.. mails.Select(mail => mail.Id)], true, null, () => TakeMails(mails), () =>
            {
                isTakenBack = true;
                var inventory = UserDataManager.UserInventory;
                inventory.MailDatas.RemoveAll(mail => mails.Any(taken => taken.Mail == mail));
                // Only ids that this call added are removed. An id with a null mail may stem from
                // an earlier unanswered save, and without it that mail would be added again.
                inventory.TakenMessageIds.RemoveAll(id => mails.Any(taken => taken.Id == id && taken.Mail is not null));
            });
        if (result == SavePatchResultType.Success) UserDataManager.UserInventory.TakenMessageIds.Clear();
        // Without an answer the mails stay here, since the server may have deleted them.
        if (result == SavePatchResultType.Success || (result == SavePatchResultType.ApiFail && !isTakenBack))
        {
            UIStateManager.Send(EventMessageKeys.UpdateMail);
            UserDataManager.Instance.OnSaveData(UserDataType.INVENTORY);
        }
        return true;
    }

    /// <summary>
    /// Gives null for a refusal, a missing or unreadable answer, and a player without an id; the
    /// caller then reports that it should try again.
    /// </summary>
    private async Task<PlayerRecord?> ReadMailboxAsync()
    {
        try
        {
            var player = await ApiClient.GetPlayerExcludePlayDataAsync();
            return string.IsNullOrEmpty(player?.UserId) ? null : player;
        }
        catch (Exception failure) when (failure is ClientErrorCodeException || IsNoAnswer(failure))
        {
            Log.Error($"The mail can't be read: {failure.Message}");
            return null;
        }
    }

    private static void TakeMails(List<(string Id, MailData? Mail)> mails)
    {
        var inventory = UserDataManager.UserInventory;
        foreach (var (id, mail) in mails)
        {
            if (mail is null) continue;
            // A mail that brings a product withdraws its offer.
            if (TableAccess.GetTableShopDictionary()?.Keys.FirstOrDefault(key => mail.Desc.Contains(key, StringComparison.Ordinal)) is { } product)
            {
                UserDataManager.UserShop?.RemoveProductData(product, true);
                // The key is found anywhere in the text, but only its bracketed form is cut out:
                // for a key "pack_1", "Thanks [pack_1]" becomes "Thanks ".
                mail.Desc = mail.Desc.Replace($"[{product}]", "", StringComparison.Ordinal);
                UIStateManager.Send(EventMessageKeys.Purchase_Package, product);
            }
            inventory.MailDatas.Add(mail);
            inventory.TakenMessageIds.Add(id);
        }
    }

    /// <summary>Posts every open coupon that the player hasn't had.</summary>
    private async Task PostCouponAsync(Dictionary<string, DateTime> received)
    {
        // The two are one gift: whoever had the first after this day has had both.
        if (received.TryGetValue("update_028", out var day) && day > new DateTime(2024, 4, 20)) received.TryAdd("update_029", DeviceTime.Now.LocalDateTime);
        using var busy = Busy();
        foreach (var coupon in hotfixCoupons ?? [])
        {
            if (UtilDunmere.IsEnableTime(GetNowUnixTime(), coupon.OpenTime, coupon.ExpireTime)) await PostAsync(coupon.CouponName);
        }
        // Copied first, since the loop waits for the server between coupons. Hotfix coupons are
        // skipped here because the loop above takes them from their own list.
        foreach (var coupon in TableAccess.GetTableCouponDictionary()?.Values.ToArray() ?? [])
        {
            // Read anew for each coupon, as earlier posts take time and one may expire meanwhile.
            var now = GetNowUnixTime();
            if (!coupon.IsHotfixCoupon() && coupon.IsOpened(now) && !coupon.IsExpired(now)) await PostAsync(coupon.cID);
        }

        async Task PostAsync(string? code)
        {
            if (string.IsNullOrEmpty(code) || received.ContainsKey(code)) return;
            try
            {
                await ApiClient.PostCouponAsync(code);
            }
            catch (Exception failure) when (failure is ClientErrorCodeException || IsNoAnswer(failure))
            {
                // One failed coupon doesn't keep the others from being posted.
                Log.Warning($"Coupon {code}: {failure.Message}");
            }
        }
    }
}
