using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A monthly pass: one letter with gifts each day.</summary>
public partial class MFPData
{
    private const long Day = 86400;
    private const int MailDays = 7;

    [JsonPropertyName("K")] public string key { get; set; } = "";

    /// <summary>The start of the last day that it covers.</summary>
    [JsonPropertyName("ET"), SavedTime(SavedTime.Wait)] public long expirationTime { get; set; }

    /// <summary>When the last letter came.</summary>
    [JsonPropertyName("ST"), SavedTime(SavedTime.Past)] public long stempTime { get; set; }

    /// <summary>The days that it covers after today; below 0 once it is over.</summary>
    [JsonIgnore] public long DaysLeft => (expirationTime / Day) - Today;

    private static long Today => APIManager.GetNowUnixTime() / Day;

    public static TableMFPData? RowOf(string shopKey) => TableAccess.GetTableMFPDictionary()?.Find(row => row.shopKey == shopKey);

    public bool HasReceivedReward() => stempTime / Day >= Today;

    public bool CheckExpiration() => DaysLeft < 0;

    /// <summary>The new days follow those that it covers already; a pass that doesn't run begins today.</summary>
    public void OnExtendTime()
    {
        var (before, covered) = (expirationTime, Math.Max(expirationTime / Day, HasReceivedReward() ? Today : Today - 1));
        expirationTime = (covered + UtilDunmere.DefineInt("Define_MONTHLY_RATE_DAYS")) * Day;
        SaveJournal.Note(this, expirationTime - before, back => expirationTime += back);
    }

    /// <summary>Today's letter. It is paid for, so no refusal takes it back: if its own save fails, the next one carries it.</summary>
    public void GetReward()
    {
        if (HasReceivedReward() || CheckExpiration() || RowOf(key) is not { } row) return;
        var (before, mailbox) = (stempTime, UserDataManager.UserInventory.MailDatas);
        stempTime = APIManager.GetNowUnixTime();
        var mail = CreateMailData(row);
        mailbox.Add(mail);
        // Only with the purchase that brought it.
        SaveJournal.Note(mail, 1, _ =>
        {
            stempTime = before;
            mailbox.Remove(mail);
        });
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        ServerSave.Upload("MFP_RECEIVE").Forget();
        UIStateManager.Send(EventMessageKeys.UpdateMail);
    }

    public MailData CreateMailData(TableMFPData row) => new(
        row.Key, row.Key, stempTime, stempTime + (MailDays * Day), false,
        [.. RewardData.FromLists(row.productKeys, row.countList).Where(static reward => TableAccess.GetTableItemData(reward.RewardID) is not null)]);
}
