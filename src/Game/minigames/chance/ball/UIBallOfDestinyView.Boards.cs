/*
 * Leads the basket from one board to the next. A prize chosen in the selection popup goes to
 * WoolBoard.Choose; CorStartEffect then saves, drops the prizes in on dummy balls and puts up
 * Block. A click on Block starts CorBlockEnd, which whirls the dummies away and deals out the real
 * balls. isStartCorEffect stays raised across both coroutines and the wait between them, so the
 * view is busy until the second one ends or the save is refused.
 */
using System.Collections;

namespace Tovrin;

// From one board to the next: the choice of a target, the opening show, the reset.
public partial class UIBallOfDestinyView
{
    private const int ChooseButtons = 0, NextBoardButtons = 1, LookButtons = 2;

    private List<DestinyBall> Dummys = [];
    private SceneObject btnReset = null!;
    private SceneObject Block = null!;
    private SceneObject effect = null!;
    private SceneObject Lighteffect = null!;
    private bool isStartCorEffect;

    public void OnClickUserSelectReward()
    {
        if (IsFreeAndOnline()) ShowUserSelectPopup(ChooseButtons);
    }

    public void OnClickShowList()
    {
        if (IsBusy) return;
        if (WoolBoard.IsSelect()) OpenChoice(null, LookButtons);
        else Toast.Show("LocalizeUICommon000077");
    }

    public void OnClickBlock()
    {
        // Only the first click counts: Block goes off at once, so CorBlockEnd cannot run twice
        // over the same dummies.
        if (!Block.IsSwitchedOn) return;
        Block.SetActive(false);
        StartRoutine(CorBlockEnd());
    }

    public void OnClickReset()
    {
        if (!IsFreeAndOnline()) return;
        if (!WoolBoard.IsSelect()) Toast.Show("LocalizeUICommon000077");
        else if (_board.FreeResetAll(isFree: false)) ShowBoard();
    }

    public void OnClickContinueGame()
    {
        resultPopup.SetActive(false);
        // The upload is not awaited, so play goes on whatever its result.
        WoolBoard.CorSave().Forget();
    }

    public void OnClickNextLevel()
    {
        if (!APIManager.IsInternetConnected(true)) return;
        resultPopup.SetActive(false);
        // Comes before ShowBoard, which would otherwise show the opened balls of the old board
        // again.
        WoolBoard.ResetData();
        ShowBoard();
        ShowUserSelectPopup(NextBoardButtons);
    }

    private static void OpenChoice(Action<string, bool, string, int>? onChosen, int buttons) => UIStateManager.Send(EventMessageKeys.OpenEventItemSelectPopup,
        UIEventItemSelectPopupParam.Create(new EventItemData(WoolBoard.Saved.selectItem), onChosen, onChosen is not null, buttons, WoolBoard.Category));

    private void ShowUserSelectPopup(int buttons) => OpenChoice((item, isEmpty, _, count) =>
    {
        if (isEmpty) return;
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIEventItemSelectPopupState));
        // A show may have begun while the popup was open, and Choose would exchange the saved
        // balls beneath it.
        if (IsBusy) return;
        _board.Choose(item, count);
        ShowBoard();
        StartRoutine(CorStartEffect());
    }, buttons);

    private void SetShowRunning(bool runs)
    {
        isStartCorEffect = runs;
        btnReset.SetActive(!runs);
    }

    /// <summary>The prizes drop in, in an order that tells nothing, and wait to be wound up.</summary>
    private IEnumerator CorStartEffect()
    {
        SetShowRunning(true);
        yield return Wait.Seconds(0.1);
        var save = WoolBoard.CorSave();
        yield return save;
        // A refused save skips only the show. ShowBoard has already laid out the new board wound
        // up, so lowering the flag is enough to free the view.
        if (!save.Result)
        {
            SetShowRunning(false);
            yield break;
        }
        // The shuffle works on a copy; done on the saved list, it would move the prizes to other
        // positions.
        var prizes = WoolBoard.Saved.selectItems.ToList();
        prizes.Shuffle();
        balls.ForEach(static ball => ball.Object.SetActive(false));
        using var show = Shows.Begin();
        foreach (var (dummy, prize, ball) in Dummys.Zip(prizes, balls))
        {
            dummy.DropIn(prize, ball.Object.Position);
            SoundManager.OnPlay("SOUND_EVENT_CARD_0003");
            yield return Wait.Seconds(0.1);
        }
        Block.SetActive(true);
    }

    private IEnumerator CorBlockEnd()
    {
        using var show = Shows.Begin();
        yield return Wait.Seconds(0.2);
        foreach (var dummy in Dummys.Select(static dummy => dummy.Object))
        {
            var from = dummy.LocalPosition;
            // Each dummy spirals into the origin of its parent while it shrinks: at part 0.5 it is
            // turned by 200, at half its distance and at scale 0.65. DropIn sets the scale back to
            // one for the next show.
            Tween.Value(0, 1, 0.6f, part => (dummy.LocalPosition, dummy.LocalScale) = (from.Turned(400 * part) * (1 - part), new Vector2(1 - (0.7f * part))), dummy).With(Ease.InQuad);
        }
        SoundManager.OnPlay("SOUND_EVENT_CARD_0002");
        // This wait and the next add up to the 0.6 seconds of the whirl, so the light comes on as
        // the dummies meet.
        yield return Wait.Seconds(0.2);
        effect.SetActive(true);
        yield return Wait.Seconds(0.4);
        Lighteffect.SetActive(true);
        yield return Wait.Seconds(0.1);
        Dummys.ForEach(static dummy => dummy.Object.SetActive(false));
        ShowBoard();
        foreach (var ball in balls.Select(static ball => ball.Object))
        {
            // ShowBoard has just made the hidden balls visible again; each starts from the effect
            // and slides to the zero of its own parent.
            ball.Position = effect.Position;
            Tween.Move(ball, Vector2.Zero, 0.25f).With(Ease.OutBack);
        }
        effect.SetActive(false);
        yield return Wait.Seconds(0.25);
        Lighteffect.SetActive(false);
        SetShowRunning(false);
    }
}
