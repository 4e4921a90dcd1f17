namespace Tovrin;

/// <summary>
/// Effects beside each other. A sound has up to its limit of copies at once; one that comes too soon after the last waits a little,
/// since two in one moment are heard as a single loud one.
/// </summary>
internal sealed class OneShots(AudioChannel channel, Jukebox music)
{
    /// <summary>Heard time: a hurried show makes many steps in a moment.</summary>
    private const double GapSeconds = 0.06;

    private const float SignalSeconds = 0.8f;

    /// <summary>What is left of the music and of all other effects: 8 dB less.</summary>
    private const float UnderSignal = 0.4f;

    /// <summary>A blow's pitch differs by so much up or down, its level by so much.</summary>
    private const float PitchSpread = 0.06f, LevelSpread = 0.2f;

    /// <summary>How far to the side something at the edge of the view is heard.</summary>
    private const float Width = 0.7f;

    /// <summary>When the copies of each row end.</summary>
    private readonly Dictionary<string, Queue<double>> _ends = [];
    private readonly Dictionary<string, Sound> _sounds = [];
    private readonly List<Copy> _waiting = [];
    private double _signalEnds;

    private sealed class Sound
    {
        public double LastAt = -1;
        public int Waiting;
        public int Count;
    }

    private readonly record struct Copy(TableSoundData Row, Sound Sound, double At, float Pan);

    /// <param name="place">Where in the world it sounds; null for what belongs to the screen.</param>
    public void Play(TableSoundData row, float delay, Vector2? place)
    {
        if (channel.IsMuted || row.Takes is not [var first, ..]) return;
        if (!_sounds.TryGetValue(row.name, out var sound)) _sounds[row.name] = sound = new Sound();
        // The ticks of a wheel that is hurried would rattle on long after it.
        if (delay <= 0 && Shows.IsHurried && sound.LastAt >= Clock.RealTime) return;
        if (row.limit > 0)
        {
            if (!_ends.TryGetValue(row.Key, out var ends)) _ends[row.Key] = ends = [];
            while (ends.TryPeek(out var end) && end <= Clock.RealTime) ends.Dequeue();
            if (ends.Count >= row.limit) return;
            ends.Enqueue(Clock.RealTime + first.Seconds);
        }
        var copy = new Copy(row, sound, Clock.RealTime + delay, PanOf(place));
        if (sound.Waiting == 0 && IsDue(copy))
        {
            Sing(copy);
            return;
        }
        sound.Waiting++;
        _waiting.Add(copy);
    }

    public void Step()
    {
        for (var i = 0; i < _waiting.Count; i++)
        {
            var copy = _waiting[i];
            if (!IsDue(copy)) continue;
            _waiting.RemoveAt(i--);
            copy.Sound.Waiting--;
            Sing(copy);
        }
    }

    private static bool IsDue(in Copy copy) => Clock.RealTime >= copy.At && Clock.RealTime - copy.Sound.LastAt >= GapSeconds;

    private static float PanOf(Vector2? place) =>
        place is { } spot && WorldCamera.Main is { } camera ? Math.Clamp((2 * camera.ToViewport(spot).X) - 1, -1, 1) * Width : 0;

    private void Sing(in Copy copy)
    {
        var (row, sound) = (copy.Row, copy.Sound);
        sound.LastAt = Clock.RealTime;
        var count = sound.Count++;
        var takes = row.Takes;
        var (volume, pitch) = (row.volume, 1f);
        // Steps of the golden ratio never come close to the last few.
        if (row.role == SOUND_ROLE.BLOW) pitch += PitchSpread * ((2 * Part(count, 0.618034)) - 1);
        if (row.role is SOUND_ROLE.BLOW or SOUND_ROLE.TINKLE) volume *= 1 - (LevelSpread * Part(count, 0.754878));
        if (row.role is SOUND_ROLE.CHIME or SOUND_ROLE.SIGNAL) pitch = SoundManager.Tuning;
        if (row.role == SOUND_ROLE.SIGNAL)
        {
            _signalEnds = Clock.RealTime + SignalSeconds;
            music.MakeRoom(UnderSignal, SignalSeconds);
            AudioDevice.Soften(UnderSignal);
        }
        else if (Clock.RealTime < _signalEnds) volume *= UnderSignal;
        channel.PlayOnce(takes[count % takes.Count], volume, pitch, copy.Pan);
    }

    private static float Part(int count, double step) => (float)(count * step % 1);
}
