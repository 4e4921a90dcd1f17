/*
 * Measures widgets in two cases: 300 buttons against a bare Raylib loop, and a list of 2,000 cells
 * while it scrolls against the same list at rest. Each case builds its canvas from markup with
 * Make, times pictures with Measure, and destroys the canvas at the end so that it doesn't weigh
 * on what follows. A picture here is one frame step and one drawing of the window, so the widgets'
 * own work is included.
 */
using Raylib_cs;

namespace Tovrin.Bench;

/// <summary>Widgets at rest and in movement.</summary>
internal static class Widgets
{
    private const string Buttons = """
        <Node stretch="0"><With><Grid cell="140 20" gap="2 1" columns="5"/></With>
          <Plain.Button times="300"><With><Picture sprite="button-green"/></With><Label fontSize="14" isOutlined="true" text="Press {i}"/></Plain.Button>
        </Node>
        """;

    private const string Cells = """
        <LongList at="40 200" size="632 900" columns="6" gap="8 8">
          <ItemCell id="Pattern" at="0 0"/>
        </LongList>
        """;

    public static void Print(GameWindow window)
    {
        WithText(window);
        Scrolling(window);
    }

    /// <summary>300 buttons with their texts against a bare loop that submits as many quads.</summary>
    private static void WithText(GameWindow window)
    {
        var canvas = Make(Buttons);
        // One picture has to be drawn before the painter's count of quads can tell how many the
        // bare loop must submit.
        Frame.Step();
        window.Draw();
        var quads = window.Painter.Counts.Quads;
        var sprite = Assets.Load<Sprite>("button-green")!;
        var page = Measure.BareTexture(sprite);
        var result = Measure.Compare(
            () => Picture(window),
            () =>
            {
                Raylib.BeginDrawing();
                Raylib.ClearBackground(new Raylib_cs.Color(0, 0, 0, 255));
                Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
                // Squares of 12 pixels, 60 to a row: number 61 lands at x 12, y 12. After 100
                // rows, or 6,000 squares, they begin again at the top.
                for (var i = 0; i < quads; i++)
                    Raylib.DrawTexturePro(page, new Rectangle(sprite.X, sprite.Y, 12, 12), new Rectangle(i % 60 * 12, i / 60 % 100 * 12, 12, 12), Vector2.Zero, 0, new Raylib_cs.Color(255, 255, 255, 255));
                Raylib.EndBlendMode();
                Raylib.EndDrawing();
            });
        // The texture belongs to this method, and the bare loop needs it until the comparison is
        // over.
        Raylib.UnloadTexture(page);
        Report.Ratio("300 buttons with text, ms a picture", result, "1.3");
        Report.Line("300 buttons at rest, bytes a picture", Measure.Bytes(() => Picture(window)), "0");
        canvas.Object.DestroyNow();
    }

    /// <summary>A grid of 2,000 item cells while it scrolls, against the same at rest.</summary>
    private static void Scrolling(GameWindow window)
    {
        var canvas = Make(Cells);
        var list = canvas.Object.GetBelow<LongList>()!;
        var keys = TableAccess.GetTableItemDictionary()!.Values.Where(item => item.itemType != ITEM_TYPE.RESOURCE).Select(item => item.Key).ToArray();
        // The keys repeat when there are fewer than 2,000: with 500 of them, row 500 shows the
        // first one again.
        list.Show = (row, index) => row.Get<UIInventoryCell>()!.Initialize(keys[index % keys.Length], index);
        list.Count = 2000;
        var result = Measure.Compare(
            () =>
            {
                // Each round scrolls 24 further. Once Part.Y has reached 1 it adds the negative
                // offset, which leads back to 0, so the list keeps moving however many rounds are
                // run.
                list.View.Offset += new Vector2(0, list.View.Part.Y >= 1 ? -list.View.Offset.Y : 24);
                Picture(window);
            }, () => Picture(window));
        Report.Ratio("A grid of 2,000 cells, scrolled and at rest", result, "1.5");
        Report.Line("Of 2,000 item cells, those alive", list.View.Content.Object.Children.Count - 1);
        canvas.Object.DestroyNow();
    }

    private static void Picture(GameWindow window)
    {
        Frame.Step();
        window.Draw();
    }

    /// <summary>
    /// The markup becomes a file named after its own temporary folder, so the name is unique and
    /// loading by name finds this prefab. The folder can go once the canvas has been filled from
    /// it.
    /// </summary>
    private static Canvas Make(string markup)
    {
        var folder = Directory.CreateTempSubdirectory("bench");
        var name = folder.Name;
        File.WriteAllText(Path.Combine(folder.FullName, name + ".xml"), markup);
        ContentRoots.Add(folder.FullName);
        var canvas = Canvas.Create("Widgets", CanvasLayer.Screen);
        Assets.Load<Prefab>(name)!.Create(canvas.Object);
        folder.Delete(recursive: true);
        return canvas;
    }
}
