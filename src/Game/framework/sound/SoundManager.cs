namespace Tovrin;

/// <summary>
/// Plays sounds by their keys in the Sound table, whose rows say on which channel: music, one looping effect, or effects beside
/// each other. Music and the looping effect go on until the next one or their stop.
/// </summary>
public partial class SoundManager : MonoSingletonWithCreateDontDestory<SoundManager>
{
    private readonly Dictionary<string, Queue<double>> _sounding = [];
    private Tween? _fade;
    private AudioChannel _music = null!;
    private AudioChannel _effect = null!;
    private AudioChannel _oneShot = null!;

    private static AudioChannel Music => Instance._music;

    private static AudioChannel Effect => Instance._effect;

    private static AudioChannel OneShot => Instance._oneShot;

    protected override void OnCreated()
    {
        base.OnCreated();
        (_music, _effect, _oneShot) = (Object.Add<AudioChannel>(), Object.Add<AudioChannel>(), Object.Add<AudioChannel>());
        AudioDevice.ConfigurationChanged += OnAudioConfigurationChanged;
    }

    private static void OnAudioConfigurationChanged(bool deviceWasChanged)
    {
        Log.Info(deviceWasChanged ? "@@@@ Device was changed" : "@@@@ Reset was called");
        if (UserDataManager.UserOption?.IsBGM != true) return;
        Music.Play();
        AudioDevice.Volume = 1;
    }

    /// <summary>Applies the player's switches: once the game is loaded, and after a change.</summary>
    public static void UpdateSoundMute()
    {
        if (UserDataManager.UserOption is { } option)
        {
            SetBGMMute(!option.IsBGM);
            SetSFXMute(!option.IsSFX);
        }
        AudioDevice.IsPaused = false;
        AudioDevice.Volume = 1;
    }

    // Playing

    public static void OnPlay(string? name, float delay = 0, bool loop = true)
    {
        if (string.IsNullOrEmpty(name) || AudioDevice.IsPaused || TableAccess.GetTableSoundData(name) is not { } row) return;
        switch (row.playType)
        {
            case SOUND_TYPE.BGM:
                PlayOn(Music, row, delay, loop);
                break;
            case SOUND_TYPE.SFX when Effect.IsMuted:
                Effect.Stop();
                break;
            case SOUND_TYPE.SFX:
                PlayOn(Effect, row, delay, loop);
                break;
            case SOUND_TYPE.ONESHOT:
                Instance.PlayOneShot(row, delay);
                break;
        }
    }

    /// <summary>One of these.</summary>
    public static void OnPlay(IReadOnlyList<string> names) => OnPlay(names.Random());

    public static void OnPlay(string name, Func<bool>? onIsPlay)
    {
        if (onIsPlay?.Invoke() != false) OnPlay(name);
    }

    public static void OnPlayWaitFrame(string name, float delay, bool loop, int frame) => After(Delay.Frames(frame), () => OnPlay(name, delay, loop));

    private static void PlayOn(AudioChannel channel, TableSoundData row, float delay, bool loop)
    {
        channel.Stop();
        if (row.clip is not { } clip) return;
        (channel.Clip, channel.IsLooping, channel.Volume) = (clip, loop, row.volume);
        channel.Play(delay);
    }

    private void PlayOneShot(TableSoundData row, float delay)
    {
        if (_oneShot.IsMuted || row.clip is not { } clip) return;
        if (row.limit > 0)
        {
            if (!_sounding.TryGetValue(row.Key, out var ends)) _sounding[row.Key] = ends = [];
            while (ends.TryPeek(out var end) && end <= Clock.RealTime) ends.Dequeue();
            if (ends.Count >= row.limit) return;
            ends.Enqueue(Clock.RealTime + clip.Seconds);
        }
        if (delay > 0) PlayLater(clip, row.volume, delay);
        else _oneShot.PlayOnce(clip, row.volume);
    }

    /// <summary>A method of its own, so that the many sounds without a delay allocate no closure.</summary>
    private void PlayLater(AudioClip clip, float volume, float delay) => After(Delay.RealSeconds(delay), () => _oneShot.PlayOnce(clip, volume));

    private static void After(Task wait, Action action)
    {
        Run().Forget();

        async Task Run()
        {
            await wait;
            action();
        }
    }

    // Music

    public static void OnStopBGM() => Music.Stop();

    public static void OnStopSFX() => Effect.Stop();

    /// <summary>Lets the music fade and starts the next; of two calls only the later one's music comes.</summary>
    public static void OnBGMFadeOut(float duration, string nextBgm)
    {
        Instance._fade?.Stop();
        Instance._fade = Tween.Value(Music.Volume, 0, duration, volume => Music.Volume = volume).InRealTime().OnEnd(() => OnPlay(nextBgm));
    }

    /// <summary>One of these pieces after another, for as long as there is one to play.</summary>
    public static void OnBGMRandomPlay(IReadOnlyList<string> bgmNames)
    {
        OnPlay(bgmNames.Random(), loop: false);
        if (Music.Clip is { } clip) After(Delay.RealSeconds(clip.Seconds), () => OnBGMRandomPlay(bgmNames));
    }

    public static string GetBGMName() => Music.Clip?.Name ?? "";

    // Settings

    public static void SetBGMMute(bool isMute) => Music.IsMuted = isMute;

    public static void SetSFXMute(bool isMute) => Effect.IsMuted = OneShot.IsMuted = isMute;

    public static void SetBGMVolume(float volume) => Music.Volume = volume;

    public static void SetSoundVolume(float volume) => OneShot.Volume = volume;

    public static void SetBGMPitch(float value) => Music.Pitch = value;

    public static bool IsBGMMute() => Music.IsMuted;

    public static bool IsSoundEffectMute() => OneShot.IsMuted;

    /// <summary>Switches the music, and the effects with it.</summary>
    /// <returns>Whether they are muted now.</returns>
    public static bool OnToggleSound() => Music.IsMuted = OneShot.IsMuted = !Music.IsMuted;

    public static void OnSetSleepMode(bool isSleepMode) => AudioDevice.IsPaused = isSleepMode;

    /// <summary>A soft knock in the player's hand, on devices that can.</summary>
    public static void Haptic()
    {
        if (UserDataManager.UserOption?.IsHaptic == true && !AudioDevice.IsPaused) AndroidHaptic.PlayConstant(0.13f, 0.03f);
    }
}
