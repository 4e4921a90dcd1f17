/*
 * Lets a Presser try button after button and fails with the list of those that gave no answer. The
 * loop goes on pressing while there is something left in the world, backs out with Escape
 * otherwise, and calls the machine player when the field stays hindered without a popup. It ends
 * in a free field, at the limit of turns or when the game quits.
 */
using Tovrin.Tests.Machine;

namespace Tovrin.Tests.Impatience;

/// <summary>A press that changes nothing and says nothing must not exist. TOVRIN_EVENING names the data folder of a played day to look at instead of the sample.</summary>
public class SilentPressTrial : DaysTest
{
    private const double SecondsToGetBack = 200;

    [Fact]
    public void Every_button_answers()
    {
        // An empty variable counts as none, and the sample is used.
        if (Environment.GetEnvironmentVariable("TOVRIN_EVENING") is { Length: > 0 } evening)
        {
            GoOnFrom(evening);
            KillAndLaunch(Start.AddDays(Diary.Day - 1).AddHours(21) - Time.GetUtcNow());
            Until(static () => WorldScene.IsRunning || Eyes.Named("Guest") is not null, "the title stands");
        }
        else StartInWorld(ImpatienceTrial.MakeWellOff);
        Faults.Strict = false;

        GetBack();
        var presser = new Presser(Play, Hand);
        for (var turns = 0; turns < Trials.Rounds(500, 3000) && !HostApplication.IsQuitting; turns++)
        {
            Pointer.Source = Hand;
            if (presser.PressNext() && MapManager.Instance.IsWorld && !UserDataManager.UserTutorial.IsPlaying()) continue;
            if (Eyes.Popup is null && !Flaws.Hindrances().Any()) break;
            Hand.Tap(Key.Escape);
            Play(1);
            if (Eyes.Popup is null && Flaws.Hindrances().Any()) GetBack();
        }
        TestContext.Current.TestOutputHelper?.WriteLine($"{presser.Count} buttons pressed");
        Assert.True(presser.Silent.Count == 0, string.Join('\n', presser.Silent));
    }

    private static void GetBack()
    {
        var player = MachinePlayer.TakeOver("the way back", static () => HostApplication.IsQuitting || !Flaws.Hindrances().Any(), SecondsToGetBack, followsQuests: false);
        // Waits 60 seconds longer than the player's own patience, so he gives up first and the
        // wait doesn't time out before him.
        Until(() => player.IsDone || player.Failure is not null, "he is back in the field", SecondsToGetBack + 60);
    }
}
