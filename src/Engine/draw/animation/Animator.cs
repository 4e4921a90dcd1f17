namespace Tovrin.Engine;

/// <summary>
/// Plays clips on a sprite. A state ("Idle", "Move", "Attack", "Die"…) has a clip of its own; a state without one still
/// takes its time and tells its end, since others wait for that. A flag plays the state of its name while it is set;
/// without one the number "Move" decides between "Move" and "Idle".
/// </summary>
public sealed class Animator : Component
{
    public const string Idle = "Idle";
    public const string Move = "Move";
    public const string Attack = "Attack";
    public const string Die = "Die";
    private const string Hit = nameof(IAttackListener.OnAttackEvent);
    private const string HitEnd = nameof(IAttackListener.OnAttackEndFunction);

    /// <summary>Stands in for a clip that is missing.</summary>
    private static readonly SpriteClip Silent = new("", 10, false, new Sprite[5], []);
    private static readonly SpriteClip SilentAttack = Silent with { Events = [new ClipEvent(2, Hit), new ClipEvent(4, HitEnd)] };

    private readonly Dictionary<string, SpriteClip?> _own = new(StringComparer.Ordinal);
    private IReadOnlyDictionary<string, SpriteClip> _model = new Dictionary<string, SpriteClip>();
    private readonly HashSet<string> _flags = new(StringComparer.Ordinal);
    private readonly Dictionary<string, float> _numbers = new(StringComparer.Ordinal);
    private SpriteClip _clip = Silent;
    private IShowsSprite? _shown;
    private float _time;
    private int _frame = -1;
    private bool _ended;

    public string State { get; private set; } = Idle;

    /// <summary>0 freezes the picture.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game's time stands still: figures in popups.</summary>
    public bool InRealTime { get; set; }

    /// <summary>Seconds that the state takes at speed 1.</summary>
    public float Length => _clip.Length;

    /// <summary>The part of the state that is over, from 0 to 1; a looping one begins again.</summary>
    public float Progress => _clip.Length <= 0 ? 1 : MathF.Min(1, _time / _clip.Length);

    /// <summary>
    /// Takes the clips "model_State", or "model_skin_State" where the skin has one of its own.
    /// </summary>
    public void UseModel(string model, string skin = "")
    {
        _model = SpriteClip.StatesOf(model, skin);
        if (_model.TryGetValue(Idle, out var idle)) SpriteSheet.Expect(idle.Frames[0]);
        _own.Clear();
        ShowChange();
    }

    /// <summary>From its next start on the state plays this clip; an idle or walking figure changes at once.</summary>
    public void SetClip(string state, SpriteClip? clip)
    {
        _own[state] = clip;
        ShowChange();
    }

    public SpriteClip? ClipOf(string state) => _own.TryGetValue(state, out var clip) ? clip : _model.GetValueOrDefault(state);

    public void SetFlag(string name, bool on)
    {
        if (on ? !_flags.Add(name) : !_flags.Remove(name)) return;
        if (on) Play(name);
        else if (State == name) Rest();
    }

    public bool HasFlag(string name) => _flags.Contains(name);

    public void SetNumber(string name, float value)
    {
        _numbers[name] = value;
        if (State is Idle or Move && State != Resting) Rest();
    }

    public float NumberOf(string name) => _numbers.GetValueOrDefault(name);

    /// <summary>Begins the state from its first frame, whatever played before.</summary>
    public void Play(string state)
    {
        State = state;
        _clip = ClipOf(state) ?? (state == Attack ? SilentAttack : Silent);
        _time = 0;
        _frame = -1;
        _ended = false;
        ShowFrame(0);
    }

    protected override void OnCreated() => _shown = Get<IShowsSprite>();

    protected internal override void OnStart()
    {
        if (_frame < 0) Play(State);
    }

    protected internal override void OnStep()
    {
        var delta = (InRealTime ? Clock.RealDelta : Clock.Delta) * Speed;
        if (delta <= 0 || _ended) return;
        _time += delta;
        var clip = _clip;
        while (_frame + 1 <= _time * clip.FramesPerSecond + 1e-4f)
        {
            if (_frame + 1 < clip.Frames.Count)
            {
                ShowFrame(_frame + 1);
                if (_clip != clip || _time == 0) return; // an event began something else
                continue;
            }
            if (clip.Loops)
            {
                _time -= clip.Length;
                _frame = -1;
                continue;
            }
            Finish();
            return;
        }
    }

    private void ShowFrame(int frame)
    {
        _frame = frame;
        _shown ??= Get<IShowsSprite>();
        if (_shown is not null && _clip.Frames[frame] is { } sprite) _shown.Sprite = sprite;
        var clip = _clip;
        for (var i = 0; i < clip.Events.Count; i++)
        {
            if (clip.Events[i].Frame != frame) continue;
            Tell(clip.Events[i].Name);
            if (_clip != clip || _frame != frame) return;
        }
    }

    /// <summary>A state that plays once: dead stays dead, a set flag holds the last frame, others come to rest.</summary>
    private void Finish()
    {
        _ended = true;
        var clip = _clip;
        if (State == Attack && !clip.Events.Any(one => one.Name == HitEnd)) Tell(HitEnd);
        if (_ended && _clip == clip && State != Die && !_flags.Contains(State)) Rest();
    }

    private string Resting => _numbers.GetValueOrDefault(Move) > 0 ? Move : Idle;

    private void Rest() => Play(Resting);

    private void ShowChange()
    {
        if (State is not (Idle or Move) || ClipOf(State) is not { } clip || clip == _clip) return;
        Play(State);
    }

    private void Tell(string name)
    {
        for (var at = Object; at is not null; at = at.Parent)
            for (var i = 0; i < at.Components.Count; i++)
            {
                var component = at.Components[i];
                if (component is IAttackListener attack)
                {
                    if (name == Hit) attack.OnAttackEvent();
                    else if (name == HitEnd) attack.OnAttackEndFunction();
                }
                if (component is IClipListener listener) listener.OnClipEvent(name);
            }
    }
}
