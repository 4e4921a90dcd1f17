/*
 * Gives widget tests a ground that doesn't hang on any font: text is measured by arithmetic, on a
 * screen canvas, with a simulated hand. The constructor sets the text maker first, so whatever a
 * derived test builds with Make is measured in block letters. A test then acts through Hand, lets
 * Play step the frames until the hand is idle, and reads the outcome with BoxOf.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

/// <summary>A canvas, letters that are 10 wide and 20 high, and a hand that plays.</summary>
public abstract class WidgetTest : EngineTest
{
    protected WidgetTest()
    {
        Texts.Current = new BlockLetters();
        Hand = Hand.Take();
        Screen = Canvas.Create("Screen", CanvasLayer.Screen);
    }

    protected Hand Hand { get; }

    protected Canvas Screen { get; }

    protected static T Make<T>(SceneObject parent, float x, float y, float width, float height) where T : Component, new()
    {
        var made = new SceneObject(typeof(T).Name, parent);
        made.Add<Layout>().Place(x, y, width, height);
        return made.Add<T>();
    }

    protected void Play()
    {
        while (!Hand.IsIdle) Frame.Step();
        Steps(2);
    }

    protected static (float X, float Y, float Width, float Height) BoxOf(Component widget)
    {
        Layouts.Refresh();
        var box = widget.Object.Layout!.CanvasBox;
        return (box.X, box.Y, box.Width, box.Height);
    }

    private sealed class BlockLetters : ITextMaker
    {
        public string Language { get; set; } = "en";

        public TextBlock Make(string text, TextStyle style, TextAlign align, float width, float height)
        {
            var letter = style.Size / 2;
            // A width of 0 or less means no wrapping, and a width below one letter still holds
            // one.
            var perLine = width > 0 ? Math.Max(1, (int)(width / letter)) : int.MaxValue;
            // Rounds up: 25 letters at 10 a line give (25 + 9) / 10 = 3 lines, and an empty line
            // still counts as one. The sum is long because perLine may be int.MaxValue.
            var lines = text.Split('\n').Sum(line => Math.Max(1, (line.Length + (long)perLine - 1) / perLine));
            var longest = text.Split('\n').Max(line => Math.Min(line.Length, perLine));
            return new Block(new Vector2(longest * letter, lines * style.Size), (int)lines, letter);
        }
    }

    private sealed class Block : TextBlock
    {
        private readonly float _letter;

        public Block(Vector2 size, int lines, float letter) => (Size, LineCount, _letter) = (size, lines, letter);

        public override string? LinkAt(Vector2 point) => null;

        public override Vector2 PlaceOf(int index) => new(index * _letter, 0);

        /// <summary>
        /// The inverse of PlaceOf, to the nearest gap between letters: with letters 10 wide, x = 14
        /// gives 1 and x = 16 gives 2.
        /// </summary>
        public override int IndexAt(Vector2 point) => Math.Max(0, (int)MathF.Round(point.X / _letter));
    }
}
