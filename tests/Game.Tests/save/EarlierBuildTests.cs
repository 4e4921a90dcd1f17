using Tovrin.Tests.Machine;

namespace Tovrin.Tests;

/// <summary>Data folders that the build of the first world left, each with a list of what its player had.</summary>
public class EarlierBuildTests : DaysTest
{
    [Theory]
    [InlineData("newcomer")]
    [InlineData("at-the-ship")]
    public void Its_player_keeps_his_account_and_all_he_had_and_plays_on(string player)
    {
        var folder = Repository.PathOf($"tests/Game.Tests/save/earlier/{player}");
        MoveIn(folder);
        KillAndLaunch(TimeSpan.FromHours(6));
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
}
