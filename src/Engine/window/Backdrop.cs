using System.Numerics;

namespace Tovrin.Engine;

/// <summary>What is seen beside the game in a window of another shape: the game's own picture, dark and out of focus.</summary>
internal sealed class Backdrop : IDisposable
{
    private readonly ScreenPainter _painter;
    private readonly RenderTarget _small;
    private readonly RenderTarget _tiny;

    public Backdrop(ScreenPainter painter)
    {
        _painter = painter;
        _small = new RenderTarget(painter, 90, 160);
        _tiny = new RenderTarget(painter, 18, 32);
    }

    public void Draw(int width, int height, Box area)
    {
        // The window's rows count from below, so the copy stands on its head; it is drawn with a mirrored height.
        _painter.Gl.Copy(0, new Box(area.X, height - area.Bottom, area.Width, area.Height), _small.Id, new Box(0, 0, _small.Width, _small.Height));
        _painter.Gl.Copy(_small.Id, new Box(0, 0, _small.Width, _small.Height), _tiny.Id, new Box(0, 0, _tiny.Width, _tiny.Height));
        _painter.BeginPicture(width, height, new Box(0, 0, width, height), 1);
        var reach = MathF.Max(width, height * GameView.Width / GameView.Height) * 1.1f;
        var tall = reach * GameView.Height / GameView.Width;
        var mirrored = new Matrix3x2(1, 0, 0, -1, 0, height);
        var whole = new Box((width - reach) / 2, (height - tall) / 2, reach, tall);
        Draw(new Box(0, 0, area.X, height));
        Draw(new Box(area.Right, 0, width - area.Right, height));
        Draw(new Box(0, 0, width, area.Y));
        Draw(new Box(0, area.Bottom, width, height - area.Bottom));
        _painter.EndPicture();

        void Draw(Box side)
        {
            if (side.Width < 1 || side.Height < 1) return;
            _painter.PushMask(Matrix3x2.Identity, side);
            _painter.Stretch(_tiny.Sprite, mirrored, whole, new Color(.5f, .46f, .44f));
            // The game's picture lies on top and throws a soft shadow.
            for (var i = 1; i <= 6; i++)
                _painter.DrawRectangle(Matrix3x2.Identity, new Box(area.X - (i * 3), area.Y - (i * 3), area.Width + (i * 6), area.Height + (i * 6)), Color.Black.Faded(.07f));
            _painter.PopMask();
        }
    }

    public void Dispose()
    {
        _small.Dispose();
        _tiny.Dispose();
    }
}
