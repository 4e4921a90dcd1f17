using System.Numerics;

namespace Tovrin.Engine;

/// <summary>What is seen beside the game in a window of another shape: the game's own picture, dark and out of focus.</summary>
internal sealed class Backdrop : IDisposable
{
    private readonly ScreenPainter _painter;

    /// <summary>Each half as large as the one before: so every pixel counts, and nothing flickers while the game moves.</summary>
    private readonly RenderTarget[] _sizes;

    public Backdrop(ScreenPainter painter)
    {
        _painter = painter;
        _sizes = [.. ((int[])[16, 8, 4, 2, 1]).Select(times => new RenderTarget(painter, 9 * times, 16 * times))];
    }

    public void Draw(int width, int height, Box area)
    {
        // The window's rows count from below, so the copy stands on its head; it is drawn with a mirrored height.
        _painter.Gl.Copy(0, new Box(area.X, height - area.Bottom, area.Width, area.Height), _sizes[0].Id, Whole(_sizes[0]));
        for (var i = 1; i < _sizes.Length; i++) Copy(_sizes[i - 1], _sizes[i]);
        for (var i = _sizes.Length - 1; i > 1; i--) Copy(_sizes[i], _sizes[i - 1]);
        _painter.ResumePicture(width, height, new Box(0, 0, width, height), 1);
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
            _painter.Stretch(_sizes[1].Sprite, mirrored, whole, new Color(.5f, .46f, .44f));
            // The game's picture lies on top and throws a soft shadow.
            for (var i = 1; i <= 6; i++)
                _painter.DrawRectangle(Matrix3x2.Identity, new Box(area.X - (i * 3), area.Y - (i * 3), area.Width + (i * 6), area.Height + (i * 6)), Color.Black.Faded(.07f));
            _painter.PopMask();
        }
    }

    private static Box Whole(RenderTarget target) => new(0, 0, target.Width, target.Height);

    private void Copy(RenderTarget from, RenderTarget to) => _painter.Gl.Copy(from.Id, Whole(from), to.Id, Whole(to));

    public void Dispose()
    {
        foreach (var size in _sizes) size.Dispose();
    }
}
