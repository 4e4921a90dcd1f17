using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>Plays one clip at a time, and effects beside it. It follows real time: also while the game stands still.</summary>
public sealed class AudioChannel : Component
{
    private Music? _music;
    private double _startsAt = double.PositiveInfinity;
    private double _played;

    /// <summary>What <see cref="Play"/> plays.</summary>
    public AudioClip? Clip { get; set; }

    public bool IsLooping { get; set; }

    /// <summary>From its start until its end, also when nobody can hear it.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds of the clip that have played since it began, all its rounds together.</summary>
    public double Played => _played;

    public float Volume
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

    /// <summary>From the clip's beginning.</summary>
    public void Play(double delay = 0)
    {
        Stop();
        _played = 0;
        Resume(delay);
    }

    /// <summary>Goes on where it was stopped.</summary>
    public void Resume(double delay = 0)
    {
        if (Clip is null || IsPlaying) return;
        if (!IsLooping && _played >= Clip.Seconds) _played = 0;
        _startsAt = Clock.RealTime + delay;
        if (delay <= 0) Begin();
    }

    public void Stop()
    {
        _startsAt = double.PositiveInfinity;
        IsPlaying = false;
        Unload();
    }

    /// <summary>It keeps its time, silently.</summary>
    internal void Unload()
    {
        if (_music is not { } music) return;
        Raylib.StopMusicStream(music);
        Raylib.UnloadMusicStream(music);
        _music = null;
    }

    /// <summary>Goes on where it is by now, on the device that has just been opened.</summary>
    internal void Load()
    {
        if (!IsPlaying || !AudioDevice.IsReady) return;
        var music = Raylib.LoadMusicStream(Clip!.File);
        music.Looping = IsLooping;
        _music = music;
        Apply();
        Raylib.PlayMusicStream(music);
        if (_played > 0) Raylib.SeekMusicStream(music, (float)(_played % Clip.Seconds));
    }

    /// <summary>Beside all that sounds already.</summary>
    /// <param name="pan">From -1, all on the left, to 1.</param>
    public void PlayOnce(AudioClip clip, float volume, float pitch = 1, float pan = 0)
    {
        if (!IsMuted && !AudioDevice.IsPaused) AudioDevice.PlayOnce(new(clip, volume * Volume, pitch * Pitch, pan));
    }

    protected internal override void OnStep()
    {
        if (AudioDevice.IsPaused)
        {
            _startsAt += Clock.HeardDelta;
            return;
        }
        if (!IsPlaying && Clock.RealTime >= _startsAt) Begin();
        if (!IsPlaying) return;
        if (_music is { } music) Raylib.UpdateMusicStream(music);
        _played += Clock.HeardDelta * Pitch;
        if (!IsLooping && _played >= Clip!.Seconds) Stop();
    }

    protected override void OnDestroyed() => Stop();

    private void Begin()
    {
        _startsAt = double.PositiveInfinity;
        IsPlaying = true;
        Load();
    }

    private void Apply()
    {
        if (_music is not { } music) return;
        Raylib.SetMusicVolume(music, IsMuted ? 0 : Volume);
        Raylib.SetMusicPitch(music, Pitch);
    }
}
