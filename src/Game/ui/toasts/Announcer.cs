namespace Tovrin;

/// <summary>
/// Says one thing at a time. News wait for each other, and until no popup is open. The answer to a press comes at once, in the place of
/// what stands; only a new button or somebody who speaks is let finish. What opens a popup by itself first asks whether he <see cref="MakesWay"/>.
/// </summary>
public sealed class Announcer : Component
{
    /// <summary>It has been read by then, and leaves if somebody waits.</summary>
    private const float ReadSeconds = 1.8f;

    /// <summary>Later it is no news any more.</summary>
    private const float FreshSeconds = 10;

    private readonly List<Message> _waiting = [];
    private Message? _standing;
    private Announcement? _toast;
    private double _shownAt;
    private long _askedAt = -2;

    private static bool IsPlayerTaken => UIStateManager.IsValid() && UIStateManager.Instance.GetCurState() is { } screen
        && (screen.FindSubPopup(typeof(UIBtnAnimPopupState)) ?? screen.FindSubPopup(typeof(UIDialogPopupState))) is not null;

    private bool IsRead => Clock.Time - _shownAt >= ReadSeconds;

    /// <param name="show">Puts it on the screen.</param>
    public void Tell(string words, Func<Announcement?> show)
    {
        // Whoever goes out and in again reads the camp's name once.
        if (_standing?.Words == words || _waiting.Exists(message => message.Words == words)) return;
        _waiting.Add(new Message(words, show, IsAnswer: false, Clock.Time));
        TakeTurn();
    }

    public void Answer(string words, Func<Announcement?> show)
    {
        _waiting.RemoveAll(static message => message.IsAnswer);
        _waiting.Insert(0, new Message(words, show, IsAnswer: true, Clock.Time));
        if (!IsPlayerTaken) Interrupt();
        TakeTurn();
    }

    /// <summary>Whether a popup may open by itself now. Until then all that is said is kept short.</summary>
    public bool MakesWay()
    {
        _askedAt = Clock.Frame;
        return _standing is null && (_waiting.Count == 0 || OpenPopups.Any());
    }

    protected override void OnStep()
    {
        if (_toast is not null && !PoolManager.UIPool.IsSpawned(_toast)) (_standing, _toast) = (null, null);
        if (_standing is { IsAnswer: false } && OpenPopups.Any()) Interrupt();
        else if (IsRead && (_waiting.Count > 0 || Clock.Frame - _askedAt <= 1)) _toast?.Withdraw();
        _waiting.RemoveAll(static message => !message.IsAnswer && Clock.Time - message.Since > FreshSeconds);
        TakeTurn();
    }

    private void TakeTurn()
    {
        if (_standing is not null || _waiting is not [var next, ..] || (next.IsAnswer ? IsPlayerTaken : OpenPopups.Any())) return;
        _waiting.RemoveAt(0);
        (_toast, _shownAt) = (next.Show(), Clock.Time);
        if (_toast is not null) _standing = next;
    }

    /// <summary>News that nobody can have read yet are told again.</summary>
    private void Interrupt()
    {
        if (_standing is { IsAnswer: false } news && !IsRead) _waiting.Insert(_waiting.FindIndex(static message => !message.IsAnswer) is >= 0 and var first ? first : _waiting.Count, news);
        _toast?.Leave();
        (_standing, _toast) = (null, null);
    }

    private sealed record Message(string Words, Func<Announcement?> Show, bool IsAnswer, double Since);
}
