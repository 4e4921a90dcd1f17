using System.Text.Json;
using System.Text.Json.Serialization;
using Tovrin.Tests.Machine;

namespace Tovrin.Tests;

/// <summary>Data folders that earlier builds left, each with a list of what its player had.</summary>
public class EarlierBuildTests : DaysTest
{
    private static readonly JsonSerializerOptions Strict = new(SaveJson.Lean) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    private static string FolderOf(string player) => Repository.PathOf($"tests/Game.Tests/save/earlier/{player}");

    /// <param name="days">From the tests' first day to the one on which he comes back.</param>
    [Theory]
    [InlineData("newcomer", 0)]
    [InlineData("at-the-ship", 0)]
    [InlineData("after-a-month", 30)]
    public void Its_player_keeps_his_account_and_all_he_had_and_plays_on(string player, int days)
    {
        var folder = FolderOf(player);
        MoveIn(folder);
        Start = Start.AddDays(days);
        KillAndLaunch(TimeSpan.FromDays(days) + TimeSpan.FromHours(6));
        Until(static () => WorldScene.IsRunning, "the world stands");

        string[] owned =
        [
            $"level {User.Level}", $"{User.TrainingLevel} steps", $"quest {Eyes.Quest?.key}",
            .. Belongings.Now(), .. UserDataManager.UserMainWorldBuilding.BuildingDatas.Keys,
        ];
        Assert.Empty(File.ReadAllLines(Path.Combine(folder, "owned.txt")).Except(owned));

        Visit(TimeSpan.FromHours(19), minutes: 3);
        AssertNothingFound();
        Assert.Empty(PlayerPrefsManager.RefusedRefreshToken);
    }

    /// <summary>A member that is renamed or gone would lose its value without a word.</summary>
    [Theory]
    [InlineData("newcomer")]
    [InlineData("at-the-ship")]
    [InlineData("after-a-month")]
    public void Every_value_of_an_earlier_save_still_has_its_member(string player)
    {
        var file = new LocalSaveAnticheat();
        file.Init(UserDatas.FILE_NAME, UserDatas.FILE_VERSION, isEncryption: true);
        var save = file.Load<JsonElement>(Path.Combine(FolderOf(player), UserDatas.FILE_NAME));
        Assert.NotNull(save.Deserialize<UserDatas>(Strict));
    }
}
