using System.ComponentModel;
using System.Diagnostics;

namespace Tovrin;

/// <summary>Notes on the desktop, while the game is open. A system without them stays quiet.</summary>
public sealed class DesktopNotifications : INotificationService
{
    private readonly Dictionary<int, CancellationTokenSource> _waiting = [];
    private int _last;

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
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            Process.Start("notify-send", ["--app-name=Tovrin Wilds", "--", title, text])?.Dispose();
        }
        catch (Win32Exception)
        {
            Log.Info($"This desktop shows no notes: {title}");
        }
    }
}
