/*
 * Follows one season's icon on the open world map while the clock passes the dates of a made-up
 * schedule. The player is put into the abyss with that season as his own, and the loop then
 * compares the icon's state and opacity with what is due, lets four seconds pass and has the
 * schedule refreshed in between.
 */
namespace Tovrin.Tests.Map;

public sealed class AbyssIconTests : RowTest
{
    [Fact]
    public void In_the_abyss_the_map_shows_the_season_as_it_ends_and_then_the_next()
    {
        TextMaker.Teach();
        SampleGame.NewPlayer();
        var now = APIManager.GetNowUnixTime();
        // The loop looks after about 0, 4 and 8 seconds: before the end at 3, between it and the
        // reward time at 6, and in the gap before the next season starts at 900.
        Rows("AbyssSchedule", ["this", $"endTime={now + 3}", $"rewardTime={now + 6}"], ["next", $"startTime={now + 900}", $"endTime={now + 1000}"]);
        (UserDataManager.User.CurrentWorld, UserDataManager.UserAbyss.AbsSeasonKey) = (Logic_Abyss.World, "this");
        UserDataManager.UserAbyss.OnStart();
        UserDataManager.UserAbyss.AbsSeasonEnd = UserDataManager.UserAbyss.AbsSeasonReward = true;
        UIStateManager.Instance.SetNextStateImmediately<EmptyScreen>();
        UIStateManager.Send(EventMessageKeys.OpenWorldMapPopup);
        var icon = Assert.Single(UIManager.Instance.PopupCanvas.GetAllBelow<UIWorldAbyssIcon>(alsoInactive: false));

        foreach (var (state, opacity) in new[] { (AbyssEventState.Open, 1), (AbyssEventState.End, 1), (AbyssEventState.Wait, 0.5f) })
        {
            Assert.Equal((state, opacity), (icon.selectState, icon.MainImg.Tint.A));
            Frame.Run(3.5);
            UserDataManager.UserAbyss.abyssSchedule.OnRefresh();
            // Gives the icon time to take up the refreshed state before it is looked at again.
            Frame.Run(0.5);
        }
    }
}
