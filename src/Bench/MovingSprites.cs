/*
 * Compares the engine's cost for many moving sprites with the least that the drawing library
 * needs. The constructor gives both sides the same places and ways; Scene then moves scene objects
 * and draws the window, while Bare walks its arrays and draws straight from one texture. Both use
 * the same Walk, so the difference lies in the objects and the drawing. It needs an open window,
 * since textures are loaded at once, and must be disposed.
 */
using Raylib_cs;

namespace Tovrin.Bench;

/// <summary>5,000 sprites that move, once as scene objects and once in a bare loop over arrays.</summary>
internal sealed class MovingSprites : IDisposable
{
    public const int Count = 5000;
    private static readonly string[] Names = ["i-coin", "i-gem-stone", "i-wood", "i-rock"];
    private readonly GameWindow _window;
    private readonly SceneObject _root = new("Sprites");
    /// <summary>
    /// Holds the page of the first sprite only, yet Bare draws all four from it, so the names must
    /// belong to sprites on one page.
    /// </summary>
    private readonly Texture2D _page;
    private readonly Sprite[] _sprites;
    private readonly Vector2[] _places = new Vector2[Count];
    private readonly Vector2[] _ways = new Vector2[Count];

    private sealed class Wanderer : Component
    {
        /// <summary>
        /// A field, not a property, because Walk changes it by reference.
        /// </summary>
        public Vector2 Way;

        protected override void OnStep() => Object.LocalPosition = Walk(Object.LocalPosition, ref Way);
    }

    public MovingSprites(GameWindow window)
    {
        _window = window;
        _sprites = [.. Names.Select(name => Assets.Load<Sprite>(name) ?? throw new InvalidOperationException($"no sprite {name}"))];
        _page = Measure.BareTexture(_sprites[0]);
        Raylib.SetTextureFilter(_page, TextureFilter.Bilinear);
        new SceneObject("Camera", _root).Add<WorldCamera>();
        // A fixed seed gives the same layout in every run. Places start within 6.5 and 12 of the
        // middle, inside the bounds of Walk, and a way is at most .05 a step on each axis.
        var chance = new Random(7);
        for (var i = 0; i < Count; i++)
        {
            _places[i] = new Vector2((chance.NextSingle() * 13) - 6.5f, (chance.NextSingle() * 24) - 12);
            _ways[i] = new Vector2(chance.NextSingle() - .5f, chance.NextSingle() - .5f) * .1f;
            var walker = new SceneObject("Walker", _root) { LocalPosition = _places[i], LocalScale = new Vector2(.01f) };
            walker.Add<SpriteRenderer>().Sprite = _sprites[i % Names.Length];
            walker.Add<Wanderer>().Way = _ways[i];
        }
    }

    public static void Print(GameWindow window)
    {
        using var sprites = new MovingSprites(window);
        Report.Ratio("5,000 moving sprites, ms a picture", Measure.Compare(sprites.Scene, sprites.Bare), "1.3");
        Report.Line("Their steady picture, bytes allocated", Measure.Bytes(sprites.Scene), "0");
    }

    /// <summary>
    /// Turns a sprite round once it is past the edge, without pulling it back. From 6.58 a step of
    /// .05 leads to 6.63, and the next one, now reversed, leads back to 6.58.
    /// </summary>
    private static Vector2 Walk(Vector2 place, ref Vector2 way)
    {
        place += way;
        if (MathF.Abs(place.X) > 6.6f) way.X = -way.X;
        if (MathF.Abs(place.Y) > 12.1f) way.Y = -way.Y;
        return place;
    }

    public void Scene()
    {
        Frame.Step();
        _window.Draw();
    }

    public void Bare()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Raylib_cs.Color(0, 0, 0, 255));
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        for (var i = 0; i < Count; i++)
        {
            _places[i] = Walk(_places[i], ref _ways[i]);
            var sprite = _sprites[i % Names.Length];
            // The walkers' scale of .01 times the 51.2 pixels of a unit, so that both sides draw
            // at one size.
            var size = sprite.Size * .512f;
            // The middle of the picture is 360, 640, and height counts downwards there: the place
            // 2, 5 becomes 462.4, 384.
            var place = new Vector2(360 + (_places[i].X * 51.2f), 640 - (_places[i].Y * 51.2f));
            Raylib.DrawTexturePro(_page, new Rectangle(sprite.X, sprite.Y, sprite.Width, sprite.Height),
                new Rectangle(place.X, place.Y, size.X, size.Y), size / 2, 0, new Raylib_cs.Color(255, 255, 255, 255));
        }
        Raylib.EndBlendMode();
        Raylib.EndDrawing();
    }

    /// <summary>
    /// The page was loaded directly through the library, so it has to be unloaded here by hand.
    /// Camera and walkers were all created under the root.
    /// </summary>
    public void Dispose()
    {
        Raylib.UnloadTexture(_page);
        _root.DestroyNow();
    }
}
