/*
 * Gives the gallery's parts something to show when the view starts, from the open drop-down to the
 * two figures on the stage. Each step hangs on its own field and is skipped when that is null.
 * Show registers Folder as a content root.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tovrin.Gallery;

/// <summary>Stands in for the views whose buttons the sample sheets have. The sheets lie in "Prefab" beside this file.</summary>
public sealed class GalleryView : Component
{
    private DropDown? Languages;
    private TextField? Field;
    private LongList? List;
    private WorldView? Stage;
    private SceneObject? News;
    private Mask? Iris;

    public static string Folder { get; } = FolderOf();

    protected override void OnStart()
    {
        Languages?.Open();
        News?.SetActive(true);
        Iris?.SetCircle(Vector2.Zero, 140);
        if (Stage is not null)
            foreach (var (name, x) in new[] { ("Hero_Aldric_Idle_1", -1f), ("Monster_GreyLint_Idle_1", 1f) })
            {
                var figure = new SceneObject(name, Stage.Stage) { LocalPosition = new Vector2(x, 0) };
                figure.Add<GroundShadow>();
                figure.Add<SpriteRenderer>().Sprite = Assets.Load<Sprite>(name);
            }
        if (Field is not null)
        {
            Field.Value = "Aldric";
            Field.Focus();
        }
        // This ends the whole start, so set-up for other parts has to stand above it.
        if (List is null) return;
        List.Show = (row, index) => row.GetBelow<Label>()!.Text = $"{index}";
        List.Count = 2000;
        List.ScrollTo(41);
    }

    public void OnCloseClick() => Log.Info("Closed");

    /// <summary>
    /// The compiler fills in the path of this source file, so Folder is the source folder as it was
    /// at build time.
    /// </summary>
    private static string FolderOf([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
