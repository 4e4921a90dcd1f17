using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Plays a clip of the world among widgets, in real time: a walking hero, a puff. Its anchor lies at the object's pivot.</summary>
public sealed class Flipbook : Widget
{
    private double _began;

    public SpriteClip? Clip { get; set; }

    /// <summary>1 is as large as in the world.</summary>
    public float Zoom { get; set; } = 1;

    public bool IsMirrored { get; set; }

    /// <summary>Seconds by which it runs ahead, so that neighbours don't move in step.</summary>
    public float Lead { get; set; }

    /// <summary>From the first frame. A clip that doesn't loop shows nothing after its last one.</summary>
    public void Play() => _began = Clock.RealTime;

    protected override void OnSwitchedOn()
    {
        base.OnSwitchedOn();
        Play();
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (Clip is not { Frames.Count: > 0 } clip) return;
        var frame = (int)((Clock.RealTime - _began + Lead) * clip.FramesPerSecond);
        if (frame >= clip.Frames.Count && !clip.Loops) return;
        var pixels = Painter.WorldPixels * Zoom;
        painter.PushWorld(Matrix3x2.CreateScale(pixels, -pixels) * place);
        painter.Draw(clip.Frames[frame % clip.Frames.Count], Matrix3x2.CreateScale(IsMirrored ? -1 : 1, 1), Tint * shade.Tint, shade.Look);
        painter.PopWorld();
    }
}
