using System.Numerics;

namespace Tovrin.Engine;

/// <summary>The world out of focus: drawn small, made smaller, and enlarged again step by step.</summary>
internal sealed class WorldBlur : IDisposable
{
    /// <summary>Nobody sees how often a blurred world moves.</summary>
    private const int PicturesForOne = 4;

    private readonly ScreenPainter _painter;
    private readonly RenderTarget[] _sizes;
    private int _age = PicturesForOne;

    public WorldBlur(ScreenPainter painter)
    {
        _painter = painter;
        _sizes = [new RenderTarget(painter, 360, 640), new RenderTarget(painter, 180, 320), new RenderTarget(painter, 90, 160)];
    }

    /// <param name="part">Less than 1 leaves some of what is drawn already.</param>
    public void Draw(WorldCamera camera, float part)
    {
        if (++_age >= PicturesForOne)
        {
            _age = 0;
            _painter.BeginTarget(_sizes[0]);
            camera.Draw(_painter, Matrix3x2.Identity, new Box(0, 0, _sizes[0].Width, _sizes[0].Height));
            _painter.EndTarget();
            for (var i = 1; i < _sizes.Length; i++) Copy(_sizes[i - 1], _sizes[i]);
            for (var i = _sizes.Length - 1; i > 0; i--) Copy(_sizes[i], _sizes[i - 1]);
        }
        _painter.Stretch(_sizes[0].Sprite, Matrix3x2.Identity, new Box(0, 0, GameView.Width, GameView.Height), Color.White.Faded(part));
    }

    /// <summary>So that the first blurred picture is a fresh one.</summary>
    public void Forget() => _age = PicturesForOne;

    private void Copy(RenderTarget from, RenderTarget to)
    {
        _painter.BeginTarget(to);
        _painter.Stretch(from.Sprite, Matrix3x2.Identity, new Box(0, 0, to.Width, to.Height), Color.White);
        _painter.EndTarget();
    }

    public void Dispose()
    {
        foreach (var size in _sizes) size.Dispose();
    }
}
