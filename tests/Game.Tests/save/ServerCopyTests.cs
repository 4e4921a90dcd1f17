/*
 * Checks how the save on this device and its copy on the server are kept in step: which one wins,
 * what is refused, and what happens when a request arrives late or not at all. Copy makes an
 * altered save out of the running game, which is then loaded or uploaded. StartGame plays a
 * restart or, with another name, another device, and Login brings both sides together. TwLv serves
 * as a marker, because its value shows whose save was taken.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Tests;

public class ServerCopyTests : OnlineTest
{
    private static UserDataManager Manager => UserDataManager.Instance;

    /// <summary>
    /// A lead of -1 makes the copy one second older than the save here. Such a copy loses, unless
    /// it is forced, comes from another device or has the older version 44. With equal times the
    /// copy wins. The last two rows also send the result back to the server.
    /// </summary>
    [Theory]
    [InlineData(-1, null, false, 65, false, false)]
    [InlineData(0, null, false, 65, true, false)]
    [InlineData(-1, null, true, 65, true, false)]
    [InlineData(-1, "another device", false, 65, true, true)]
    [InlineData(-1, null, false, 44, true, true)]
    public void The_copy_wins_unless_it_is_an_older_one_of_this_device(int lead, string? device, bool force, int version, bool taken, bool uploaded)
    {
        Login();
        Manager.SaveNow();
        var (signature, file) = (Saves.LastSignature, File.ReadAllBytes(DataFolder.File("UserDatas")));
        var copy = Copy(save => (save["user"]!["updateTime"], save["user"]!["LDID"], save["user"]!["TwLv"]) = (User.updateTime + lead, device ?? Device.Id, 7));

        Assert.Equal(taken, Manager.OnLoadServerData(copy, version, force));
        // An upload may still be running after the load has returned, and its signature is
        // compared next.
        Until(() => !Saves.IsBusy);
        Assert.Equal((taken ? 7 : 0, Device.Id, uploaded), (User.TwLv, User.LastDeviceID, Saves.LastSignature != signature));
        // The save that gave way to another device's copy is kept byte for byte beside the new
        // one.
        if (device is not null) Assert.Equal(file, File.ReadAllBytes(DataFolder.File("UserDatas.replaced")));
        // A restart shows that the choice was written to disk and not just held in memory.
        StartGame("home");
        Assert.Equal(taken ? 7 : 0, User.TwLv);
    }

    [Fact]
    public void What_was_played_after_quick_server_saves_outlives_the_next_start()
    {
        Login();
        // Five saves in a row must not put the server's copy ahead in time, or the next login
        // would prefer it to what was played afterwards.
        for (var i = 0; i < 5; i++) Wait(SaveAsync());
        for (var start = 1; start <= 2; start++)
        {
            User.TwLv = start;
            Manager.OnSaveData(UserDataType.USER);
            StartGame("home");
            Login();
            Assert.Equal(start, User.TwLv);
        }
    }

    [Fact]
    public void Setting_up_a_copy_leaves_the_game_on_this_device_alone()
    {
        var here = UserDataManager.UserData;
        var before = here.ToJObject().GetRawText();
        var withPub = Copy(save => save["userBuilding"]!["BuildingDatas"]!["WorldBuilding000001"] = new JsonObject());
        // A hero that is null makes the copy unreadable. It has to be refused as a whole, before
        // anything of the running game is replaced.
        var broken = Copy(save => save["userHero"]!["HeroDatas"]!["Unit000002"] = null);

        Assert.Equal(ServerCopyVerdict.Unreadable, Manager.ConsiderServerCopy(broken, 65, force: true));
        Assert.Same(here, UserDataManager.UserData);
        Assert.True(Manager.OnLoadServerData(withPub, 65, force: true));
        Assert.True(UserDataManager.UserBuilding.IsBuild("WorldBuilding017000"));
        // Setting up the copy fills in its own records. If that work reached for the current game
        // instead, the old object's text would differ now.
        Assert.Equal(before, here.ToJObject().GetRawText());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_is_saved_over_a_copy_that_cannot_be_read(bool isFileGone)
    {
        Login();
        // A whole part is missing, so the copy on the server can't be read at the next login.
        Assert.True(Wait(Saves.PutPlayerAsync("TEST", Copy(save => save.Remove("userQuest")), null)));
        var signature = Saves.LastSignature;
        Manager.SaveNow();
        if (isFileGone) foreach (var file in Directory.GetFiles(DataFolder.Path, "UserDatas*")) File.Delete(file);

        StartGame("home", inPrologue: true);
        Api.Login();
        Until(() => Question is not null);
        Assert.Equal(UtilDunmere.Localize(isFileGone ? "LocalizeUISave000006" : "LocalizeUISave000005"), Question);
        // Both the asked-for save and the automatic one have to hold back, or they would overwrite
        // a copy that may still be rescued. The unchanged signature proves it.
        Assert.Equal(SavePatchResultType.BlockedOthers, Wait(SaveAsync()));
        Assert.False(Wait(Saves.TryAutoSaveServerDataAsync()));
        Assert.Equal(signature, Wait(Api.ApiClient.GetPlayerAsync())!.Signature);
        Confirm();
        Frame.Run(1, () => false);
        // With the local file gone there is nothing to play on with, so the game quits and refuses
        // to save. With the file there, it goes on and saves on the device.
        Assert.Equal((isFileGone, !isFileGone), (HostApplication.IsQuitting, Manager.SaveNow()));
    }

    [Fact]
    public void A_copy_from_before_the_presets_has_its_wearers_moved_once()
    {
        var gear = TableAccess.GetTableItemDictionary()!.Values.First(row => row.itemType == ITEM_TYPE.ITEM && TableAccess.GetTableEquipData(row.itemDetailKey) is not null).Key;
        var copy = Copy(save =>
        {
            save["userInventory"]!["FixIndex"] = false;
            // The numbers are in the old form. For instance 41 becomes 42, and 100002 becomes 3
            // with the lock set.
            save["userInventory"]!["EquipmentItemDatas"] = new JsonArray([.. new[] { 41, 8999, 9123, 100_002 }.Select(index => new JsonObject { ["Key"] = gear, ["Index"] = index })]);
            save["userCharm"]!["Chs"] = JsonNode.Parse("""{"bead":{"EH":"Unit000001","Lv":1}}""");
        });
        Assert.True(Manager.OnLoadServerData(copy, 45, force: true));
        Login();

        var bag = UserDataManager.UserInventory;
        // Looked at after the login as well, so a second move on the way would show: 42 would no
        // longer be 42.
        Assert.Equal([(42, false), (900, false), (4912, false), (3, true)], bag.EquipmentItemDatas.Select(piece => (piece.Index, piece.IsLock)));
        Assert.Equal(("Unit000001", ""), (bag.PresetDatas[0].CharmDictionary["bead"], UserDataManager.UserCharm.CharmDatas["bead"].EquipHeroKey));
    }

    [Fact]
    public void A_single_added_option_moves_into_the_list()
    {
        var game = UserDataManager.UserData;
        var piece = new EquipmentItemData { AddMain = "main" };
        game.userInventory.EquipmentItemDatas.Add(piece);
        new SaveMigration(65, game, game).ApplyToCopy(game);
        // The old field has to end up empty and the list with exactly one entry, so that the
        // option is neither lost nor counted twice.
        Assert.Equal(("", "main"), (piece.AddMain, Assert.Single(piece.AddMains)));
    }

    [Fact]
    public void A_save_that_arrives_late_is_taken_off_the_server_again()
    {
        Login();
        Wait(SaveAsync(() => User.AddResource(RESOURCE_TYPE.DIA, 100, "")));
        // The late request names the signature from before the cut save, so to the server it looks
        // like the rightful next one.
        var late = new PutPlayDataRequest { DataVersion = 65, BeforeSignature = Saves.LastSignature };
        Fail(new Server.Fault { Path = "/api/player", Method = "PATCH", Cut = true });
        // The cut save is taken back here, but its callback first keeps the game data for the late
        // request. That way the server later gets a state in which 30 of the 100 are spent.
        Wait(SaveAsync(() => User.UseResource(RESOURCE_TYPE.DIA, 30, ""), () => late.PlayData = Manager.ToJObject()));
        Wait(Api.ApiClient.PutPlayer2Async(late));

        // The first save fails because the late one has changed the copy in between. The second
        // puts the copy right, so both sides hold 100 and not 70.
        Assert.Equal([SavePatchResultType.ApiFail, SavePatchResultType.Success], [Wait(SaveAsync()), Wait(SaveAsync())]);
        var there = Wait(Api.ApiClient.GetPlayerAsync())!;
        Assert.Equal((100, 100, 65), (User.GetResource(RESOURCE_TYPE.DIA), UserDataManager.ReadOther(there.PlayData).user.GetResource(RESOURCE_TYPE.DIA), there.DataVersion));
    }

    [Fact]
    public void A_save_that_arrives_after_a_restart_does_not_undo_what_was_played_since()
    {
        Login();
        Wait(ServerSave.Upload("TEST"));
        var late = new PutPlayDataRequest { DataVersion = 65, BeforeSignature = Saves.LastSignature };
        // All three attempts are cut, so the game gives up on them while the last one's data is
        // still on its way.
        Fail(new Server.Fault { Path = "/api/player", Method = "PATCH", Cut = true, Times = 3 });
        for (var i = 0; i < 3; i++) Wait(SaveAsync(null, () => late.PlayData = Manager.ToJObject()));
        Steps(2);

        StartGame("home");
        Login();
        User.TwLv = 7;
        Manager.OnSaveData(UserDataType.USER);
        // The late data knows nothing of the 7. At the next login the save on this device has to
        // win over it.
        Wait(Api.ApiClient.PutPlayer2Async(late));
        StartGame("home");
        Login();

        Assert.Equal(7, User.TwLv);
    }

    /// <summary>The exchange is lost, but its mail reaches the copy with a later save while the message still lies on the server.</summary>
    [Fact]
    public void Mail_that_a_copy_holds_already_does_not_come_again_on_another_device()
    {
        Login();
        Dev<string>("mail", new { UserId = Api.UserID, Mail = new MailMessage { Title = "socks", ExpireTime = int.MaxValue } });
        Fail(new Server.Fault { Path = "/api/player", Method = "PATCH", Cut = true });
        Wait(Api.CheckMailAsync());
        Wait(SaveAsync());

        // The token takes the account along to the other device, which otherwise starts with an
        // empty folder.
        var token = PlayerPrefsManager.RefreshToken;
        StartGame("away", inPrologue: true);
        PlayerPrefsManager.RefreshToken = token;
        Login();
        Wait(Api.CheckMailAsync());
        // The copy brought the mail and the server still offers the message, so it has to be
        // recognised as the same one. Afterwards the message is gone from the server too.
        Assert.Single(UserDataManager.UserInventory.MailDatas, mail => mail.Title == "socks");
        Assert.Empty(Wait(Api.ApiClient.GetPlayerAsync())!.Messages);
    }

    /// <summary>
    /// Works on a separate JSON tree, so the change never touches the running game.
    /// </summary>
    private static JsonElement Copy(Action<JsonObject> change)
    {
        var save = JsonObject.Create(Manager.ToJObject())!;
        change(save);
        return JsonSerializer.SerializeToElement(save);
    }
}
