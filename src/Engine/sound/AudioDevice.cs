using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>The loudspeakers. Headless, or where there are none, everything is silent and keeps its time all the same.</summary>
public static class AudioDevice
{
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public bool? IsReady;
        public bool IsStandIn;
        public bool IsPaused;
        public float Volume = 1;
        public Action<HeardSound>? Heard;
        public Action<bool>? Changed;
        public readonly Dictionary<AudioClip, List<Voice>> Effects = [];
    }

    private sealed class Voice(Sound sound)
    {
        public readonly Sound Sound = sound;
        public float Volume;

        public bool IsPlaying => Raylib.IsSoundPlaying(Sound);

        public void SetVolume(float volume) => Raylib.SetSoundVolume(Sound, Volume = volume);
    }

    /// <summary>Its argument says whether another device plays now.</summary>
    public static event Action<bool>? ConfigurationChanged
    {
        add => Now.Value.Changed += value;
        remove => Now.Value.Changed -= value;
    }

    internal static bool IsReady => Now.Value.IsReady ??= Open();

    /// <summary>Stops everything where it is, until it goes on.</summary>
    public static bool IsPaused
    {
        get => Now.Value.IsPaused;
        set
        {
            Now.Value.IsPaused = value;
            Apply();
        }
    }

    public static float Volume
    {
        get => Now.Value.Volume;
        set
        {
            Now.Value.Volume = value;
            Apply();
        }
    }

    /// <summary>Is told of every effect that plays, also where nobody hears it: for tests.</summary>
    public static Action<HeardSound>? Heard
    {
        get => Now.Value.Heard;
        set => Now.Value.Heard = value;
    }

    public static void TellChanged(bool deviceWasChanged) => Now.Value.Changed?.Invoke(deviceWasChanged);

    /// <summary>While nobody can hear the game, looks for loudspeakers again: a headset may have been plugged in.</summary>
    internal static void TryAgain()
    {
        var now = Now.Value;
        if (now.IsReady is not { } isReady || (isReady && !now.IsStandIn)) return;
        // Whatever is loaded belongs to the device that goes.
        var channels = Scene.Roots.SelectMany(static root => root.GetAllBelow<AudioChannel>()).ToList();
        channels.ForEach(static channel => channel.Unload());
        foreach (var voices in now.Effects.Values)
        {
            foreach (var alias in voices.Skip(1)) Raylib.UnloadSoundAlias(alias.Sound);
            Raylib.UnloadSound(voices[0].Sound);
        }
        now.Effects.Clear();
        if (isReady) Raylib.CloseAudioDevice();
        OpenDefaultOutput();
        now.IsReady = Raylib.IsAudioDeviceReady();
        Apply();
        if (!IsReady || now.IsStandIn) return;
        // Also what is muted: the player may switch it on again before the next piece begins.
        channels.ForEach(static channel => channel.Load());
        TellChanged(true);
    }

    /// <summary>Reads an effect into memory, so that its first play doesn't wait for the disk.</summary>
    public static void Preload(AudioClip clip)
    {
        if (IsReady) VoicesOf(clip);
    }

    /// <summary>Plays an effect beside whatever sounds already, the same one too.</summary>
    internal static void PlayOnce(in HeardSound sound)
    {
        Heard?.Invoke(sound);
        if (!IsReady) return;
        var voices = VoicesOf(sound.Clip);
        if (voices.Find(static voice => !voice.IsPlaying) is not { } free) voices.Add(free = new Voice(Raylib.LoadSoundAlias(voices[0].Sound)));
        free.SetVolume(sound.Volume);
        Raylib.SetSoundPitch(free.Sound, sound.Pitch);
        Raylib.SetSoundPan(free.Sound, (1 - sound.Pan) / 2);
        Raylib.PlaySound(free.Sound);
    }

    /// <summary>Effects that ring by now end with this share of their loudness.</summary>
    public static void Soften(float share)
    {
        foreach (var voice in Now.Value.Effects.Values.SelectMany(static voices => voices))
            if (voice.IsPlaying) voice.SetVolume(voice.Volume * share);
    }

    private static List<Voice> VoicesOf(AudioClip clip)
    {
        if (!Now.Value.Effects.TryGetValue(clip, out var voices)) Now.Value.Effects[clip] = voices = [new Voice(Raylib.LoadSound(clip.File))];
        return voices;
    }

    private static void Apply()
    {
        if (IsReady) Raylib.SetMasterVolume(Now.Value.IsPaused ? 0 : Now.Value.Volume);
    }

    private static bool Open()
    {
        if (!GameWindow.IsOpen) return false;
        if (!Raylib.IsAudioDeviceReady()) OpenDefaultOutput();
        // a third of a second ahead, so that a slow frame leaves no hole in the music
        Raylib.SetAudioStreamBufferSizeDefault(16384);
        var isReady = Raylib.IsAudioDeviceReady();
        if (!isReady || Now.Value.IsStandIn) Log.Warning("No sound device: the system's default audio output can't be opened, so the game is silent");
        return isReady;
    }

    /// <summary>Without loudspeakers the library opens a device that swallows everything, and says so only in its log.</summary>
    private static unsafe void OpenDefaultOutput()
    {
        // Without a sound card, Linux's own library would fill the terminal with errors.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged<delegate* unmanaged<nint, int, nint, int, nint, void>, int>)setHandler)(&IgnoreError);
        Raylib.SetTraceLogCallback(&ReadLogLine);
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(null);
    }

    [UnmanagedCallersOnly]
    private static void IgnoreError(nint file, int line, nint function, int error, nint format) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void ReadLogLine(int level, sbyte* format, sbyte* values)
    {
        if (new string(format).Contains("Backend:", StringComparison.Ordinal))
            Now.Value.IsStandIn = Logging.GetLogMessage((nint)format, (nint)values).EndsWith("Null", StringComparison.Ordinal);
    }
}
