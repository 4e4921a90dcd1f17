using System.ComponentModel;
using System.Diagnostics;

namespace Tovrin;

/// <summary>Notes on the desktop, while the game is open, by the program that each system brings along for them. A system without one stays quiet.</summary>
public sealed class DesktopNotifications : INotificationService
{
    /// <summary>A balloon is gone as soon as its icon is, which therefore stays for a while.</summary>
    private const string Balloon = """
        Add-Type -AssemblyName System.Windows.Forms, System.Drawing
        $icon = New-Object System.Windows.Forms.NotifyIcon
        $icon.Icon = [System.Drawing.SystemIcons]::Information
        $icon.Visible = $true
        $icon.ShowBalloonTip(10000, $env:TOVRIN_NOTE_TITLE, $env:TOVRIN_NOTE_TEXT, [System.Windows.Forms.ToolTipIcon]::None)
        Start-Sleep -Seconds 10
        $icon.Dispose()
        """;

    private readonly string? _program = Programs().FirstOrDefault(File.Exists);
    private readonly Dictionary<int, CancellationTokenSource> _waiting = [];
    private int _last;

    public bool IsAvailable => _program is not null;

    public int Schedule(string title, string text, double seconds, string channel)
    {
        var stop = new CancellationTokenSource();
        _waiting[++_last] = stop;
        ShowLaterAsync(_last, title, text, seconds, stop.Token).Forget();
        return _last;
    }

    public void Cancel(int id)
    {
        if (_waiting.Remove(id, out var stop)) stop.Cancel();
    }

    public void CancelAll()
    {
        foreach (var id in _waiting.Keys.ToArray()) Cancel(id);
    }

    private async Task ShowLaterAsync(int id, string title, string text, double seconds, CancellationToken stop)
    {
        await Delay.RealSeconds(seconds, stop);
        _waiting.Remove(id);
        if (_program is null) return;
        try
        {
            Process.Start(Note(_program, title, text))?.Dispose();
        }
        catch (Win32Exception)
        {
            Log.Info($"This desktop shows no notes: {title}");
        }
    }

    private static IEnumerable<string> Programs()
    {
        if (OperatingSystem.IsWindows()) return [Path.Combine(Environment.SystemDirectory, "WindowsPowerShell", "v1.0", "powershell.exe")];
        if (OperatingSystem.IsMacOS()) return ["/usr/bin/osascript"];
        return (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':', StringSplitOptions.RemoveEmptyEntries).Select(static folder => Path.Combine(folder, "notify-send"));
    }

    /// <summary>
    /// The words never stand in a script, which would run them. PowerShell takes whatever follows its command for more of it, so they go as variables there.
    /// AppleScript would read variables as Mac Roman, but arguments as they are.
    /// </summary>
    private static ProcessStartInfo Note(string program, string title, string text)
    {
        if (OperatingSystem.IsWindows())
        {
            return new(program, ["-NoProfile", "-NonInteractive", "-Command", Balloon])
            {
                CreateNoWindow = true,
                Environment = { ["TOVRIN_NOTE_TITLE"] = title, ["TOVRIN_NOTE_TEXT"] = text },
            };
        }
        return new(program, OperatingSystem.IsMacOS()
            ? ["-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)", "-e", "end run", "--", title, text]
            : ["--app-name=Tovrin Wilds", "--", title, text]);
    }
}
