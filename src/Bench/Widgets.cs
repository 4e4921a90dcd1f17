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

    /// <summary>300 buttons with their texts against a bare loop that submits as many quads.</summary>
    public static (double Ours, double Bare) WithText(GameWindow window)
    {
        var canvas = Make(Buttons);
        Frame.Step();
        window.Draw();
        var quads = window.Painter.Counts.Quads;
        var sprite = Assets.Load<Sprite>("button-green")!;
        var page = Raylib.LoadTexture(ContentRoots.Find($"atlas-{sprite.Page}.png"));
        var result = Measure.Compare(
            () =>
            {
                Frame.Step();
                window.Draw();
            },
            () =>
            {
                Raylib.BeginDrawing();
                Raylib.ClearBackground(new Raylib_cs.Color(0, 0, 0, 255));
                Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
                for (var i = 0; i < quads; i++)
                    Raylib.DrawTexturePro(page, new Rectangle(sprite.X, sprite.Y, 12, 12), new Rectangle(i % 60 * 12, i / 60 % 100 * 12, 12, 12), Vector2.Zero, 0, new Raylib_cs.Color(255, 255, 255, 255));
                Raylib.EndBlendMode();
                Raylib.EndDrawing();
            });
        Raylib.UnloadTexture(page);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
        {
            Frame.Step();
            window.Draw();
        }
        Console.WriteLine($"{"300 buttons at rest, bytes a picture",-44}{(GC.GetAllocatedBytesForCurrentThread() - before) / 100,10}{"",18}  0");
        canvas.Object.DestroyNow();
        return result;
    }

    /// <summary>A grid of 2,000 item cells while it scrolls, against the same at rest.</summary>
    public static (double Ours, double Bare) Scrolling(GameWindow window)
    {
        var canvas = Make(Cells);
        var list = canvas.Object.GetBelow<LongList>()!;
        var keys = TableAccess.GetTableItemDictionary()!.Values.Where(item => item.itemType != ITEM_TYPE.RESOURCE).Select(item => item.Key).ToArray();
        list.Show = (row, index) => row.Get<UIInventoryCell>()!.Initialize(keys[index % keys.Length], index);
        list.Count = 2000;
        var result = Measure.Compare(
            () =>
            {
                list.View.Offset += new Vector2(0, list.View.Part.Y >= 1 ? -list.View.Offset.Y : 24);
                Picture();
            }, Picture);
        Console.WriteLine($"{"Of 2,000 item cells, those alive",-44}{list.View.Content.Object.Children.Count - 1,10}");
        canvas.Object.DestroyNow();
        return result;

        void Picture()
        {
            Frame.Step();
            window.Draw();
        }
    }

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
