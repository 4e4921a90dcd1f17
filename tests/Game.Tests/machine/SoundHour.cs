using System.Text.RegularExpressions;
using Tovrin.Tests.Framework;

namespace Tovrin.Tests.Machine;

/// <summary>Listens to an hour of play, however many visits it takes: what is asked for, what is heard, and where the music is.</summary>
public sealed partial class SoundHour
{
    private const double Seconds = 3600, Minute = 60, LeastGap = 0.06, SignalSeconds = 0.8;
    private const int MostOfOne = 1500;

    /// <summary>Nothing else would tell that they have gone silent. An hour may do without one of them, but not all the days of play.</summary>
    private static readonly Dictionary<string, string> Wanted = new()
    {
        ["SOUND_BTN_0002"] = "popup opens",
        ["SOUND_BTN_0003"] = "popup closes",
        ["SOUND_BTN_0004"] = "good news",
        ["SOUND_BTN_0005"] = "refusal",
        ["SOUND_BUILD_0000"] = "full stack is collected",
        ["SOUND_SKILL_0003"] = "critical hit",
        ["SOUND_SKILL_0009"] = "poison",
        ["SOUND_SKILL_0010"] = "stun",
        ["SOUND_SKILL_0012"] = "tangle",
        ["SOUND_ETC_0009"] = "coin",
    };

    /// <summary>A level, a quest, a reward and a defeat, and when in the minute they come.</summary>
    private static readonly Request[] Signals = [new(6, "SFX_0011"), new(21, "SFX_0000"), new(36, "SFX_0018"), new(51, "SFX_0010")];

    private readonly HashSet<string> _met = [];
    private readonly List<Request> _asked = [];
    private readonly Dictionary<string, int> _heard = [];
    private readonly Dictionary<string, double> _last = [];
    private readonly Dictionary<AudioChannel, double> _played = [];
    private readonly HashSet<string> _flaws = [];
    private double _time;

    /// <param name="Time">Seconds since the hour began.</param>
    public readonly record struct Request(double Time, string Key);

    public bool IsOver => _time >= Seconds;

    /// <summary>At the title of each start.</summary>
    public void Listen()
    {
        SoundManager.Asked = row => _met.Add(row.Key);
        if (IsOver) return;
        if (SoundManager.GetBGMName() != "bgm_title") _flaws.Add("A start is silent");
        _last.Clear();
        _played.Clear();
        SoundManager.Asked = row =>
        {
            _met.Add(row.Key);
            Count(() => _asked.Add(new(_time, row.Key)));
        };
        AudioDevice.Heard = sound => Count(() => Hear(sound.Clip.Name));
        new SceneObject(nameof(SoundHour)).Add<Ear>().Hour = this;
    }

    public IEnumerable<string> Flaws() =>
    [
        .. _flaws,
        .. _heard.Where(static sound => sound.Value > MostOfOne).Select(static sound => $"{sound.Key} sounds {sound.Value} times in an hour"),
        .. Wanted.Where(wanted => !_met.Contains(wanted.Key)).Select(static wanted => $"No {wanted.Value} is ever heard"),
    ];

    /// <summary>Plays the fullest minute once more in a fresh program, with the signals in it, and leaves it as a file.</summary>
    /// <returns>What is wrong with its levels.</returns>
    public IEnumerable<string> Mix(string file)
    {
        Holders.Reset();
        WorldScene.Prepare();
        var minute = new Queue<Request>(_asked.GroupBy(static asked => (int)(asked.Time / Minute)).MaxBy(static minute => minute.Count())!
            .Select(static asked => asked with { Time = asked.Time % Minute }));
        var mix = new Mixdown(Minute, static clip => Signals.Any(signal => TableAccess.GetTableSoundData(signal.Key)!.name == clip.Name));
        AudioDevice.Heard = mix.Hear;
        SoundManager.OnPlay("BGM_0002");
        for (var time = 0.0; time < Minute; time += Clock.StepSeconds)
        {
            while (minute.TryPeek(out var next) && next.Time <= time) SoundManager.OnPlay(minute.Dequeue().Key);
            foreach (var signal in Signals.Where(signal => signal.Time <= time && signal.Time > time - Clock.StepSeconds)) SoundManager.OnPlay(signal.Key);
            Frame.Step();
            mix.Step();
        }
        mix.Write(file);
        if (mix.Peak() > 1) yield return $"The fullest minute is cut off: it peaks at {mix.Peak():0.00}";
        if (mix.Level() is < -32 or > -14) yield return $"The fullest minute has a level of {mix.Level():0} dB";
        foreach (var (time, key) in Signals)
            if (mix.StandsOut(time, SignalSeconds) is < 6 and var louder) yield return $"{key} stands out by {louder:0.0} dB";
    }

    private void Count(Action note)
    {
        if (!IsOver) note();
    }

    private void Hear(string clip)
    {
        _heard[clip] = _heard.GetValueOrDefault(clip) + 1;
        var sound = Take().Replace(clip, "");
        if (_last.TryGetValue(sound, out var last) && Clock.RealTime - last < LeastGap) _flaws.Add($"{sound} follows itself after {(Clock.RealTime - last) * 1000:0} ms");
        _last[sound] = Clock.RealTime;
    }

    private void Step()
    {
        _time += Clock.HeardDelta;
        // Music that is further back than it was has begun anew.
        if (Clock.Frame % 6 != 0 || IsOver) return;
        foreach (var channel in SoundManager.Instance.Object.GetAllBelow<AudioChannel>())
        {
            if (channel.Clip is not { } clip || !clip.Name.StartsWith("bgm", StringComparison.Ordinal)) continue;
            if (channel.Played < _played.GetValueOrDefault(channel)) _flaws.Add($"{clip.Name} begins anew after {_played[channel]:0} s");
            _played[channel] = channel.Played;
        }
    }

    [GeneratedRegex(@"_\d$")]
    private static partial Regex Take();

    private sealed class Ear : Component
    {
        public SoundHour Hour { get; set; } = null!;

        protected override void OnStep() => Hour.Step();
    }
}
