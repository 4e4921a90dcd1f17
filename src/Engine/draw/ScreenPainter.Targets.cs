using System.Numerics;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>Where the painter draws to: views, masks and render targets.</summary>
public sealed unsafe partial class ScreenPainter
{
    private readonly Stack<(Box Clip, SoftMask Soft)> _masks = new();
    private readonly Stack<TargetState> _targets = new();
    private Target _target;
    private Box _clip;
    private SoftMask _soft;
    private bool _hasRehearsed;

    /// <param name="Upward">The window counts its rows from below, render targets from above.</param>
    /// <param name="Halvings">As <see cref="PageTexture.Halvings"/>.</param>
    private readonly record struct Target(uint Id, int Width, int Height, bool Upward, int Halvings = 0);

    private readonly record struct TargetState(Target Target, Matrix3x2 View, float Up, Box Clip, SoftMask Soft);

    /// <summary>Target pixels for one canvas pixel: the window may be larger or smaller than the canvas.</summary>
    public float TargetScale { get; private set; } = 1;

    /// <summary>Target pixels for one unit of the present space.</summary>
    internal float WorldScale => new Vector2(_view.M11, _view.M12).Length();

    internal bool IsInTarget => _targets.Count > 0;

    internal Gl Gl => _gl;

    internal PageTable Pages => _pages;

    /// <summary>Begins a picture in the window.</summary>
    /// <param name="area">The canvas' place in the window, in its pixels.</param>
    /// <param name="scale">Window pixels for one canvas pixel.</param>
    public void BeginPicture(int width, int height, Box area, float scale)
    {
        _pages.BeginPicture();
        DrawAwaitedLetters();
        _quads.ResetCounts();
        ResumePicture(width, height, area, scale);
        if (!_pages.Waits && !_hasRehearsed) Rehearse();
    }

    /// <summary>Goes on with the picture that has just ended, in another part of the window.</summary>
    internal void ResumePicture(int width, int height, Box area, float scale)
    {
        Rlgl.DrawRenderBatchActive();
        _views.Clear();
        _masks.Clear();
        _targets.Clear();
        _soft = default;
        _up = 1;
        TargetScale = scale;
        _view = new Matrix3x2(scale, 0, 0, scale, area.X, area.Y);
        SetTarget(new Target(0, width, height, true), area);
    }

    /// <summary>
    /// A driver finishes a shader when it is first drawn with, and anew for another kind of target. What would happen in the middle of
    /// play is done here, and nothing is seen of it.
    /// </summary>
    private void Rehearse()
    {
        _hasRehearsed = true;
        using var target = new RenderTarget(this, 1, 1);
        AddNothing();
        BeginTarget(target);
        AddNothing();
        EndTarget();

        void AddNothing()
        {
            foreach (var hasLook in (bool[])[false, true]) new Span<Corner>(_quads.Add(Letters.Texture, hasLook), 4).Clear();
        }
    }

    public void EndPicture()
    {
        if (_masks.Count > 0 || _views.Count > 0 || _targets.Count > 0)
            Log.Warning($"The picture ended with {_masks.Count} masks, {_views.Count} views and {_targets.Count} targets still open");
        _quads.SetMask(default);
        _quads.Flush();
        Rlgl.DisableScissorTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Also after a new target was made in the middle of a picture.</summary>
    internal void BindTarget()
    {
        if (_target.Id == 0) Rlgl.DisableFramebuffer();
        else Rlgl.EnableFramebuffer(_target.Id);
    }

    private void SetTarget(in Target target, Box clip)
    {
        _quads.SetMask(default);
        _quads.Flush();
        _target = target;
        BindTarget();
        Rlgl.Viewport(0, 0, target.Width >> target.Halvings, target.Height >> target.Halvings);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableScissorTest();
        var down = target.Upward ? -1 : 1;
        _quads.Begin(new Vector4(2f / target.Width, down * 2f / target.Height, -1, -down));
        SetClip(clip);
    }

    private void SetClip(Box clip)
    {
        _quads.Flush();
        _clip = clip;
        var left = (int)MathF.Round(clip.X);
        var top = (int)MathF.Round(clip.Y);
        var width = Math.Max(0, (int)MathF.Round(clip.Right) - left);
        var height = Math.Max(0, (int)MathF.Round(clip.Bottom) - top);
        var bottom = _target.Upward ? _target.Height - top - height : top;
        Rlgl.Scissor(left >> _target.Halvings, bottom >> _target.Halvings, width >> _target.Halvings, height >> _target.Halvings);
    }

    /// <summary>
    /// Until <see cref="EndTarget"/> all goes into the target, in its own pixels, from its top left.
    /// </summary>
    /// <param name="clear">Empties it first.</param>
    public void BeginTarget(RenderTarget target, bool clear = true)
    {
        _targets.Push(new TargetState(_target, _view, _up, _clip, _soft));
        _view = Matrix3x2.Identity;
        _up = 1;
        _soft = default;
        SetTarget(new Target(target.Id, target.Width, target.Height, false, target.Texture.Halvings), new Box(0, 0, target.Width, target.Height));
        if (!clear) return;
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Draws widgets into a target of their own, between two pictures.</summary>
    /// <param name="area">The part of the canvas that it shows.</param>
    internal RenderTarget Copy(SceneObject widgets, Box area)
    {
        var scale = GameView.Scale;
        var target = new RenderTarget(this, Math.Max(1, (int)(area.Width * scale)), Math.Max(1, (int)(area.Height * scale)));
        BeginTarget(target);
        var move = Matrix3x2.CreateTranslation(-area.X, -area.Y) * Matrix3x2.CreateScale(scale);
        WidgetDrawing.Draw(this, widgets, WidgetShade.None with { Place = move, IsMoved = true });
        EndTarget();
        EndPicture();
        return target;
    }

    public void EndTarget()
    {
        var before = _targets.Pop();
        _view = before.View;
        _up = before.Up;
        _soft = before.Soft;
        SetTarget(before.Target, before.Clip);
        _quads.SetMask(_soft);
    }

    public override void PushWorld(in Matrix3x2 view)
    {
        _views.Push((_view, _up));
        _view = view * _view;
        _up = -1;
    }

    public override void PopWorld() => (_view, _up) = _views.Pop();

    public override void PushMask(in Matrix3x2 place, Box area)
    {
        _masks.Push((_clip, _soft));
        var seen = Around(place * _view, area);
        var left = MathF.Max(seen.X, _clip.X);
        var top = MathF.Max(seen.Y, _clip.Y);
        var clip = new Box(left, top, MathF.Max(0, MathF.Min(seen.Right, _clip.Right) - left), MathF.Max(0, MathF.Min(seen.Bottom, _clip.Bottom) - top));
        if (clip != _clip) SetClip(clip);
    }

    public override void PushSoftMask(in Matrix3x2 place, Box area, float corner, float feather, bool outside = false)
    {
        _masks.Push((_clip, _soft));
        var to = place * _view;
        var scale = new Vector2(to.M11, to.M12).Length();
        _soft = new SoftMask(Around(to, area), corner * scale, feather * scale, outside);
        _quads.SetMask(_soft);
    }

    public override void PopMask()
    {
        var (clip, soft) = _masks.Pop();
        if (clip != _clip) SetClip(clip);
        _soft = soft;
        _quads.SetMask(soft);
    }

    private static Box Around(in Matrix3x2 to, Box area)
    {
        var a = Vector2.Transform(new Vector2(area.X, area.Y), to);
        var b = Vector2.Transform(new Vector2(area.Right, area.Y), to);
        var c = Vector2.Transform(new Vector2(area.Right, area.Bottom), to);
        var d = Vector2.Transform(new Vector2(area.X, area.Bottom), to);
        var least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Box(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }
}
