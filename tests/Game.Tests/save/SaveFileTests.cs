/*
 * Exercises the save file on disk: writing, falling back to the former file, setting damaged files
 * aside and converting old layouts. Most tests change the game, write it with Save or WritePlain,
 * tamper with the files and call StartGame to load them again. Main holds the newest save and
 * Former the one before it, while a write goes through a .tmp file next to them. Problems are
 * reported to the player through a question, which the tests compare by its localized text.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Tovrin.Tests;

public class SaveFileTests : OnlineTest
{
    private static UserDataManager Manager => UserDataManager.Instance;

    private static string Main => DataFolder.File("UserDatas");

    /// <summary>
    /// Comes into being with the second real write, so its absence proves that at most one took
    /// place.
    /// </summary>
    private static string Former => Main + ".bak";

    /// <summary>
    /// The pattern also matches a former file that was set aside, since its name begins with
    /// UserDatas too.
    /// </summary>
    private static string[] SetAside => Directory.GetFiles(DataFolder.Path, "UserDatas*.bad-*");

    [Fact]
    public void A_new_player_begins_in_the_prologue_and_has_no_file_until_it_is_over()
    {
        StartGame("new", inPrologue: true);
        Assert.Equal((59, 0, 1f), (User.Level, User.CurrentWorld, User.ExpBonus));
        Save(0);
        Assert.False(File.Exists(Main));

        // Earned in the prologue, so it must be gone when the real game begins with all resources
        // at 0.
        User.AddResource(RESOURCE_TYPE.DIA, 50, "");
        Manager.ClearPrologue();
        Save(0);
        StartGame("new", inPrologue: true);
        Assert.Equal((0, 1), (User.Level, User.CurrentWorld));
        Assert.All(User.ResourcesValue.Values, entry => Assert.Equal(0, entry.value));
        Assert.Equal(1, UserDataManager.UserInventory.GetInventoryItemCount("Item009106"));
        Assert.Empty(UserDataManager.UserInventory.EquipmentItemDatas);
        // Day numbers count 86400 seconds each, so the mail expires when the current day ends.
        Assert.Equal((APIManager.GetCurrentDay() + 1) * 86400L, Assert.Single(UserDataManager.UserInventory.MailDatas).ExpireTime);
    }

    [Theory]
    [InlineData("garbled")]
    [InlineData("cut short")]
    [InlineData("empty")]
    [InlineData("no heroes")]
    [InlineData("another shape")]
    [InlineData("missing")]
    public void A_damaged_file_is_set_aside_and_the_save_before_it_loads(string damage)
    {
        // Two saves are needed: Main then holds 2 and Former holds 1, which is the value expected
        // after the fallback.
        Save(1);
        Save(2);
        var good = File.ReadAllBytes(Main);
        switch (damage)
        {
            // The first 200 bytes and the length stay right, so neither a look at the start nor
            // one at the size reveals the damage.
            case "garbled": File.WriteAllBytes(Main, [.. good[..200], .. Enumerable.Repeat((byte)0xFF, good.Length - 200)]); break;
            case "cut short": File.WriteAllBytes(Main, good[..^9]); break;
            case "empty": File.WriteAllBytes(Main, []); break;
            // This is well-formed JSON, yet a save without heroes has to count as damaged too.
            case "no heroes": WritePlain(save => save.Remove("userHero")); break;
            case "another shape": WritePlain(save => save["user"]!["storyData"] = 4); break;
            default: File.Delete(Main); break;
        }
        // For a missing file the list stays empty, and then no file may be set aside either.
        byte[][] damaged = File.Exists(Main) ? [File.ReadAllBytes(Main)] : [];

        StartGame("home");
        Steps(2);
        Assert.Equal((1, Text(1)), (User.TwLv, Question));
        // Saving after the fallback must leave the damaged bytes untouched, which the next line
        // compares.
        Save(3);
        Assert.Equal(damaged, SetAside.Select(File.ReadAllBytes));
        // The notice stays open until the player confirms it, however many saves happen meanwhile.
        Assert.False(Manager.LoadNotice.IsCompleted);
        Confirm();
        Wait(Manager.LoadNotice);
    }

    [Fact]
    public void With_both_files_damaged_the_server_brings_the_game_back()
    {
        User.TwLv = 5;
        Login();
        Save(5);
        File.WriteAllText(Main, "moths");
        File.WriteAllText(Former, "more moths");

        // With neither file readable the game starts as if new, in the prologue, until the login
        // brings back the 5 from the server.
        StartGame("home", inPrologue: true);
        Steps(2);
        Assert.Equal((true, Text(2), 2), (User.IsPrologue(), Question, SetAside.Length));
        Login();
        Assert.Equal(5, User.TwLv);
    }

    [Fact]
    public void A_damaged_file_that_cannot_be_moved_ends_the_game_and_stays_as_it_is()
    {
        File.WriteAllText(Main, "moths");
        // A directory already bearing the name that the damaged file would get makes the move
        // fail. The name contains the time to the second, so it has to match the clock the game
        // reads.
        Directory.CreateDirectory($"{Main}.bad-{Time.Now:yyyyMMdd-HHmmss}");
        StartGame("home");
        Steps(2);
        Assert.Equal(Text(3), Question);
        // This save must not reach the disk, because it would overwrite the one remaining copy of
        // the damaged file.
        Save(1);
        Confirm();
        Until(() => HostApplication.IsQuitting);
        Assert.Equal("moths", File.ReadAllText(Main));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_write_that_fails_is_told_once_loses_nothing_and_is_tried_again(bool isDiskFull)
    {
        Assert.SkipWhen(isDiskFull && !File.Exists("/dev/full"), "This system has no disk that is always full.");
        Steps(2);
        Save(1);
        var good = File.ReadAllBytes(Main);
        for (var attempt = 0; attempt < 2; attempt++)
        {
            // Writing to /dev/full fails for lack of space, while a directory in the place of the
            // .tmp file can't be opened for writing. CreateSymbolicLink throws if the link exists,
            // so the second round also shows that the failed write cleared it away.
            if (isDiskFull) File.CreateSymbolicLink(Main + ".tmp", "/dev/full");
            else Directory.CreateDirectory(Main + ".tmp");
            User.TwLv = 2;
            Manager.OnSaveData(UserDataType.USER, updateTime: false);
            Assert.False(UserDataManager.FinishWriting());
            Frame.Run(1, () => false);
            // The player is told of the first failure, and the second passes without a question.
            Assert.Equal(attempt == 0 ? Text(4) : null, Question);
            if (attempt == 0) Confirm();
        }
        Assert.Equal(good, File.ReadAllBytes(Main));

        if (!isDiskFull) Directory.Delete(Main + ".tmp");
        // Nothing has changed since the failed attempts, so this writes only if a failed save
        // isn't remembered as written.
        Manager.OnSaveData(UserDataType.USER, updateTime: false);
        StartGame("home");
        Assert.Equal(2, User.TwLv);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_save_that_has_to_wait_comes_when_the_last_holder_lets_go(bool isShow)
    {
        // Covers both ways to hold saves back: a step that ends with its callback, and a hold that
        // ends when it is disposed.
        void Hold(Action work)
        {
            if (!isShow) Manager.AsOneStep(work);
            else using (Manager.SaveTogetherWith(static () => { })) work();
        }
        Hold(() =>
        {
            // The inner holder lets go first, but the outer one is still there, so even
            // FinishWriting may not produce a file.
            Hold(static () => Save(4));
            Steps(3);
            UserDataManager.FinishWriting();
            Assert.False(File.Exists(Main));
        });
        Steps(3);
        StartGame("home");
        Assert.Equal(4, User.TwLv);
    }

    [Fact]
    public void A_running_request_holds_no_save_back()
    {
        // The scope is still open while Save waits for the writing to finish.
        using (Api.CreateScope(new object())) Save(4);
        StartGame("home");
        Assert.Equal(4, User.TwLv);
    }

    [Fact]
    public void An_unchanged_game_and_a_blocked_one_are_not_written()
    {
        Save(1);
        Save(1);
        SaveBlock.SetBlock();
        // The first call wrote Main, the second had nothing new and this one is blocked. Had
        // either of the last two written, Former would exist.
        Save(2);
        Assert.False(Manager.SaveNow());
        Assert.False(File.Exists(Former));
    }

    [Fact]
    public void A_deleted_game_does_not_come_back_from_the_former_file()
    {
        User.InfReward[CC_TYPE.BURN] = [0];
        Save(1);
        // The second save puts the old game into Former as well, so that deleting has to deal with
        // both files.
        Save(2);
        Manager.InitDatas();
        Manager.OnSaveData(UserDataType.ALL, delete: true);
        UserDataManager.FinishWriting();
        // Forces the loader to look at the former file, where the old game must no longer be
        // found.
        File.Delete(Main);
        StartGame("home", inPrologue: true);
        Assert.Equal((true, 0, false), (User.IsPrologue(), User.TwLv, User.CheckInfinityReward(CC_TYPE.BURN, 0)));
    }

    [Fact]
    public void The_file_holds_a_version_and_a_text_behind_their_lengths_and_nothing_else()
    {
        // The longer text goes first, so that leftovers of it would show behind the shorter one.
        LocalSave.SaveFile(Main, "v1", new string('x', 500));
        LocalSave.SaveFile(Main, "v1", new string('y', 200));
        // A length is stored in groups of seven bits, lowest first, with the top bit set while
        // more follow: 0xC8 gives 72 and 0x01 adds 128, which makes 200.
        Assert.Equal([2, .. "v1"u8, 0xC8, 0x01, .. Encoding.UTF8.GetBytes(new string('y', 200))], File.ReadAllBytes(Main));

        Save(1);
        Assert.Equal("20220203_0001", LocalSave.LoadVersion(Main));
        // The stored data doesn't show its keys in plain text, whereas LastSaved keeps the
        // readable JSON.
        Assert.DoesNotContain("userHero", LocalSave.LoadData(Main));
        Assert.Contains($"\"updateTime\":\"{User.updateTime}\"", Manager.LastSaved);
    }

    [Fact]
    public void An_older_save_gets_what_it_lacks_and_is_mended()
    {
        var heroes = UserDataManager.UserHero;
        string[] keys = ["Unit000002", "Unit000003", "Unit000004"];
        // All three heroes claim index 2 in one list and index 0 in the other. After loading, the
        // first keeps its place in HeroDatas and the others get -1, while TowerHeroes keeps just
        // the last.
        foreach (var key in keys)
        {
            heroes.HeroDatas[key] = new UserHeroData(key, 0, 0, 2, false);
            heroes.TowerHeroes[key] = new UserHeroData(key, 0, 0, 0, false);
        }
        // These values are out of bounds or out of date on purpose: loading turns 12 into 10,
        // world 801 into 1, 9 EVT_DROP into 0 and a MEAT maximum of 3000 into 1250.
        heroes.HeroMax = 12;
        User.CurrentWorld = 801;
        User.AddResource(RESOURCE_TYPE.EVT_DROP, 9, "");
        User.GetResourceData(RESOURCE_TYPE.MEAT).max = 3000;
        User.ResourcesValue.Remove(RESOURCE_TYPE.TREE);
        UserDataManager.UserMainWorldBuilding.AddBuilding("WorldBuilding000001", 0);
        WritePlain(save =>
        {
            foreach (var part in "userOption userInfBuilding userEvent UserHeroTraining userCharm userRaid userSkin userAbyss".Split(' ')) save.Remove(part);
            save["user"]!["rToken"] = "old key";
        });

        StartGame("home");
        heroes = UserDataManager.UserHero;
        Steps(2);
        // Mending happens silently, as nothing was lost that the player should hear about.
        Assert.Null(Question);
        Assert.Equal([2, -1, -1], keys.Select(key => heroes.HeroDatas[key].Index));
        Assert.Equal([keys[2]], heroes.TowerHeroes.Keys);
        Assert.Equal((10, 1, 0, 1250), (heroes.HeroMax, User.CurrentWorld, User.GetResource(RESOURCE_TYPE.EVT_DROP), User.ResourcesValue[RESOURCE_TYPE.MEAT].max));
        Assert.True(User.ResourcesValue.ContainsKey(RESOURCE_TYPE.TREE) && UserDataManager.UserOption.IsBGM && UserDataManager.UserBuilding.IsBuild("WorldBuilding017000"));
        Assert.Equal(APIManager.GetCurrentSeason(), UserDataManager.UserRaid.LastSeason);
        Assert.Equal("old key", User.ObsoletedRToken);
        // The old token is still readable in memory but must not be written into a new save.
        Assert.DoesNotContain("old key", Manager.ToJObject().GetRawText());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_save_in_the_first_layout_is_converted(bool fromServer)
    {
        // Lists stand here where later saves use keys, so entries can collide. Of the two of type
        // 8 the 70 survives over the 1, and of the two heroes the one at level 4 over the one at
        // level 2.
        var old = JsonNode.Parse("""
            {"user":{"Level":8,"Exp":3,"CurrentWorld":1,"ResourcesValue":[
                {"type":1,"value":500,"max":1000},{"type":8,"value":1,"max":99},{"type":8,"value":70,"max":99},{"type":64,"value":20},{"type":3,"value":5}]},
             "userHero":{"HeroDatas":[{"HeroKey":"Unit000001","HeroLv":4},{"HeroKey":"Unit000001","HeroLv":2}],"TowerHeroes":[{"HeroKey":"Unit000001","Index":1}]},
             "userBuilding":{"BonfireKey":"camp","BuildingDatas":[{"key":"hut","level":2,"createTime":9}],"BaseBuildingDatas":[{"key":"site"}],"ComplteSpawner":[7]},
             "userShop":{"FirstBonus":true,"PubCount":6,"ProductDatas":[{"Key":"socks","Count":2}]},
             "userInventory":{"nInven":15},"userQuest":{},"userTutorial":{}}
            """)!;
        if (fromServer)
        {
            Assert.True(Manager.OnLoadServerData(System.Text.Json.JsonSerializer.SerializeToElement(old), 65, force: true));
        }
        else
        {
            // Written under the same file name, so the ordinary start finds it and converts it.
            var file = new LocalSaveAnticheat();
            file.Open("UserDatas", "first", isEncryption: true);
            file.SaveJson(Encoding.UTF8.GetBytes(old.ToJsonString()));
            StartGame("home");
        }

        var game = UserDataManager.UserData;
        Assert.Equal((8, 3, -1), (User.Level, User.Exp, User.rCTime));
        Assert.Equal((500, 1000, 70, 0), (User.GetResource(RESOURCE_TYPE.TREE), User.ResourcesValue[RESOURCE_TYPE.TREE].max, User.GetResource(RESOURCE_TYPE.GOLD), User.GetResource(RESOURCE_TYPE.MEAT)));
        Assert.Equal((4, 1), (game.userHero.HeroDatas["Unit000001"].HeroLv, game.userHero.TowerHeroes["Unit000001"].Index));
        Assert.Equal(("camp", 9, true), (game.userBuilding.BonfireKey, game.userBuilding.BuildingDatas["hut"].createTime, game.userBuilding.CheckSpawnerComplete(7)));
        Assert.Equal((6, 2, 15), (game.userShop.PubCount, UtilDunmere.LoadPatch(old.ToJsonString())!.userShop.ProductDatas["socks"].Count, game.userInventory.nInven));
    }

    private static string Text(int number) => UtilDunmere.Localize($"LocalizeUISave00000{number}");

    private static void Save(int floor)
    {
        // A new number makes the game differ from the last save; with the same one nothing would
        // be written.
        User.TwLv = floor;
        Manager.OnSaveData(UserDataType.USER);
        UserDataManager.FinishWriting();
    }

    /// <summary>The game in a file that isn't obscured, with the former file left as it is.</summary>
    private static void WritePlain(Action<JsonObject> change)
    {
        // Built from the game in memory, not from the file, so changes that a test hasn't saved go
        // in as well.
        var save = JsonObject.Create(Manager.ToJObject())!;
        change(save);
        LocalSave.SaveFile(Main + ".plain", "other version", save.ToJsonString());
        File.Move(Main + ".plain", Main, overwrite: true);
    }
}
