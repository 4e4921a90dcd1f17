using System.Buffers.Binary;

namespace Tovrin.Tests.Framework;

/// <summary>What the loudspeakers would play, mixed without any: call <see cref="Step"/> after each frame.</summary>
/// <param name="isApart">The effects that are measured against all the rest.</param>
internal sealed class Mixdown(double seconds, Func<AudioClip, bool> isApart)
{
    private const int Rate = 44100, StepFrames = Rate / 60;

    private readonly Dictionary<AudioClip, float[]> _samples = [];
    private readonly float[] _apart = new float[2 * (int)(seconds * Rate)];
    private readonly float[] _rest = new float[2 * (int)(seconds * Rate)];
    private int _at;

    public void Hear(HeardSound sound)
    {
        var samples = SamplesOf(sound.Clip);
        var length = (int)(samples.Length / 2 / sound.Pitch);
        Add(isApart(sound.Clip) ? _apart : _rest, samples, 0, length, sound.Volume, sound.Pitch, sound.Pan);
    }

    public void Step()
    {
        foreach (var channel in SoundManager.Instance.Object.GetAllBelow<AudioChannel>())
        {
            if (!channel.IsPlaying || channel.Clip is not { } clip) continue;
            var from = Math.Max(0, channel.Played - Clock.RealDelta) % clip.Seconds;
            Add(_rest, SamplesOf(clip), from * Rate, StepFrames, channel.Volume, channel.Pitch, 0);
        }
        _at += StepFrames;
    }

    /// <summary>Of both together, where 1 is the most that can be played.</summary>
    public float Peak() => Enumerable.Range(0, _rest.Length).Max(i => MathF.Abs(_rest[i] + _apart[i]));

    /// <summary>The whole, in dB below a full wave.</summary>
    public double Level() => Decibels(_rest.Zip(_apart, static (a, b) => a + b));

    /// <returns>By how many dB the sounds apart are louder than all the rest in the same moment.</returns>
    public double StandsOut(double at, double length)
    {
        var range = new Range(2 * (int)(at * Rate), 2 * (int)((at + length) * Rate));
        return Decibels(_apart[range]) - Decibels(_rest[range]);
    }

    public void Write(string file)
    {
        var bytes = new byte[44 + (_rest.Length * 2)];
        "RIFF"u8.CopyTo(bytes);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4), bytes.Length - 8);
        "WAVEfmt "u8.CopyTo(bytes.AsSpan(8));
        foreach (var (place, value) in (ReadOnlySpan<(int, int)>)[(16, 16), (24, Rate), (28, Rate * 4), (40, _rest.Length * 2)])
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(place), value);
        foreach (var (place, value) in (ReadOnlySpan<(int, short)>)[(20, 1), (22, 2), (32, 4), (34, 16)]) BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(place), value);
        "data"u8.CopyTo(bytes.AsSpan(36));
        for (var i = 0; i < _rest.Length; i++)
            BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(44 + (i * 2)), (short)(Math.Clamp(_rest[i] + _apart[i], -1, 1) * short.MaxValue));
        File.WriteAllBytes(file, bytes);
    }

    private static double Decibels(IEnumerable<float> samples) => 10 * Math.Log10(samples.Average(static sample => (double)sample * sample) + 1e-12);

    private float[] SamplesOf(AudioClip clip) => _samples.TryGetValue(clip, out var known) ? known : _samples[clip] = clip.ReadSamples();

    private void Add(float[] track, float[] samples, double from, int frames, float volume, float pitch, float pan)
    {
        var (left, right) = (volume * Side(1 - pan), volume * Side(1 + pan));
        var count = samples.Length / 2;
        for (var i = 0; i < frames && _at + i < track.Length / 2; i++)
        {
            var place = (int)(from + (i * (double)pitch)) % count;
            track[2 * (_at + i)] += samples[2 * place] * left;
            track[(2 * (_at + i)) + 1] += samples[(2 * place) + 1] * right;
        }
    }

    /// <summary>The loudspeakers' own law: in the middle each side has two thirds.</summary>
    private static float Side(float share) => 0.25f * share * (3 - (share * share / 4));
}
