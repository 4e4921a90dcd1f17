using System.Numerics;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>Where the window stands and how large it is: whole in sight, also after its screen has changed. All in the system's points.</summary>
internal sealed class WindowPlace
{
    private const double LookAroundSeconds = 1;

    private Vector2 _wanted;
    private Vector2 _given;
    private ScreenRoom _room;
    private ScreenRoom _seen;
    private double _lookedAt;

    /// <summary>Shows the hidden window in the middle of the screen.</summary>
    public void Open(int width, int height)
    {
        Take(width, height);
        Move(_room.Middle(_given));
        // Some systems answer late, and the first picture shall have its right size. The library gives out the screen's new size at once, the picture's only with the answer.
        for (var i = 0; i < 50 && !Raylib.IsWindowResized(); i++)
        {
            Thread.Sleep(1);
            Raylib.PollInputEvents();
        }
        // A driver learns of it only between two pictures, and would cut the first one off.
        Raylib.SwapScreenBuffer();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
    }

    /// <summary>The size that it would open with now.</summary>
    public void Resize(int width, int height)
    {
        Take(width, height);
        Move(_room.Nearest(Raylib.GetWindowPosition(), _given));
    }

    /// <summary>Call it often: another screen, resolution or scale, or a new bar, may ask for another size.</summary>
    public void LookAround()
    {
        if (Clock.RealTime - _lookedAt < LookAroundSeconds) return;
        _lookedAt = Clock.RealTime;
        if (WorkArea.Read() is not { } room) return;
        // What still changes is left alone, and so is a window that is being dragged across.
        var hasSettled = room == _seen;
        _seen = room;
        if (!hasSettled || room == _room || Raylib.IsWindowMaximized()) return;
        _room = room;
        _given = room.FitAgain(new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), _given, _wanted);
        Move(room.Nearest(Raylib.GetWindowPosition(), _given));
    }

    private void Take(int width, int height)
    {
        _wanted = new Vector2(width, height);
        _room = WorkArea.Read() ?? _room;
        _given = _room.Fit(_wanted);
    }

    private void Move(Vector2 corner)
    {
        Raylib.SetWindowSize((int)_given.X, (int)_given.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }
}
