namespace Tovrin;

/// <summary>The rules of one run at the coat stand. Sides are 1 for left and 2 for right; a log without a hook has 0.</summary>
public sealed class LogRun
{
    public const int Left = 1, Right = 2;
    public const int LogCount = 20;

    private const int FeverCombo = 10;
    private const float ComboSeconds = 0.6f;

    /// <summary>A fever protects a little longer than it shows.</summary>
    private const float FeverGrace = 0.2f;

    private readonly List<int> _branches = [0];
    private float _comboTimer, _feverTime, _feverPassed;

    /// <param name="goal">The logs of a stage; 0 for a stand without an end.</param>
    public LogRun(int goal)
    {
        Goal = goal;
        while (_branches.Count < LogCount) Grow();
        _branches[1] = 0;
    }

    public int Goal { get; }

    public int Score { get; private set; }

    /// <summary>Where the hooks are, the lowest log first.</summary>
    public IReadOnlyList<int> Branches => _branches;

    public TimeGauge Gauge { get; } = new(2.4e-4f, 0.01f);

    public int Side { get; private set; } = Left;

    public int Combo { get; private set; }

    public bool IsFever { get; private set; }

    public bool IsDead { get; private set; }

    public bool CanRevive { get; private set; } = true;

    public bool IsCleared => Goal > 0 && Score >= Goal;

    public bool IsOver => IsDead || IsCleared;

    /// <summary>Near the goal only the logs that are still to be cut stand, under a cap.</summary>
    public int Standing => Goal > 0 ? Math.Min(LogCount, Goal - Score) : LogCount;

    public bool IsFlaring => IsFever && _feverPassed < _feverTime / 2;

    /// <summary>Fills with the combo, and empties with the fever.</summary>
    public float Ring => IsFever ? MathF.Max(0, 1 - (_feverPassed / MathF.Max(0.01f, _feverTime - _feverPassed))) : (float)Combo / FeverCombo;

    /// <summary>A hook that comes down on this side hits before the log counts; one that hangs there already, afterwards.</summary>
    public void Chop(int side)
    {
        if (IsOver) return;
        (Side, Gauge.IsRunning) = (side, true);
        Gauge.Add();
        if (IsFever) Score++;
        else if (_branches[1] == side) IsDead = true;
        else
        {
            Score++;
            IsDead = _branches[0] == side && !IsCleared;
            SetCombo();
        }
        _branches.RemoveAt(0);
        Grow();
        if (IsFever) _branches[0] = 0;
        Gauge.IsRunning = !IsOver;
    }

    public void Tick(float seconds)
    {
        if (IsOver) return;
        Gauge.Drain(seconds, Score);
        if (!Gauge.IsRunning) return;
        if (Gauge.IsEmpty) (IsDead, Gauge.IsRunning) = (true, false);
        if (IsFever ? (_feverPassed += seconds) >= (_feverTime / 2) + FeverGrace : (_comboTimer -= seconds) <= 0) DisableCombo();
    }

    /// <summary>Once in a run: he stands up under two bare logs, and the time waits for his next blow.</summary>
    public void Revive()
    {
        (IsDead, CanRevive, _branches[0], _branches[1]) = (false, false, 0, 0);
        Gauge.Reset();
        DisableCombo();
    }

    private void SetCombo()
    {
        _comboTimer = ComboSeconds;
        if (++Combo >= FeverCombo && !IsOver) (IsFever, _feverTime, _feverPassed) = (true, Chance.Range(1f, 8f), 0);
    }

    private void DisableCombo() => (IsFever, Combo) = (false, 0);

    /// <summary>No hook hangs directly above one on the other side: there is always a way through.</summary>
    private void Grow() => _branches.Add(_branches.Count >= Standing ? 0 : _branches[^1] == 0 ? Chance.Range(0, 3) : Chance.Range(0, 2) * _branches[^1]);
}
