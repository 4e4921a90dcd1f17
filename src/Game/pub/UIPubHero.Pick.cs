using System.Collections;

namespace Tovrin;

/// <summary>A pick: it is drawn and saved first; the light that wanders over the cards only tells the result.</summary>
public sealed partial class UIPubHero
{
    private const int MostTries = 21, LightPasses = 8, ReviewAtLineUp = 7;
    private const string Teacher = "Unit000032";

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

    public void OnClickSkip() => _skips = true;

    protected override void ShowFrame(bool directing)
    {
        base.ShowFrame(directing);
        BlockObj.SetActive(directing);
        Tween.StopAll(CharacterFrame);
        Tween.Move(CharacterFrame, new Vector2(0, directing ? 110 : 0), UIPubPopupView.SlideSeconds).With(Ease.InOutCubic);
        Tween.Scale(CharacterFrame, directing ? 1.1f : 1, UIPubPopupView.SlideSeconds).With(Ease.InOutCubic);
        Tween.Fade(BlackCover, directing ? 0.75f : 0, UIPubPopupView.SlideSeconds);
        Tween.Fade(Dusk, directing ? 0.55f : 0, UIPubPopupView.SlideSeconds);
    }

    private IEnumerator CorPurchase()
    {
        if (PubDraw.GetRandomHero(PubCounter.Cards, userShop.ConfirmIndex) is not { } card) yield break;
        var (cell, boughtBefore, mileage) = (Cells[PubCounter.Cards.IndexOf(card)], PubCounter.Bought, PubCounter.Mileage(card));
        var inPlay = Cells.Where((_, seat) => PubCounter.Cards.ElementAtOrDefault(seat) is { Purchase: false }).ToList();
        var isStranger = UserDataManager.UserHero.FindHero(card.Key) is null;
        _asksForReview |= userShop.PubCount == ReviewAtLineUp;
        BeginPurchase();

        for (var tries = 0; tries < MostTries && !card.Purchase; tries++)
        {
            var save = PubCounter.PickAsync(card);
            yield return Wait.Until(() => save.IsCompleted);
            save.Forget();
            if (!card.Purchase) yield return Wait.Seconds(0.1);
        }
        if (!card.Purchase)
        {
            Toast.Show("LocalizeUICommon000050");
            SoundManager.OnPlay(Music);
            ResetHero();
            EndPurchase();
            _isPicking = IsLocked = false;
            yield break;
        }
        Record(card, boughtBefore, isStranger);

        yield return Wait.Seconds(UIPubPopupView.SlideSeconds);
        yield return inPlay.Count > 1 ? Roulette(inPlay, cell) : Wait.Seconds(0.25);
        yield return Reveal(cell, isStranger);

        var isSpent = ResetHero();
        EndPurchase();
        if (isSpent) Cells.ForEach(static one => one.SetRate(false));
        yield return Wait.Seconds(UIPubPopupView.SlideSeconds);
        _isPicking = false;
        IsLocked = _isResetting;
        if (PubCounter.IsRegular) ShowMileage(cell, mileage);
        SaveLocally();
        if (isSpent) yield break;
        UIStateManager.Send(EventMessageKeys.WAIT_CURTAIN);
        UIStateManager.Send(EventMessageKeys.COMPLETE_DRAW);
    }

    private void BeginPurchase()
    {
        (_isPicking, IsLocked, _skips) = (true, true, false);
        _timer?.Stop();
        SoundManager.OnPlay("BGM_0006");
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

    /// <summary>Told as soon as the pick is saved, so that nothing is lost when the show is cut short.</summary>
    private static void Record(PubHeroData card, int boughtBefore, bool isStranger)
    {
        var quests = UserDataManager.UserQuest;
        quests.AddQuest(QUEST_TYPE.PUB, null, 1);
        quests.AddInstantQuest(INSTANT_QUEST.PUB, 1);
        quests.AddGuideQst(GUIDE_QUEST.PUB, 1);
        SaveLocally();

        if (isStranger && card.Key == Teacher) LogManager.Send(LogData.Create("Log_ET_FEATHERCORBIN_ACQUISITION"));
        LogManager.Send(LogData.Create("Log_PUB_GET").Add(ParameterKey.PLAY_CAT, "PUB").Add(ParameterKey.TYPE, "GET")
            .Add(ParameterKey.TRY_CNT, boughtBefore).Add(ParameterKey.APPEAR_HEROES, PubCounter.GetLogHeroesStr())
            .Add(ParameterKey.GET_HERO, card.Key).Add(ParameterKey.HERO_GRADE, card.Grade.ToString())
            .Add(ParameterKey.HERO_CNT, card.GetTotalPubHeroCardCont()).Add(ParameterKey.CNT, userShop.PubCount));
        LogManager.Send(LogData.Create("Log_ET_PUP_GET_COUNT"));
    }

    /// <summary>The pick goes on the tab.</summary>
    private void ShowMileage(UIPubCardCell from, int mileage)
    {
        PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, nameof(RESOURCE_TYPE.PUB_MILEAGE), mileage);
        var flight = new SequenceData(nameof(RESOURCE_TYPE.PUB_MILEAGE), mileage, mileage, from.MilePlace, MileShopBtn);
        UIManager.Instance.ShowSequence(flight, SEQUENCE_TYPE.SPREAD);
    }

    private static void SaveLocally() => UserDataManager.Instance.OnSaveData(UserDataType.USER | UserDataType.HERO | UserDataType.SHOP);

    /// <summary>Ever slower. Every other time the light seems to stop one card early, and then moves on after all.</summary>
    private IEnumerator Roulette(List<UIPubCardCell> cells, UIPubCardCell drawn)
    {
        var teases = Chance.Range(0, 2) == 0;
        var last = (cells.Count * (LightPasses - 1)) + cells.IndexOf(drawn) - (teases ? 1 : 0);
        var seconds = 0.05;
        for (var step = 0; step <= last && !_skips; step++, seconds += 0.01)
        {
            LightUp(cells[step % cells.Count]);
            SoundManager.OnPlay("SOUND_CARD_0002");
            if (step < last || teases) yield return Pause(seconds + (step >= last - 1 ? 0.4 : 0));
        }
        LightUp(drawn);
        yield return Pause(0.4);
    }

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
        LightUp(cell);
        // The tune of the box ends with its last line, whenever the light has stopped.
        SoundManager.OnStopBGM();
        SoundManager.OnPlay("SOUND_CARD_0005");
        SoundManager.OnPlay(cell.GetCellGrade() == GRADE_TYPE.LEGEND ? "SOUND_CARD_0004" : "SOUND_CARD_0003");
        Pollen.SetActive(true);
        GetText.Text = UtilDunmere.LocalizeFormat(isStranger ? "LocalizeHeroScreen_Joins" : "LocalizeHeroScreen_LeavesCards", cell.HeroName);
        GetBanner.SetActive(true);
        GetBanner.LocalScale = Vector2.Zero;
        Tween.Scale(GetBanner, 1, 0.3f).With(Ease.OutBack);
        yield return cell.CorPurchase();
        SoundManager.OnPlay(Music);
        yield return Wait.Seconds(1);

        if (!isStranger)
        {
            yield return Wait.Seconds(0.75);
            yield break;
        }
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(cell.Key));
        yield return null;
        // Only for what lies on the pub: an earlier newcomer may still be waiting under it, where nobody can close him.
        yield return Wait.While(static () => UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIPubPopupState))?.NextState is not null);
    }
}
