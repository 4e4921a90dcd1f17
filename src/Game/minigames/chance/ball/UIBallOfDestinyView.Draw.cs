/*
 * Plays the opening of one ball. After a click that BallStart accepts, CorOnClickBall waits for
 * WoolBoard.Open, which settles prize and cost in the save, and only then shows the unravelling,
 * the reward popup, a possible win and the moth. IsBallStart is raised for the whole run, which
 * blocks other clicks and holds back OnRefresh.
 */
using System.Collections;

namespace Tovrin;

// The show of one ball, and the moth.
public partial class UIBallOfDestinyView
{
    private const float MothSeconds = 1.5f;

    private SceneObject eventEffect = null!;
    private SceneObject resultPopup = null!;
    private Picture resultPopupImage = null!;
    private Label txtresultPopup = null!;
    private bool IsBallStart;

    public void OnClickBall(int ballIndex)
    {
        if (IsFreeAndOnline() && _board.BallStart(ballIndex)) StartRoutine(CorOnClickBall(ballIndex));
    }

    private IEnumerator CorOnClickBall(int ballIndex)
    {
        IsBallStart = true;
        var opening = _board.Open(ballIndex);
        yield return opening;
        if (opening.Result is not { key: { } item } ball)
        {
            IsBallStart = false;
            yield break;
        }
        InitLucky();
        // Written here because OnRefresh is held back during the show, and the tickets are already
        // spent.
        txtTotalJewel.Text = $"{WoolBoard.ticket}";
        yield return balls[ballIndex].OnClickBall(ball);
        // Open has stored the multiplier in the ball: a count of 5 opened at ×3 gives 15.
        var prize = new RewardData(item, ball.rewardCount * ball.ballSacle);
        if (!WoolBoard.RaisesScale(ball))
        {
            UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create([prize]));
            // Gives the popup time to appear, as the wait below would end at once if it were not
            // yet among the open ones.
            yield return Wait.Frames(2);
            yield return Wait.While(static () => OpenPopups.Any(EventMessageKeys.OpenCompensationPopup));
        }
        if (_board.GetReward(ball)) ShowResult(prize);
        // Must fall before ShowBoard, whose OnRefresh would otherwise return without renewing
        // prices and target.
        IsBallStart = false;
        ShowBoard();
        if (WoolBoard.SetLuckyChance(WoolBoard.IsMultiplier(item))) SendMoth();
    }

    private void ShowResult(RewardData prize)
    {
        resultPopupImage.Sprite = ResourceManager.GetSprite(TableAccess.GetTableItemData(prize.RewardID)?.image);
        txtresultPopup.Text = $"{prize.RewardAmount}";
        resultPopup.SetActive(true);
        SoundManager.OnPlay("SOUND_ETC_0002");
    }

    /// <summary>The moth sits on its ball, if it has one.</summary>
    private void InitLucky()
    {
        Tween.StopAll(eventEffect);
        var ball = balls.ElementAtOrDefault(WoolBoard.luckyIndex);
        eventEffect.SetActive(ball is not null);
        if (ball is null) return;
        eventEffect.SetParent(ball.Object);
        eventEffect.LocalPosition = Vector2.Zero;
    }

    private void SendMoth()
    {
        InitLucky();
        Layouts.Refresh();
        // The perch is read after the layout is refreshed and before the moth is put on the reset
        // button, from where it jumps back. SetLuckyChance has returned true by then, so
        // luckyIndex points to a closed ball.
        var perch = eventEffect.Position;
        eventEffect.Position = btnReset.Position;
        Tween.Jump(eventEffect, perch, -200, MothSeconds).With(Ease.InOutSine);
        UIManager.Instance.SetTargetTrail(btnReset.Position, balls[WoolBoard.luckyIndex].Object, MothSeconds, Object.Parent, 2);
    }
}
