using System.Buffers.Binary;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>A piece of music (.ogg) or an effect (.wav). Its length is known without a sound device.</summary>
public sealed class AudioClip
{
    private AudioClip(string file, double seconds) => (File, Seconds) = (file, seconds);

    public string Name => Path.GetFileNameWithoutExtension(File);

    public double Seconds { get; }

    internal string File { get; }

    /// <summary>From now on the assets can load clips.</summary>
    public static void Teach() => Assets.TeachFiles(Read, ".ogg", ".wav");

    /// <summary>Left and right in turn, at 44.1 kHz: for whoever mixes without loudspeakers.</summary>
    public unsafe float[] ReadSamples()
    {
        var wave = Raylib.LoadWave(File);
        Raylib.WaveFormat(ref wave, 44100, 32, 2);
        var samples = new ReadOnlySpan<float>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }

    private static AudioClip Read(string file)
    {
        using var stream = System.IO.File.OpenRead(file);
        var seconds = file.EndsWith(".wav", StringComparison.Ordinal) ? LengthOfWave(stream) : LengthOfOgg(stream);
        return seconds > 0 ? new AudioClip(file, seconds) : throw new InvalidDataException($"{file} is no sound that can be played");
    }

    private static double LengthOfWave(Stream stream)
    {
        Span<byte> head = stackalloc byte[12];
        stream.ReadExactly(head);
        var bytesPerSecond = 0;
        while (stream.ReadAtLeast(head[..8], 8, throwOnEndOfStream: false) == 8)
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(head[4..]);
            var next = stream.Position + size + (size & 1);
            if (head[..4].SequenceEqual("fmt "u8))
            {
                stream.ReadExactly(head);
                bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(head[8..]);
            }
            else if (head[..4].SequenceEqual("data"u8)) return bytesPerSecond > 0 ? (double)size / bytesPerSecond : 0;
            stream.Position = next;
        }
        return 0;
    }

    /// <summary>The last page tells how many samples there are, the first one how many a second has.</summary>
    private static double LengthOfOgg(Stream stream)
    {
        var first = new byte[Math.Min(64, stream.Length)];
        stream.ReadExactly(first);
        var codec = first.AsSpan().IndexOf("\x01vorbis"u8);
        if (codec < 0 || codec + 16 > first.Length) return 0;
        var rate = BinaryPrimitives.ReadInt32LittleEndian(first.AsSpan(codec + 12));

        var tail = new byte[Math.Min(65536 + 512, stream.Length)];
        stream.Position = stream.Length - tail.Length;
        stream.ReadExactly(tail);
        var page = tail.AsSpan().LastIndexOf("OggS"u8);
        return page < 0 || rate <= 0 ? 0 : (double)BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(page + 6)) / rate;
    }
}
