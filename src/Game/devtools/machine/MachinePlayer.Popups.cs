using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>What it does with popups: it reads talks, buys what the quest asks for, follows red dots, and closes all else.</summary>
public sealed partial class MachinePlayer
{
    /// <summary>Seconds between two looks at the same red dot.</summary>
    private const double ErrandSeconds = 45;

    private const int IdleGold = 1500;

    /// <summary>Cards that it turns in one visit to the pub.</summary>
    private const int Picks = 5;

    /// <summary>The pub and the party have no dot, so it looks in now and then.</summary>
    private const double RoundSeconds = 180;

    /// <summary>Parts of the names of buttons that end a popup and cost nothing, the most harmless first.</summary>
    private static readonly string[] WaysOut = ["Close", "Cancel", "Done", "Keep", "Spin", "Skip", "Exit", "Ok"];

    /// <summary>A person needs this long to take in a new popup.</summary>
    private const double ReadingSeconds = 1;

    private readonly Dictionary<string, double> _nextErrand = [];
    private readonly HashSet<string> _raised = [];
    private UIBasePopupView? _read;
    private string _hero = "";
    private int _picks;
    private bool _hasTakenParcels;
    private int _triesToLeave;

    /// <summary>Moves made in the popup that is open.</summary>
    private int _moves;

    /// <summary>It could not pay, and earns something first.</summary>
    private double _poorUntil;

    /// <summary>It was shown where to get more, and leaves the popup that asked for it, too.</summary>
    private double _leavingUntil;

    private async Task<bool> RunErrand()
    {
        foreach (var key in (string[])["FOCUS_MAIL", "FOCUS_MANAGE", "FOCUS_TRAINING", "FOCUS_PUB", "FOCUS_PARTY"])
        {
            if (Clock.RealTime < _nextErrand.GetValueOrDefault(key)) continue;
            Func<Button, bool> calls = key switch
            {
                "FOCUS_PUB" or "FOCUS_MANAGE" when Eyes.Saves(RESOURCE_TYPE.GOLD) => static _ => false,
                "FOCUS_PUB" => _ => Eyes.Gold >= IdleGold && !Diary.LastDone.ContainsKey(nameof(PubChore)),
                "FOCUS_PARTY" => static _ => Eyes.CanBetterParty,
                "FOCUS_MANAGE" => Eyes.HasArrow,
                "FOCUS_TRAINING" => static button => Eyes.HasDot(button) && !Eyes.Saves(RESOURCE_TYPE.STONE),
                _ => Eyes.HasDot,
            };
            if (Eyes.Marked(key).FirstOrDefault(calls) is not { } button) continue;
            _nextErrand[key] = Clock.RealTime + (key is "FOCUS_PUB" or "FOCUS_PARTY" ? RoundSeconds : ErrandSeconds);
            _picks = 0;
            return await Press(button);
        }
        return false;
    }

    /// <param name="onlyLeaves">A chore has been here, and is done with it.</param>
    private async Task Answer(BaseUISubState popup, bool onlyLeaves = false)
    {
        _doing = $"answering {popup.GetType().Name}";
        await LetGo();
        if (_read != popup.OwnerView)
        {
            (_read, _moves, _triesToLeave) = (popup.OwnerView, 0, 0);
            if (popup is UIDefeatPopupState) LickWounds();
            if (!onlyLeaves) await Delay.RealSeconds(ReadingSeconds);
            return;
        }
        _moves++;
        if (Eyes.Screen?.FindSubPopup(typeof(UISleepModeState)) is { OwnerView: { } night }) await Wake(night);
        else if (onlyLeaves) await Leave(popup);
        else if (_chores.Select(chore => chore.Answer(popup)).FirstOrDefault(static move => move is not null) is { } move) await move;
        else if (popup is UIDialogPopupState) await TapAnywhere();
        else await (PopupRoutes.All.FirstOrDefault(route => route.State == popup.GetType())?.Message switch
        {
            OpenFadeSoftPopup => Task.CompletedTask,
            _ when popup is UITermsPopupState => Press(Eyes.Named("Accept")),
            OpenPortraitPopup when Eyes.Named("Cancel") is null && Eyes.Named("Sign") is { } sign => Sign(sign),
            OpenFocusPopup or OpenBtnAnimPopup or OpenNewHeroPopup or OpenDefeatPopup => TapAnywhere(),
            OpenItemNaviPopup => GiveUp(),
            _ when Clock.RealTime < _leavingUntil => Leave(popup),
            OpenMailPopup when _moves == 1 => Press(Eyes.Marked("FOCUS_MAIL_ALL").FirstOrDefault()),
            OpenHeroManagementPopup => RaiseHeroes(),
            OpenHeroInfoPopup when _moves <= 6 && Eyes.CanRaise(_hero) => Press(Eyes.Marked("FOCUS_HERO_LEVELUP").FirstOrDefault() ?? Eyes.Named("Contract")),
            OpenIdleRewardPopup when !_hasTakenParcels && _moves <= 10 => TakeParcels(),
            OpenTrainingPopup => Train(),
            OpenPubPopup when Eyes.Named("Draw") is null && (Asks(QUEST_TYPE.PUB) || (_picks < Picks && Eyes.Gold >= IdleGold / 2)) => Pick(),
            OpenBonfirePopup when _moves == 3 => Press(Eyes.Marked("FOCUS_PARTY_AUTO").FirstOrDefault()),
            OpenBonfirePopup when _moves < 3 => Finish(_hand),
            OpenTeleportPopup when popup.OwnerView is UITeleportPopupView towns => Ring(towns),
            _ => Leave(popup),
        });
    }

    /// <summary>After a defeat it looks at once for what would make the party stronger.</summary>
    private void LickWounds()
    {
        Diary.Defeats++;
        _nextErrand.Clear();
    }

    private static bool Asks(QUEST_TYPE type) => Eyes.Quest is { IsComplete: false } quest && quest.TableQuestData?.questType == type;

    /// <summary>
    /// Also for popups that it has never seen: by the back key or a tap beside it. One that insists on an answer gets the most harmless,
    /// and in the end each of its buttons in turn.
    /// </summary>
    private async Task Leave(BaseUISubState popup)
    {
        var (round, turn) = Math.DivRem(++_triesToLeave, 5);
        if (turn == 0 && popup is not UIPubPopupState && Eyes.ButtonsIn(_read?.Object).ToList() is { Count: > 0 } buttons)
        {
            var harmless = WaysOut.SelectMany(word => buttons.Where(button => button.Name.Contains(word, StringComparison.Ordinal))).FirstOrDefault();
            await Press(round % 2 == 1 && harmless is not null ? harmless : buttons[(round - 1) / 2 % buttons.Count]);
        }
        else await (turn == 4 || popup.OwnerView?.IsCloseLock == true || UserDataManager.UserTutorial?.IsPlaying() == true ? TapAnywhere() : GoBack());
    }

    private Task Wake(UIBasePopupView night)
    {
        var rail = night.Object.GetBelow<Slider>()!.Object.Layout!.CanvasBox;
        return Finish(_hand.MoveTo(rail.Middle with { X = rail.X + 1 }).Press().MoveTo(rail.Middle).MoveTo(rail.Middle with { X = rail.Right + 20 }).Release(), 1);
    }

    /// <summary>The question for a name takes no other answer.</summary>
    private async Task Sign(Button sign)
    {
        if (_read!.Object.GetAllBelow<TextField>(alsoInactive: false) is not [var field, ..]) return;
        await Finish(_hand.Click(field.Object).Tap(Key.A, control: true).Type("Marrow"));
        await Press(sign);
    }

    private async Task TakeParcels() => _hasTakenParcels = await Press(Eyes.Named("Take"));

    private async Task RaiseHeroes()
    {
        // Those who stay at home get what is left over.
        bool IsWorthIt(string hero) => (Eyes.Walks(hero) || Eyes.Gold > 2 * IdleGold) && _raised.Add(hero);
        var cell = Eyes.Marked("FOCUS_HERO_CELL").FirstOrDefault(button => Eyes.HasDot(button) && IsWorthIt(button.Get<UIFocusKey>()!.DetailKey));
        _hero = cell?.Get<UIFocusKey>()!.DetailKey ?? "";
        if (await Press(cell)) return;
        _raised.Clear();
        await GoBack();
    }

    private async Task Train()
    {
        var next = Eyes.Marked("FOCUS_TRAINING_BUY").FirstOrDefault() ?? Eyes.Marked("FOCUS_TRAINING_STEP").LastOrDefault(Eyes.CanTrain);
        if (_moves <= 16 && await Press(next)) return;
        if (_moves > 2) await (Asks(QUEST_TYPE.TRAINING) ? LeavePoor() : GoBack());
    }

    /// <summary>The show after a pick takes its time, and a tap hurries it.</summary>
    private async Task Pick()
    {
        if (Eyes.Marked("FOCUS_PUB_PICK").FirstOrDefault() is not { } pick)
            await Press(Eyes.ButtonsIn(_read?.Object).FirstOrDefault(static button => button.Name is "Curtain" or "BlockObj"));
        else if (_moves >= 60) await LeavePoor();
        // Only the first card of a round is paid in gold.
        else if (PubCounter.Currency != RESOURCE_TYPE.GOLD) await Press(Eyes.Marked("FOCUS_PUB_RESET").FirstOrDefault() ?? Eyes.Named("DiscardBtn"));
        else if (await Press(pick)) _picks++;
    }

    private Task GiveUp()
    {
        _leavingUntil = Clock.RealTime + (3 * ReadingSeconds);
        return LeavePoor();
    }

    private Task LeavePoor()
    {
        _poorUntil = Clock.RealTime + ErrandSeconds;
        return GoBack();
    }
}
