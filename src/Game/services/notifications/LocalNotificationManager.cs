/*
 * Keeps the reminder of the pub's reset in step with the player's option and the shop's reset
 * time. Initialize clears all notes, registers the channel and waits for the answer about
 * permission before it schedules. PubNotification cancels the earlier note before it adds the new
 * one, and PushID holds the number by which CancelNotification finds it again.
 */
namespace Tovrin;

/// <summary>Reminds the player of the pub's next reset, if wanted.</summary>
public sealed class LocalNotificationManager : Singleton<LocalNotificationManager>
{
    private static readonly NotificationChannel Pub = new("PUB_CHANNEL", "Pub", "Pub Reset Push");

    private readonly Dictionary<LocalNotificationType, int> PushID = [];

    /// <summary>At each start, since a desktop's notes end with the program.</summary>
    public async Task Initialize()
    {
        Services.Notifications.CancelAll();
        Services.Notifications.Register(Pub);
        await Services.Notifications.AskPermissionAsync();
        Log.Info("@@@@@ Notification Request Complete");
        PubNotification();
    }

    public void PubNotification()
    {
        if (UserDataManager.UserOption?.IsPush(LocalNotificationType.PUB) != true || UserDataManager.UserShop is not { } shop) return;
        // A ResetTime of 1000 and a table value of 600, read at time 1500, give a delay of 100; a
        // missing table row counts as 0.
        var reset = shop.ResetTime + (TableAccess.GetTableDefineData("Define_PUB_RESET_TIME")?.GetIntOrDefaultZero() ?? 0);
        var delay = reset - APIManager.GetNowUnixTime();
        if (delay < 1) return;
        CancelNotification(LocalNotificationType.PUB);
        PushID[LocalNotificationType.PUB] = Services.Notifications.Schedule(
            UtilDunmere.Localize("LocalizePushTitle000000"), UtilDunmere.Localize("LocalizePushDesc000000"), delay, Pub.Id);
        Log.Info($"@@@@@ Add {Pub.Id} Notification : {PushID[LocalNotificationType.PUB]}");
    }

    public void CancelNotification(LocalNotificationType type)
    {
        if (PushID.Remove(type, out var id)) Services.Notifications.Cancel(id);
    }
}
