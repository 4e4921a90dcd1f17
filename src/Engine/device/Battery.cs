/*
 * Reads the battery's charge through a replaceable source: a system call on Windows, text files
 * under /sys elsewhere. Read asks that source anew each time, and Take replaces it until
 * Holders.Reset picks by system again.
 */
using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <param name="Level">From 0 to 1.</param>
public sealed partial record Battery(float Level, bool IsCharging)
{
    private const string Supplies = "/sys/class/power_supply";

    private static readonly Held<Func<Battery?>> Source = new(() => OperatingSystem.IsWindows() ? FromPowerStatus : FromSupplies);

    /// <summary>As it is now; null on a computer that has none, or doesn't tell.</summary>
    public static Battery? Read() => Source.Value();

    public static void Take(Func<Battery?> source) => Source.Value = source;

    private static Battery? FromSupplies()
    {
        if (!Directory.Exists(Supplies)) return null;
        // The first match wins. A supply without a readable capacity is skipped, and one without a
        // scope counts, since null differs from "Device". Capacity "87" gives 0.87.
        foreach (var supply in Directory.EnumerateDirectories(Supplies))
        {
            // A mouse has a battery, too.
            if (Value(supply, "type") == "Battery" && Value(supply, "scope") != "Device" && int.TryParse(Value(supply, "capacity"), out var percent))
                return new Battery(Math.Clamp(percent, 0, 100) / 100f, Value(supply, "status") == "Charging");
        }
        return null;
    }

    private static string? Value(string supply, string name)
    {
        // Trimming drops the line end, which would make the caller's exact comparisons fail.
        var file = Path.Combine(supply, name);
        try
        {
            return File.Exists(file) ? File.ReadAllText(file).Trim() : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static Battery? FromPowerStatus()
    {
        const byte Charging = 8, Absent = 128;
        // Windows reports unknown flags or percent as 255, and both checks turn that into null.
        return GetSystemPowerStatus(out var status) != 0 && (status.Flags & Absent) == 0 && status.Percent <= 100
            ? new Battery(status.Percent / 100f, (status.Flags & Charging) != 0)
            : null;
    }

    /// <summary>
    /// Windows fills all 12 bytes, so the size must stay although only two are named.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 12)]
    private struct PowerStatus
    {
        [FieldOffset(1)] public byte Flags;
        [FieldOffset(2)] public byte Percent;
    }

    [LibraryImport("kernel32")]
    private static partial int GetSystemPowerStatus(out PowerStatus status);
}
