/*
 * Builds a large game in the shared UserDataManager and measures two ways of saving it against
 * plain serialization of the same object. Print and PrintServer each make an instance of their
 * own, fill it in the constructor and dispose of it, which also removes its folder. PrintServer
 * times nothing here: it hands the small and the large state of the game to ServerLoad.
 */
using System.Text.Json;

namespace Tovrin.Bench;

/// <summary>What saving costs the main thread for a player after a year, against the bare JSON text of the same game.</summary>
internal sealed class Saves : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-bench-").FullName;
    private readonly UserDatas _game;
    private readonly JsonElement _young;

    public Saves()
    {
        // The folder is set before the manager is initialized, so that the bench's game belongs to
        // this folder from the start.
        DataFolder.Path = _folder;
        UserDataManager.Instance.IsMapReady = static () => true;
        UserDataManager.Instance.Initialize(new BlockSaveUserDataFlag());
        UserDataManager.Instance.ClearPrologue();
        _game = UserDataManager.UserData;
        // Taken before the loops below, so it lacks the 300 heroes, 300 pieces of gear and 2,000
        // items that `_game` has afterwards.
        _young = _game.ToJObject();
        for (var i = 0; i < 300; i++)
        {
            _game.userHero.HeroDatas[$"hero{i:D6}"] = new UserHeroData($"hero{i:D6}", 40 + (i % 60), i * 3, -1, false) { rune = { ["first"] = 4, ["second"] = 9 } };
            _game.userInventory.EquipmentItemDatas.Add(new EquipmentItemData($"gear{i:D6}", i % 90, i % 4 == 0)
            {
                Options = ["option0001", "option0002", "option0003"],
                GradeTypes = [GRADE_TYPE.RARE, GRADE_TYPE.UNIQUE, GRADE_TYPE.NORMAL],
            });
        }
        for (var i = 0; i < 2000; i++) _game.userInventory.InventoryItemDatas.Add(new InventoryItemData($"item{i:D6}", i % 3, i + 1));
    }

    public (double Ours, double Bare) Local() => Measure.Compare(
        () =>
        {
            // Each round changes a value, so that there is something new to save.
            _game.user.Exp++;
            UserDataManager.Instance.OnSaveData(UserDataType.USER);
        },
        Bare);

    /// <summary>From the live game to the request's difference. The comparing is another thread's, whose time isn't counted.</summary>
    public (double Ours, double Bare) Patch()
    {
        // Each round puts the state that CompareAsync returns in here, so the next comparison
        // starts from the last save and meets one step of Exp, not the sum of all rounds.
        var acknowledged = _game.ToJObject();
        return Measure.Compare(
            () =>
            {
                _game.user.Exp++;
                acknowledged = UserDataAPIManager.CompareAsync("BENCH", acknowledged, UserDataManager.Instance.ToJsonText()).Result.Save;
            },
            Bare);
    }

    public static void Print()
    {
        using var saves = new Saves();
        Report.Ratio("A local save after a year, ms of the frame", saves.Local(), "1.3");
        Report.Ratio("A patch of one value in it, ms of the frame", saves.Patch(), "1.3");
    }

    public static void PrintServer()
    {
        using var saves = new Saves();
        ServerLoad.Print(saves._young, saves._game.ToJObject());
    }

    public void Dispose()
    {
        // Writing has to be finished before its folder is deleted.
        UserDataManager.FinishWriting();
        Directory.Delete(_folder, recursive: true);
    }

    private void Bare() => JsonSerializer.Serialize(_game, SaveJson.Lean);
}
