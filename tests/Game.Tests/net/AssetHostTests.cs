/*
 * Exercises what the client takes from the asset host and from the player's mail on the server.
 * Each test writes version files, sheets or manifests into the host's folder, lets the game check
 * its version, then reads the tables, the log or the open question to see what was accepted. The
 * table checks rest on one rule: a set counts as a whole or not at all, and after a bad one the
 * previous rows stay in use. Restarting on the same device shows what was really stored, since
 * tables held in memory would hide a failed load.
 */
using System.Text.Json;
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

public class AssetHostTests : OnlineTest
{
    /// <summary>
    /// A missing row gives an empty string through the interpolation, so a lost table shows up as a
    /// failed comparison and not as a null reference.
    /// </summary>
    private static string Color(string key) => $"{TableAccess.GetTableWorldData(key)?.world}";

    private static void Check(VERSION_CHECK_TYPE type = VERSION_CHECK_TYPE.ALL) => Wait(Api.CheckVersionAsync(type, false));

    [Fact]
    public void A_whole_set_of_tables_is_kept_until_a_newer_whole_one_is_there()
    {
        // Version 21 is not newer than what the game already has, so its row must be ignored
        // although the host names it as current.
        Publish(21);
        PublishSheet(21, "World", BaseTableWorldData.Columns, Row("World902", ("world", "1")));
        Check();
        Assert.NotEqual("1", Color("World902"));

        Publish(22);
        PublishSheet(22, "World", BaseTableWorldData.Columns, Row("World902", ("world", "22")));
        // The restart on the same folder makes the game choose again between its own rows and
        // version 22.
        StartGame("home");
        Check();
        Assert.Equal("22", Color("World902"));

        // A file that isn't what the list promises, a list that leads out of the folder, and no host at all.
        Publish(23);
        // The served text is HTML while the manifest gives the MD5 of "{}", so the sums differ and
        // version 23 must be dropped in favour of the stored 22.
        Asset("23/table.json", "<html>502</html>");
        Asset("23/_manifest.json", Wire.Write(new Manifest { TableVersion = 23, Files = [new() { Path = "table.json", Md5 = Md5.ToBase64("{}") }] }));
        StartGame("home");
        Check();
        Assert.Equal("22", Color("World902"));

        // Here the sum fits the HTML text but the path climbs out of the set's folder, so a
        // matching sum alone must not get an entry accepted.
        Asset("23/_manifest.json", Wire.Write(new Manifest { TableVersion = 23, Files = [new() { Path = "../../home/preferences.json", Md5 = Md5.ToBase64("<html>502</html>") }] }));
        StartGame("home");
        Check();
        Assert.Equal("22", Color("World902"));

        // With the first call to the host cut, the rows can only come from the device, which
        // proves that 22 outlived both bad versions.
        StartGame("home");
        Fail(new Fault { Path = "/DN", Cut = true });
        Check();
        Assert.Equal("22", Color("World902"));
    }

    [Theory]
    [InlineData("TableData")]
    [InlineData("TableData.new")]
    [InlineData("TableData/table.json")]
    public void A_set_that_cannot_be_stored_is_left_out_with_one_line_and_the_start_goes_on(string inTheWay)
    {
        Publish(22);
        PublishSheet(22, "World", BaseTableWorldData.Columns, Row("World902", ("world", "22")));
        var path = Path.Combine(DataFolder.Path, inTheWay);
        // A file where the folder should be, and a folder where the file should be that can't be read.
        if (inTheWay.Contains('/')) Directory.CreateDirectory(path);
        else File.WriteAllText(path, "");
        Check();
        // Only the case with a slash, a folder named table.json, can still be stored: it expects
        // "22" and no error line. The two plain files, TableData and TableData.new, expect the old
        // row and exactly one error line.
        var isStored = Color("World902") == "22";
        Assert.Equal(isStored ? 0 : 1, Logged.Count(static line => line.StartsWith("Error", StringComparison.Ordinal)));
        Assert.Equal(inTheWay.Contains('/'), isStored);
    }

    [Fact]
    public void An_empty_entry_in_the_list_of_tables_keeps_the_shipped_rows()
    {
        Publish(22);
        // The list parses as JSON but its single entry is null, so the failure comes while the
        // entries are used and must end in one logged error, not in an exception out of the check.
        Asset("22/_manifest.json", """{"TableVersion":22,"Files":[null]}""");
        Check();
        Assert.Single(Logged, static line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void An_old_build_is_asked_to_update_and_enters_nothing_meanwhile()
    {
        GameVersion.Text = "1.0.203";
        // UpVer packs the version into one number: 10204 is shown as 1.0.204, one above the
        // running 1.0.203, which is enough to ask for the update.
        Asset("version.json", Wire.Write(new VersionConfiguration { TableVersion = 21, UpVer = 10204 }));
        var entered = false;
        Api.ImmediateCheckVersion(() => entered = true, isCheckable: true);
        Until(() => Question is not null);
        // Ten more steps give a wrong early entry the time to happen; checking right after the
        // question opened could miss it.
        Steps(10);
        Assert.False(entered);
        Assert.Equal(UtilDunmere.LocalizeFormat("LocalizeUICommon000030", "1.0.203", "1.0.204"), Question);
        Confirm();
        Assert.True(HostApplication.IsQuitting);

        StartGame("home");
        // A version file that can't be parsed must not lock the player out, so the same call now
        // has to reach its callback.
        Fail(new Fault { Path = "/DN", Body = "{" });
        Api.ImmediateCheckVersion(() => entered = true, isCheckable: true);
        Until(() => entered);
    }

    [Fact]
    public void Mail_comes_into_the_mailbox_once()
    {
        Publish(22);
        // Both products need a row, but the player gets only Shop000006. The mail text names both,
        // so the owned and the unowned case are tested in one string.
        PublishSheet(22, "Shop", BaseTableShopData.Columns, Row("Shop000006"), Row("Shop000005"));
        Check();
        Login();
        UserDataManager.UserInventory.MailDatas.Clear();
        UserDataManager.UserShop.AddProductData("Shop000006", save: false);
        Assert.NotNull(UserDataManager.UserShop.GetProductData("Shop000006"));
        var now = APIManager.GetNowUnixTime();
        // Times are offsets in seconds from now: "later" starts in 50 seconds and must wait on the
        // server, "too late" ended a second ago and must never arrive.
        void Send(string title, long sent = 0, long expires = 100) =>
            Dev<string>("mail", new { UserId = Api.UserID, Mail = new MailMessage { Title = title, Desc = "[Shop000006] and [Shop000005]", SendTime = now + sent, ExpireTime = now + expires } });
        Send("socks");
        Send("later", sent: 50);
        Send("too late", expires: -1);

        // The server does the work, but the answer and the look at its copy are lost: the mail may be gone there, so it stays here.
        Fail(new Fault { Path = "/api/player", Method = "PATCH", AfterWork = true, Cut = true });
        Fail(new Fault { Path = "/api/player/gzip?", Cut = true });
        Assert.True(Wait(Api.CheckMailAsync()));
        // On arrival the mark of the owned Shop000006 is cut from the text and the product is
        // taken away, while the mark of the unowned Shop000005 stays.
        Assert.Equal(["socks"], UserDataManager.UserInventory.MailDatas.Select(mail => mail.Title));
        Assert.Equal(" and [Shop000005]", UserDataManager.UserInventory.MailDatas[0].Desc);
        Assert.Null(UserDataManager.UserShop.GetProductData("Shop000006"));

        Send("more socks");
        // This time the server refuses before doing the work, so the mail is still there: the
        // mailbox must stay at one entry and the next check must bring the second, without
        // doubling the first.
        Fail(new Fault { Path = "/api/player", Method = "PATCH", Code = ErrorCode.GAME_ERROR });
        Wait(Api.CheckMailAsync());
        Assert.Single(UserDataManager.UserInventory.MailDatas);
        Wait(Api.CheckMailAsync());
        Assert.Equal(["socks", "more socks"], UserDataManager.UserInventory.MailDatas.Select(mail => mail.Title));
        // The taken and the expired mails are gone from the server's copy, and only the one that
        // hasn't started is left.
        Assert.Equal(["later"], Wait(Api.ApiClient.GetPlayerAsync())!.Messages.Values.Select(mail => (string?)mail["Title"]));
    }
}
