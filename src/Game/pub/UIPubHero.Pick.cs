/*
 * Carries a pick from the press of the button to the unlocked pub. CorPurchase draws, locks the
 * pub and waits for the save, and only then lets Roulette wander, Reveal play the card's own show
 * and Introduce present a newcomer. BeginPurchase and EndPurchase frame this on success and on
 * failure alike. _isPicking keeps the countdown and the price count from interfering meanwhile,
 * and _skips, shared with the curtain, cuts the pauses short.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A pick: it is drawn and saved first; the light that wanders over the cards only tells the result.</summary>
public sealed partial class UIPubHero
{
    private const int LightPasses = 8, ReviewAtLineUp = 7;

    private SceneObject CharacterFrame = null!;
    private SceneObject BlockObj = null!;
    private Picture BlackCover = null!;
    private Picture Dusk = null!;
    private SceneObject SpotLight = null!;
    private SceneObject GetBanner = null!;
    private Label GetText = null!;
    private SceneObject Pollen = null!;
    private bool _isPicking;
    private bool _skips;

    /// <summary>
    /// The price is checked before the routine starts, so a pick that cannot be paid locks nothing.
    /// Without a connection only a running lesson reacts, by closing the pub and lifting the block.
    /// </summary>
    public void OnClickPurchase()
    {
        if (IsLocked || instantLock || APIManager.Instance.IsAsyncServer()) return;
        if (APIManager.IsInternetConnected(true))
        {
            if (UserDataManager.User.CheckResource(PubCounter.Currency, PubCounter.Price, true)) StartRoutine(CorPurchase());
        }
        else if (Lessons.IsPlaying())
        {
            UIPubPopupView.Close();
            UIManager.SetBlock(false);
        }
    }

    /// <summary>
    /// Only a flag: the loops and pauses look at it themselves. BeginPurchase and CorCurtain clear
    /// it for the next show.
    /// </summary>
    public void OnClickSkip() => _skips = true;

    protected override void ShowFrame(bool directing)
    {
        base.ShowFrame(directing);
        BlockObj.SetActive(directing);
        // An opposite slide may still be running and would pull the frame the other way.
        Tween.StopAll(CharacterFrame);
        Tween.Move(CharacterFrame, new Vector2(0, directing ? 110 : 0), UIPubPopupView.SlideSeconds).With(Ease.InOutCubic);
        Tween.Scale(CharacterFrame, directing ? 1.1f : 1, UIPubPopupView.SlideSeconds).With(Ease.InOutCubic);
        Tween.Fade(BlackCover, directing ? 0.75f : 0, UIPubPopupView.SlideSeconds);
        Tween.Fade(Dusk, directing ? 0.55f : 0, UIPubPopupView.SlideSeconds);
    }

    private IEnumerator CorPurchase()
    {
        // Nothing is locked yet, so there is nothing to undo.
        if (PubPick.Draw() is not { } pick) yield break;
        var cell = Cells[pick.Seat];
        // Listed before the save, which marks the drawn card as bought. Taken later, the list
        // would lack that card and Roulette could not find its place.
        var inPlay = Cells.Where((_, seat) => PubCounter.Cards.ElementAtOrDefault(seat) is { Purchase: false }).ToList();
        _asksForReview |= userShop.PubCount == ReviewAtLineUp;
        BeginPurchase();

        var save = pick.Save(() => this.Exists());
        yield return Wait.Until(() => save.IsCompleted);
        save.Forget();
        // Whether the save went through is read from the card. If not, the line-up is laid out
        // again, the frame and timer are restored and the pub is unlocked.
        if (!pick.Card.Purchase)
        {
            Toast.Show("LocalizeUICommon000050");
            ResetHero();
            EndPurchase();
            _isPicking = IsLocked = false;
            yield break;
        }

        using (Shows.Begin())
        {
            SoundManager.OnPlay("BGM_0006");
            yield return Wait.Seconds(UIPubPopupView.SlideSeconds);
            // With a single card left there is nothing to choose between, so a short wait takes
            // the place of the light.
            yield return inPlay.Count > 1 ? Roulette(inPlay, cell) : Wait.Seconds(0.25);
            yield return Reveal(cell, pick.IsStranger);
        }
        if (pick.IsStranger) yield return Introduce(cell.Key);

        // If this pick used up the line-up, ResetHero has already set _isResetting when it
        // returns, and the lock below then stays on for the curtain.
        var isSpent = ResetHero();
        EndPurchase();
        // A spent line-up gets no refresh, so its old chances would stay on the cards.
        if (isSpent) Cells.ForEach(static one => one.SetRate(false));
        yield return Wait.Seconds(UIPubPopupView.SlideSeconds);
        _isPicking = false;
        IsLocked = _isResetting;
        if (PubCounter.IsRegular) ShowMileage(cell, pick.Mileage);
        PubPick.SaveLocally();
        // The curtain sends its own messages once the new guests are seated.
        if (isSpent) yield break;
        UIStateManager.Send(EventMessageKeys.WAIT_CURTAIN);
        UIStateManager.Send(EventMessageKeys.COMPLETE_DRAW);
    }

    private void BeginPurchase()
    {
        (_isPicking, IsLocked, _skips) = (true, true, false);
        // The countdown must not call for new guests during the pick; EndPurchase starts it again.
        _timer?.Stop();
        Cells.ForEach(static one => one.SetDark(true));
        ShowFrame(directing: true);
    }

    private void EndPurchase()
    {
        GetBanner.SetActive(false);
        SpotLight.SetActive(false);
        Pollen.SetActive(false);
        ShowFrame(directing: false);
        StartTimer();
    }

    /// <summary>The pick goes on the tab.</summary>
    private void ShowMileage(UIPubCardCell from, int mileage)
    {
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, nameof(RESOURCE_TYPE.PUB_MILEAGE), mileage);
        var flight = new SequenceData(nameof(RESOURCE_TYPE.PUB_MILEAGE), mileage, mileage, from.MilePlace, MileShopBtn);
        UIManager.Instance.ShowSequence(flight, SEQUENCE_TYPE.SPREAD);
    }

    /// <summary>Ever slower. Every other time the light seems to stop one card early, and then moves on after all.</summary>
    private IEnumerator Roulette(List<UIPubCardCell> cells, UIPubCardCell drawn)
    {
        var teases = Chance.Range(0, 2) == 0;
        // Seven full rounds and then the way to the card. With 3 cards and the drawn one at index
        // 1, last is 22, which lands on 1; with a tease it is 21, which lands on 0, and the light
        // moves on after the loop.
        var last = (cells.Count * (LightPasses - 1)) + cells.IndexOf(drawn) - (teases ? 1 : 0);
        var seconds = 0.05;
        for (var step = 0; step <= last && !_skips; step++, seconds += 0.01)
        {
            LightUp(cells[step % cells.Count]);
            SoundManager.OnPlay("SOUND_CARD_0002");
            // The pause grows from 0.05 s by 0.01 s a step, with 0.4 s more on the last two. A
            // last step without a tease has none, since the pause after the loop follows directly.
            if (step < last || teases) yield return Pause(seconds + (step >= last - 1 ? 0.4 : 0));
        }
        LightUp(drawn);
        yield return Pause(0.4);
    }

    /// <summary>
    /// Looks at _skips on each check, so a skip also ends a pause that has already begun.
    /// </summary>
    private Wait Pause(double seconds)
    {
        var end = Clock.Time + seconds;
        return Wait.Until(() => _skips || Clock.Time >= end);
    }

    private void LightUp(UIPubCardCell cell)
    {
        Cells.ForEach(one => one.SetDark(one != cell));
        SpotLight.SetActive(true);
        SpotLight.Position = SpotLight.Position with { X = cell.Object.Position.X };
    }

    private IEnumerator Reveal(UIPubCardCell cell, bool isStranger)
    {
        // Needed for the single card too, which no roulette has lit.
        LightUp(cell);
        SoundManager.OnPlay(cell.GetCellGrade() == GRADE_TYPE.LEGEND ? "SOUND_CARD_0004" : "SOUND_CARD_0003");
        Pollen.SetActive(true);
        GetText.Text = UtilDunmere.LocalizeFormat(isStranger ? "LocalizeHeroScreen_Joins" : "LocalizeHeroScreen_LeavesCards", cell.HeroName);
        GetBanner.SetActive(true);
        GetBanner.LocalScale = Vector2.Zero;
        Tween.Scale(GetBanner, 1, 0.3f).With(Ease.OutBack);
        yield return cell.CorPurchase();
        // Replaces the tune that CorPurchase started for the show.
        SoundManager.OnPlay(Music);
        yield return Wait.Seconds(isStranger ? 1 : 1.75);
    }

    private static IEnumerator Introduce(string hero)
    {
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(hero));
        // Gives the popup a frame to open before the wait looks for it.
        yield return null;
        // Only for what lies on the pub: an earlier newcomer may still be waiting under it, where nobody can close him.
        yield return Wait.While(static () => UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIPubPopupState))?.NextState is not null);
    }
}
