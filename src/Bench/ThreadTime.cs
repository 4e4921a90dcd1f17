/*
 * Reads a clock in milliseconds, of which only the difference between two readings means anything;
 * both must come from the same thread. Outside Linux it falls back to Stopwatch, so there waiting
 * and other programs do count.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tovrin.Bench;

/// <summary>Processor time of the calling thread: other programs on the machine don't count.</summary>
internal static partial class ThreadTime
{
    private const int ThisThread = 3;

    /// <summary>
    /// Filled by libc, so the order and size of the fields must stay as they are.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public long Seconds;
        public long Nanoseconds;
    }

    public static double Milliseconds
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
            clock_gettime(ThisThread, out var now);
            return (now.Seconds * 1000.0) + (now.Nanoseconds / 1e6);
        }
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment time);
}
