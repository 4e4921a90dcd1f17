namespace Tovrin.Tests.World;

/// <summary>Two heroes at the first fire, with all lessons behind them.</summary>
public abstract class FieldTest : PlayTest
{
    protected FieldTest()
    {
        StartSample(() =>
        {
            SampleGame.NewPlayer();
            User.IsCamp = User.IsReturn = 1;
            UserDataManager.UserHero.AddHero("Unit000002", "", 0, 1, 1);
            foreach (var lesson in UserDataManager.UserTutorial.TutorialDatas) lesson.complete = true;
        });
        Until(() => Party.Control && Screen.IsEmptyPopup(), "the player steers");
        Play(0.1);
        Fire = Party.Object.Position;
    }

    protected Vector2 Fire { get; }

    protected static MapManager Maps => MapManager.Instance;

    protected static Vector2 Camera => CameraManager.Instance.Object.Position;

    /// <summary>To the beasts of the first quest, away from the fire.</summary>
    protected static void GoAfield()
    {
        var hunt = UserDataManager.UserQuest.CurrentQuest!.TableQuestData!;
        RunningGame.MoveTo(new Vector2(hunt.hintPosX, hunt.hintPosY));
        Play(0.5);
    }

    /// <summary>Notes every message that the screen gets from now on.</summary>
    protected static List<string> Listen() => UIStateManager.Instance.AddSubStateImmediately<Listener>()!.Heard;

    private sealed class Listener : BaseUISubState
    {
        public List<string> Heard { get; } = [];

        public override void OnEvent(EventMessage msg) => Heard.Add(msg.Msg);
    }
}
