using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>What it does with popups: it reads talks, buys what the quest asks for, follows red dots, and closes all else.</summary>
public sealed partial class MachinePlayer
{
    /// <summary>Seconds between two looks at the same red dot.</summary>
    private const double ErrandSeconds = 45;

    private const int IdleGold = 2000;

    /// <summary>A person needs this long to take in a new popup.</summary>
    private const double ReadingSeconds = 1;

    private readonly Dictionary<string, double> _nextErrand = [];
    private readonly HashSet<string> _raised = [];
    private UIBasePopupView? _read;
    private bool _hasPicked;
    private bool _hasTakenParcels;
    private int _triesToLeave;

    /// <summary>Moves made in the popup that is open.</summary>
    private int _moves;

    /// <summary>It could not pay, and earns something first.</summary>
    private double _poorUntil;

    private async Task<bool> RunErrand()
    {
        foreach (var key in (string[])["FOCUS_MAIL", "FOCUS_MANAGE", "FOCUS_TRAINING", "FOCUS_PUB"])
        {
            if (Clock.RealTime < _nextErrand.GetValueOrDefault(key)) continue;
            // The pub has no dot: it is for gold that lies idle.
            if (Eyes.Marked(key).FirstOrDefault(button => key == "FOCUS_PUB" ? Eyes.Gold >= IdleGold : Eyes.HasDot(button)) is not { } button) continue;
            _nextErrand[key] = Clock.RealTime + ErrandSeconds;
            _hasPicked = false;
            return await Press(button);
        }
        return false;
    }

    private async Task Answer(BaseUISubState popup)
    {
        _doing = $"answering {popup.GetType().Name}";
        await LetGo();
        if (_read != popup.OwnerView)
        {
            (_read, _moves, _triesToLeave) = (popup.OwnerView, 0, 0);
            if (popup is UIDefeatPopupState) _defeats++;
            await Delay.RealSeconds(ReadingSeconds);
            return;
        }
        _moves++;
        await (PopupRoutes.All.FirstOrDefault(route => route.State == popup.GetType())?.Message switch
        {
            _ when popup is UIDialogPopupState => TapAnywhere(),
            OpenFadeSoftPopup => Task.CompletedTask,
            _ when popup is UITermsPopupState => Press(Eyes.Named("Accept")),
            OpenFocusPopup or OpenBtnAnimPopup or OpenNewHeroPopup or OpenDefeatPopup => TapAnywhere(),
            OpenMailPopup when _moves == 1 => Press(Eyes.Marked("FOCUS_MAIL_ALL").FirstOrDefault()),
            OpenHeroManagementPopup => RaiseHeroes(),
            OpenHeroInfoPopup when _moves <= 6 => Press(Eyes.Marked("FOCUS_HERO_LEVELUP").FirstOrDefault()),
            OpenIdleRewardPopup when !_hasTakenParcels => TakeParcels(),
            OpenTrainingPopup => Train(),
            OpenPubPopup when Asks(QUEST_TYPE.PUB) || !_hasPicked => Pick(),
            _ => Leave(popup),
        });
    }

    private static bool Asks(QUEST_TYPE type) => Eyes.Quest is { IsComplete: false } quest && quest.TableQuestData?.questType == type;

    /// <summary>By the back key; a popup that insists on an answer gets its first.</summary>
    private async Task Leave(BaseUISubState popup)
    {
        if (++_triesToLeave % 5 == 0 && popup is not UIPubPopupState && await Press(Eyes.ButtonsIn(_read?.Object).FirstOrDefault())) return;
        await (popup.OwnerView?.IsCloseLock == true || UserDataManager.UserTutorial?.IsPlaying() == true ? TapAnywhere() : GoBack());
    }

    private async Task TakeParcels() => _hasTakenParcels = await Press(Eyes.Named("Take"));

    private async Task RaiseHeroes()
    {
        var cell = Eyes.Marked("FOCUS_HERO_CELL").FirstOrDefault(button => Eyes.HasDot(button) && _raised.Add(button.Get<UIFocusKey>()!.DetailKey));
        if (await Press(cell)) return;
        _raised.Clear();
        await GoBack();
    }

    private async Task Train()
    {
        var next = Eyes.Marked("FOCUS_TRAINING_BUY").FirstOrDefault() ?? Eyes.Marked("FOCUS_TRAINING_STEP").LastOrDefault(Eyes.HasDot);
        if (_moves <= 16 && await Press(next)) return;
        if (_moves > 2) await (Asks(QUEST_TYPE.TRAINING) || Asks(QUEST_TYPE.POWER) ? LeavePoor() : GoBack());
    }

    /// <summary>The show after a pick takes its time, and a tap hurries it.</summary>
    private async Task Pick()
    {
        if (Eyes.Marked("FOCUS_PUB_PICK").FirstOrDefault() is not { } pick)
            await Press(Eyes.ButtonsIn(_read?.Object).FirstOrDefault(static button => button.Name is "Curtain" or "BlockObj"));
        else if (_moves >= 30) await LeavePoor();
        // Only the first card of a round is paid in gold.
        else if (PubCounter.Currency != RESOURCE_TYPE.GOLD) await Press(Eyes.Marked("FOCUS_PUB_RESET").FirstOrDefault() ?? Eyes.Named("DiscardBtn"));
        else _hasPicked = await Press(pick);
    }

    private Task LeavePoor()
    {
        _poorUntil = Clock.RealTime + ErrandSeconds;
        return GoBack();
    }
}
