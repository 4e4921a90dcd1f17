/*
 * Passes game events on to Firebase, Facebook and AppsFlyer under the name given by their row in
 * table Log. Send finds the row, brings the user properties up to date through PropertyUpdate and
 * then forwards the event: Firebase gets the parameters, Facebook the bare name, and AppsFlyer the
 * parameters plus the player's state. PropertyUpdate also adds to the saved play time, so sending
 * an event changes the user's data and calling it again is more than a refresh.
 */
using System.Globalization;

namespace Tovrin;

/// <summary>Reports what the player does to the services that count it, unless table Log has switched the event off.</summary>
public static partial class LogManager
{
    public static void Send(LogData data)
    {
        // A key without a row sends nothing. This return and the one for a disabled row come
        // before PropertyUpdate, so such events leave the play time alone.
        if (data.TableLogData is not { } row) return;
        if (!row.enabled)
        {
            DebugLogger.LogOnlyDevMode("미발송하기로한 로그", data.Key);
            return;
        }
        // Runs before the user's values are read, so the PLAYTIME sent below includes what was
        // just added.
        PropertyUpdate();
        var parameters = data.GetParametorList();
        FirebaseManager.Instance.SendEvent(row.name, parameters);
        if (FacebookManager.IsValid()) FacebookManager.Instance.SendEvent(row.name);
        if (!AppsFlyerManager.IsValid()) return;

        var user = UserDataManager.User;
        var values = new Dictionary<string, string>();
        // Assigning by key lets a repeated parameter replace the earlier one, where Dictionary.Add
        // would throw. The state values that follow likewise win over a parameter of the same
        // name.
        foreach (var parameter in parameters) values[parameter.Key] = parameter.Text;
        values["USER_LEVEL"] = Number(user?.Level ?? 0);
        values["NOW_QUEST"] = MainQuest;
        values["MAX_BPOINT"] = Number(user?.hPower ?? 0);
        // Whole-number division drops the remainder: 119 is sent as 1. Without a loaded user the
        // state numbers are sent as 0.
        values["PLAYTIME"] = Number((user?.playTime ?? 0) / 60);
        values["TOTAL_EXP"] = Number(user?.tExp ?? 0);
        AppsFlyerManager.Instance.SendEvent(row.name, values);
    }

    /// <summary>Reports a purchase that the server has verified. Table Log has no say in it.</summary>
    public static void SendIAP(PurchaseReceiptData data)
    {
        if (data.Product is not { } product) return;
        FacebookManager.Instance.SendIAPEvent(product);
        AppsFlyerManager.Instance.SendIAPEvent(product);
    }

    public static void SetUserProperty(string name, string text) => FirebaseManager.Instance.SetUserProperty(name, text);

    /// <summary>The only place where the saved play time grows.</summary>
    public static void PropertyUpdate()
    {
        if (UserDataManager.User is not { } user) return;
        user.playTime += APIManager.GetPlayTime();
        SetUserProperty("PLAYTIME", Number(user.playTime / 60));
        SetUserProperty("PLAY_DAY", Number(user.playDay));
        // FromUnixTimeSeconds yields a time with zero offset, so the text is in UTC and not in the
        // player's local time.
        SetUserProperty("LAST_USE_DATE", DateTimeOffset.FromUnixTimeSeconds(user.lastDay).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture));
        SetUserProperty("MAX_BPOINT", Number(user.hPower));
        SetUserProperty("USER_LEVEL", Number(user.Level));
        SetUserProperty("TOTAL_EXP", Number(user.tExp));
        SetUserProperty("TOTAL_TREE", Number(user.tTree));
        SetUserProperty("TOTAL_STONE", Number(user.tStone));
        SetUserProperty("TOTAL_MEAT", Number(user.tMeat));
        SetUserProperty("TOTAL_REDSTONE", Number(user.tRStone));
        SetUserProperty("NOW_GOLD", Number(user.GetResource(RESOURCE_TYPE.GOLD)));
        SetUserProperty("NOW_GEM", Number(user.GetResource(RESOURCE_TYPE.DIA)));
        SetUserProperty("NOW_QUEST", MainQuest);
        SetUserProperty("FID", FirebaseManager.Instance.InstallID ?? "");
    }

    /// <summary>
    /// Empty text stands for no loaded quests as well as for no current main quest.
    /// </summary>
    private static string MainQuest => UserDataManager.UserQuest?.CurrentMain?.key ?? "";

    private static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);
}
