namespace Tovrin.Engine;

/// <summary>
/// One piece of music at a time. The next one fades in while the former fades out, and whoever is asked for again goes on where it
/// was left. Like its channels it follows real time.
/// </summary>
public sealed class Jukebox : Component
{
    private const float CrossSeconds = 0.3f, DuckSeconds = 0.05f;

    private readonly Dictionary<AudioClip, Tune> _tunes = [];
    private Tune? _current;
    private Action? _next;
    private double _nextIn;
    private float _room = 1;
    private float _wantedRoom = 1;
    private double _roomEnds;

    private sealed class Tune(AudioChannel channel)
    {
        public readonly AudioChannel Channel = channel;
        public float Volume;
        public float Level;

        /// <summary>Of the level, in a second.</summary>
        public float Speed;
    }

    /// <summary>The piece that was asked for last, also once it is stopped.</summary>
    public AudioClip? Clip => _current?.Channel.Clip;

    /// <summary>Seconds of it that have been heard, all its rounds together.</summary>
    public double Played => _current?.Channel.Played ?? 0;

    public bool IsPlaying => _current is not null && !IsLeaving;

    /// <summary>What is heard of each piece's own volume.</summary>
    public float Share
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = 1;

    public float Pitch
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = 1;

    /// <summary>Muted it plays on, silently.</summary>
    public bool IsMuted
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    /// <summary>The current piece is on its way out.</summary>
    private bool IsLeaving { get; set; }

    /// <summary>Nothing happens to a looping piece that plays already.</summary>
    /// <param name="loop">Whether it goes round; otherwise it plays once, from its beginning.</param>
    public void Play(AudioClip clip, float volume, double delay = 0, bool loop = true)
    {
        var isNew = !IsPlaying || Clip != clip;
        if (isNew) _current?.Speed = 1 / CrossSeconds;
        if (!_tunes.TryGetValue(clip, out var tune)) _tunes[clip] = tune = new Tune(Object.Add<AudioChannel>()) { Channel = { Clip = clip } };
        (_current, _next, IsLeaving) = (tune, null, false);
        (tune.Volume, tune.Channel.IsLooping) = (volume, loop);
        if (isNew) tune.Speed = 1 / CrossSeconds;
        if (!loop) Begin(tune, delay);
        else tune.Channel.Resume(delay);
        Apply();
    }

    /// <summary>The music goes on as it is until then.</summary>
    /// <param name="next">Happens after so many seconds, unless a piece is asked for before.</param>
    public void Later(double seconds, Action next) => (_next, _nextIn) = (next, seconds);

    /// <param name="next">Happens at its end, unless a piece is asked for before.</param>
    public void FadeOut(float seconds, Action? next = null)
    {
        (_next, _nextIn, IsLeaving) = (next, seconds, true);
        _current?.Speed = _current.Level / seconds;
    }

    public void Stop() => FadeOut(CrossSeconds);

    /// <summary>For so long only this share of the music is heard.</summary>
    public void MakeRoom(float share, double seconds) => (_wantedRoom, _roomEnds) = (share, Clock.RealTime + seconds);

    /// <summary>Begins the current piece anew, also when it was stopped.</summary>
    public void Restart()
    {
        if (_current is not { } tune) return;
        (_next, IsLeaving) = (null, false);
        Begin(tune);
    }

    protected internal override void OnStep()
    {
        if (AudioDevice.IsPaused || Clock.HeardDelta == 0) return;
        StepRoom();
        foreach (var tune in _tunes.Values) Fade(tune, tune == _current && !IsLeaving);
        if (_next is not { } next || (_nextIn -= Clock.HeardDelta) > 0) return;
        _next = null;
        next();
    }

    private static void Begin(Tune tune, double delay = 0)
    {
        tune.Speed = 1 / CrossSeconds;
        tune.Channel.Play(delay);
    }

    /// <summary>Down at once, and slowly up again.</summary>
    private void StepRoom()
    {
        var wanted = Clock.RealTime < _roomEnds ? _wantedRoom : 1;
        if (_room == wanted) return;
        _room = wanted < _room ? MathF.Max(wanted, _room - (Clock.HeardDelta / DuckSeconds)) : MathF.Min(wanted, _room + (Clock.HeardDelta / CrossSeconds));
        Apply();
    }

    private void Fade(Tune tune, bool comes)
    {
        if (comes ? tune.Level == 1 : tune.Level == 0 && !tune.Channel.IsPlaying) return;
        tune.Level = Math.Clamp(tune.Level + (Clock.HeardDelta * (comes ? tune.Speed : -tune.Speed)), 0, 1);
        // Also one that was replaced before it was heard.
        if (tune.Level == 0) tune.Channel.Stop();
        Apply(tune);
    }

    private void Apply()
    {
        foreach (var tune in _tunes.Values) Apply(tune);
    }

    /// <summary>Two pieces that cross are together as loud as one.</summary>
    private void Apply(Tune tune)
    {
        tune.Channel.Volume = tune.Volume * Share * _room * MathF.Sin(tune.Level * MathF.PI / 2);
        tune.Channel.Pitch = Pitch;
        tune.Channel.IsMuted = IsMuted;
    }
}
