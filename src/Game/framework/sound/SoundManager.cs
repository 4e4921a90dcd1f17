namespace Tovrin;

/// <summary>
/// Plays sounds by their keys in the Sound table, whose rows say on which channel: music, one looping effect, or effects beside
/// each other. Music and the looping effect go on until the next one or their stop.
/// </summary>
public partial class SoundManager : MonoSingletonWithCreateDontDestory<SoundManager>
{
    private const string MusicSwitch = "Music";
    private const string Theme = "BGM_0000";

    /// <summary>Until the last note of the theme's first phrase has sounded, before the upbeat to the next.</summary>
    private const double ThemePhrase = 11.8;

    private const float FadeSeconds = 1;

    /// <summary>A show that is over so soon was clicked away.</summary>
    private const double ShowTuneAfter = 0.5;

    private OneShots _shots = null!;
    private float _tuning = 1;
    private Action<TableSoundData>? _asked;
    private Jukebox _music = null!;
    private AudioChannel _effect = null!;
    private AudioChannel _oneShot = null!;

    /// <summary>Is told of every sound that the game asks for: for tests.</summary>
    public static Action<TableSoundData>? Asked
    {
        get => Instance._asked;
        set => Instance._asked = value;
    }

    /// <summary>The pitch at which notes in C are in the key of the music.</summary>
    internal static float Tuning
    {
        get => Instance._tuning;
        private set => Instance._tuning = value;
    }

    private static Jukebox Music => Instance._music;

    private static AudioChannel Effect => Instance._effect;

    private static AudioChannel OneShot => Instance._oneShot;

    protected override void OnCreated()
    {
        base.OnCreated();
        (_music, _effect, _oneShot) = (Object.Add<Jukebox>(), Object.Add<AudioChannel>(), Object.Add<AudioChannel>());
        _shots = new OneShots(_oneShot, _music);
        AudioDevice.ConfigurationChanged += OnAudioConfigurationChanged;
    }

    protected override void OnStep() => _shots.Step();

    private static void OnAudioConfigurationChanged(bool deviceWasChanged)
    {
        Log.Info(deviceWasChanged ? "@@@@ Device was changed" : "@@@@ Reset was called");
        if (UserDataManager.UserOption?.IsBGM != true) return;
        Music.Restart();
        AudioDevice.Volume = 1;
    }

    /// <summary>The title stands before the save is read, so this device keeps the switch of the music too.</summary>
    public static void PlayTheme()
    {
        SetBGMMute(!Preferences.Switch(MusicSwitch, true));
        OnPlay(Theme);
    }

    /// <summary>The music of a world that now stands. At the start of the game the theme first sings its phrase to the end.</summary>
    public static void PlayWorld(string bgm)
    {
        var rest = IsPlaying(Theme) ? ThemePhrase - FadeSeconds - Music.Played : 0;
        if (rest > 0) Music.Later(rest, () => OnBGMFadeOut(FadeSeconds, bgm));
        else OnPlay(bgm);
    }

    /// <summary>A show's own tune. The music sounds on for a moment, and undisturbed if it is asked for again by then.</summary>
    public static void PlayShow(string bgm) => Music.Later(ShowTuneAfter, () => OnPlay(bgm));

    /// <summary>Applies the player's switches: once the game is loaded, and after a change.</summary>
    public static void UpdateSoundMute()
    {
        if (UserDataManager.UserOption is { } option)
        {
            SetBGMMute(!option.IsBGM);
            Preferences.Set(MusicSwitch, option.IsBGM);
            SetSFXMute(!option.IsSFX);
        }
        AudioDevice.IsPaused = false;
        AudioDevice.Volume = 1;
    }

    // Playing

    /// <param name="place">Where in the world an effect sounds; null for what belongs to the screen.</param>
    public static void OnPlay(string? name, float delay = 0, bool loop = true, Vector2? place = null)
    {
        if (string.IsNullOrEmpty(name) || AudioDevice.IsPaused || TableAccess.GetTableSoundData(name) is not { } row) return;
        Asked?.Invoke(row);
        switch (row.playType)
        {
            case SOUND_TYPE.BGM when row.clip is { } tune:
                Music.Play(tune, row.volume, delay, loop);
                Tuning = MathF.Pow(2, row.shift / 12f);
                break;
            case SOUND_TYPE.BGM:
                Music.Stop();
                break;
            case SOUND_TYPE.SFX when Effect.IsMuted:
                Effect.Stop();
                break;
            case SOUND_TYPE.SFX:
                PlayEffect(row, delay, loop);
                break;
            case SOUND_TYPE.ONESHOT:
                Instance._shots.Play(row, delay, place);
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

    /// <summary>The same one goes round undisturbed.</summary>
    private static void PlayEffect(TableSoundData row, float delay, bool loop)
    {
        if (Effect.IsPlaying && Effect.IsLooping && loop && Effect.Clip == row.clip) return;
        Effect.Stop();
        if (row.clip is not { } clip) return;
        (Effect.Clip, Effect.IsLooping, Effect.Volume) = (clip, loop, row.volume);
        Effect.Play(delay);
    }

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

    /// <summary>Lets the music fade and starts the next, unless that plays already; of two calls only the later one's music comes.</summary>
    public static void OnBGMFadeOut(float duration, string nextBgm)
    {
        if (IsPlaying(nextBgm)) OnPlay(nextBgm);
        else Music.FadeOut(duration, () => OnPlay(nextBgm));
    }

    /// <summary>One of these pieces after another, for as long as there is one to play.</summary>
    public static void OnBGMRandomPlay(IReadOnlyList<string> bgmNames)
    {
        OnPlay(bgmNames.Random(), loop: false);
        if (Music.Clip is { } clip) After(Delay.RealSeconds(clip.Seconds), () => OnBGMRandomPlay(bgmNames));
    }

    private static bool IsPlaying(string bgm) => Music.IsPlaying && TableAccess.GetTableSoundData(bgm)?.clip == Music.Clip;

    public static string GetBGMName() => Music.Clip?.Name ?? "";

    // Settings

    public static void SetBGMMute(bool isMute) => Music.IsMuted = isMute;

    public static void SetSFXMute(bool isMute) => Effect.IsMuted = OneShot.IsMuted = isMute;

    /// <param name="volume">The share of each piece's own volume.</param>
    public static void SetBGMVolume(float volume) => Music.Share = volume;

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
