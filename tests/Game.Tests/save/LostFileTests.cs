/*
 * Damages the local save files between two runs, then checks that the player sees the notice and
 * gets back the game uploaded before.
 */
namespace Tovrin.Tests;

/// <summary>The whole game, from its title on.</summary>
public class LostFileTests : PlayTest
{
    [Fact]
    public void A_player_whose_files_are_damaged_is_told_and_gets_the_game_from_the_server()
    {
        StartInWorld(() => User.TwLv = 12);
        Wait(ServerSave.Upload("TEST"));
        var told = false;

        Restart(between: () =>
        {
            foreach (var file in Directory.GetFiles(DataFolder.Path, "UserDatas*")) File.WriteAllText(file, "moths");
        }, whileLoading: () =>
        {
            if (Popup<UIOkCancelPopupState>() is not { View: { } view } notice) return;
            // This runs again and again while loading, so a later notice must not undo the first.
            told |= notice.Model!.Param.DescStr == UtilDunmere.Localize("LocalizeUISave000002");
            view.OnClickConfirm();
        });

        Assert.Equal((true, false, 12), (told, User.IsPrologue(), User.TwLv));
    }
}
