/*
 * Holds a mail with its texts, rewards and times, and works out what to show and what to pay.
 * Title and Desc are more than text: words found in them decide whether they are looked up as a
 * text key, as the key of a table row, or shown as they stand. The tests run from the top and the
 * first match wins, so their order matters. Whoever calls GetReward has to check the time
 * beforehand, with CanOpen, because it only looks at Complete.
 */
using System.Globalization;

namespace Tovrin;

public enum MAIL_TYPE
{
    NONE,
    LUCK,
}

/// <summary>A mail in the player's mailbox. Times are Unix seconds.</summary>
public class MailData
{
    /// <summary>Listed in mails, but handed out elsewhere.</summary>
    private const string ShownOnly = ItemKeys.Coupon;

    public MailData()
    {
    }

    public MailData(string title, string desc, long send, long expire, bool complete, List<RewardData> rewards) =>
        (Title, Desc, SendTime, ExpireTime, Complete, RewardDatas) = (title, desc, send, expire, complete, rewards);

    /// <summary>A text's key, the key of the row that the mail is about, "LUCK", or plain text.</summary>
    public string Title { get; set; } = "";

    public string Desc { get; set; } = "";

    /// <summary>The rewards were taken.</summary>
    public bool Complete { get; set; }

    public List<RewardData> RewardDatas { get; set; } = [];

    [SavedTime(SavedTime.Fixed)] public long SendTime { get; set; }

    [SavedTime(SavedTime.Fixed)] public long ExpireTime { get; set; }

    public MAIL_TYPE GetMailType() => Title == nameof(MAIL_TYPE.LUCK) ? MAIL_TYPE.LUCK : MAIL_TYPE.NONE;

    public bool IsExpired(long curTime) => curTime >= ExpireTime;

    public bool IsRemovable(long curTime) => Complete || IsExpired(curTime);

    /// <summary>A mail can still be opened in the second in which it expires.</summary>
    public bool CanOpen(long curTime) => curTime <= ExpireTime;

    public void GetReward()
    {
        if (Complete) return;
        // Set before anything is paid, so that a mail can't pay twice, even if a reward fails
        // halfway.
        Complete = true;
        var place = WorldCamera.Main?.Object.Position ?? Vector2.Zero;
        foreach (var reward in RewardDatas.Where(reward => reward.RewardID != ShownOnly)) UtilDunmere.GetReward(reward, place, RSN_KEY.MAIL);
        // Here the title is itself the key of the season whose past ranking is opened. Forget lets
        // that run on without waiting for it.
        if (Title.Contains("AbyssSchedule") && TableAccess.GetTableAbyssScheduleData(Title) is { } season) UIAbyssRankPopupParam.OpenPast(season).Forget();
    }

    public string GetTitle()
    {
        if (Title.Contains("Localize")) return UtilDunmere.Localize(Title);
        // A key without a row gives an empty title, not the raw key.
        if (Title.Contains("MFP")) return TableAccess.GetTableMFPData(Title) is { } pass ? pass.GetTitleText() : "";
        if (Title.Contains("AbyssSchedule")) return UtilDunmere.Localize("LocalizeMailTitle000008");
        if (Title.Contains("MileFund")) return UtilDunmere.LocalizeFormat("LocalizeMailTitle000010", Logic_MilestoneFund.GetMilestoneName(Title));
        return Title;
    }

    public string GetDesc()
    {
        // Desc holds the rank and the name, as in "3,EventName01", and the text takes them the
        // other way round. This stands before the Localize test, which would take the whole string
        // as one key if the name held that word. Without a comma the pattern fails and the tests
        // below decide.
        if ((Title == EventRankRewardData.MailTitle || Desc.Contains("EventName") || Desc.Contains("Fishing")) && Desc.Split(',') is [var rank, var name, ..])
            return UtilDunmere.LocalizeFormat("LocalizeMailDesc000033", UtilDunmere.Localize(name), rank);
        if (Desc.Contains("Localize")) return UtilDunmere.Localize(Desc);
        if (Desc.Contains("MFP"))
        {
            var text = TableAccess.GetTableMFPData(Desc) is { } pass ? pass.GetDescriptionText() : "";
            // The day of sending is taken in UTC, but written in the player's own date format.
            var day = DateTimeOffset.FromUnixTimeSeconds(SendTime).UtcDateTime.ToString("d", CultureInfo.CurrentCulture);
            return $"{text}\n\n\n {UtilDunmere.AddColor(day, ColorSet.ItemNormalTextColor2)}";
        }
        // From here on the title decides the text, and for this one Desc is only the value put
        // into it.
        if (Title.Contains("AbyssSchedule")) return UtilDunmere.LocalizeFormat("LocalizeMailDesc000044", Desc);
        if (Title.Contains("MileFund")) return UtilDunmere.LocalizeFormat("LocalizeMailDesc000053", Logic_MilestoneFund.GetMilestoneName(Title));
        return Desc;
    }
}
