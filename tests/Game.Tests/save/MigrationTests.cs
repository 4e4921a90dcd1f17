/*
 * Checks which repairs SaveMigration makes to saves of a given version. The constructor gets the
 * server's copy and the local save, and each is then repaired by a call of its own. OldGame
 * prepares values that each step would change, and StepsIn reads from them which steps have run.
 */
namespace Tovrin.Tests;

public class MigrationTests : GameTest
{
    /// <summary>Each step at its last version and the one after; a step for one version also at the one before.</summary>
    [Theory]
    [InlineData(2, "exp font presets", "craft")]
    [InlineData(3, "font presets", "craft")]
    [InlineData(5, "font presets", "craft")]
    [InlineData(6, "presets", "craft")]
    [InlineData(14, "idle presets", "craft")]
    [InlineData(15, "presets", "craft")]
    [InlineData(23, "raid presets", "craft")]
    [InlineData(24, "presets", "craft")]
    [InlineData(25, "raid reward presets", "craft")]
    [InlineData(45, "presets", "craft")]
    [InlineData(46, "", "craft")]
    [InlineData(64, "", "craft")]
    [InlineData(65, "", "")]
    public void An_old_copy_gets_the_steps_of_its_version_and_no_others(int version, string both, string copyOnly)
    {
        var (copy, local) = (OldGame(), OldGame());
        var migration = new SaveMigration(version, copy, local);
        migration.ApplyToLocal(local);
        migration.ApplyToCopy(copy);
        // The copy gets the shared steps and its own. At version 46 that is "" and "craft", and
        // Trim removes the space between.
        Assert.Equal((both, $"{both} {copyOnly}".Trim()), (StepsIn(local), StepsIn(copy)));
    }

    /// <summary>
    /// The first case meets every condition. Each of the others misses one: level 28, defence open
    /// here too, version 4.
    /// </summary>
    [Theory]
    [InlineData(3, 29, false, true)]
    [InlineData(3, 28, false, false)]
    [InlineData(3, 29, true, false)]
    [InlineData(4, 29, false, false)]
    public void An_early_copy_wins_when_only_it_has_the_defence_open(int version, int level, bool isOpenHere, bool wins)
    {
        var (copy, local) = (OldGame(), OldGame());
        (copy.user.Level, copy.user.dfBtn, local.user.dfBtn) = (level, true, isOpenHere);
        Assert.Equal(wins, new SaveMigration(version, copy, local).MustReplace);
    }

    private static UserDatas OldGame()
    {
        SampleGame.NewPlayer();
        // Reading the save back from JSON gives each call a game of its own, so a step on the copy
        // can't show in the local one.
        var game = UserDataManager.ReadOther(UserDataManager.UserData.ToJObject());
        (game.user.Level, game.user.Exp, game.userOption.IsFont, game.userInventory.FixIndex) = (User.PrologueLevel, 500, 0, false);
        (game.userShop.lostBox.level, game.userRaid.LastSeason, game.userRaid.FixReward) = (7, -7, false);
        // Added last, because StepsIn looks at the last craft.
        game.user.Craft.CraftDatas.Add(new CraftData("Craft002013") { craftGroup = 4 });
        return game;
    }

    /// <summary>
    /// Names come out in the order of this list, so the test data must keep the same order.
    /// </summary>
    private static string StepsIn(UserDatas game)
    {
        (string Name, bool HasRun)[] steps =
        [
            ("exp", game.user.Exp == 1), ("font", game.userOption.IsFont == 2), ("idle", game.userShop.lostBox.level == 0),
            ("raid", game.userRaid.LastSeason != -7), ("reward", game.userRaid.FixReward), ("presets", game.userInventory.FixIndex),
            ("craft", game.user.Craft.CraftDatas[^1].craftGroup == 0),
        ];
        return string.Join(' ', steps.Where(step => step.HasRun).Select(step => step.Name));
    }
}
