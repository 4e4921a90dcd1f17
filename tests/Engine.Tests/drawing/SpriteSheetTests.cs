/*
 * Checks that reading a sheet with a missing atlas fails with the full path of that atlas. It
 * writes the two tables and two of the three atlases into a temporary folder.
 */
namespace Tovrin.Engine.Tests;

public sealed class SpriteSheetTests : EngineTest
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("tovrin-sheet-");

    [Fact]
    public void A_missing_atlas_is_named()
    {
        File.WriteAllLines(PathOf("sprites.tsv"), ["name", Line("coin", page: 0), Line("gem", page: 2)]);
        // Page 1 is late and no sprite lies on it, yet its absence must be reported at once, not
        // when it is first needed.
        File.WriteAllLines(PathOf("pages.tsv"), ["page", "0\t8\t8\tfirst", "1\t8\t8\tlate", "2\t8\t8\tlate"]);
        File.WriteAllText(PathOf("atlas-0.br"), "");
        File.WriteAllText(PathOf("atlas-2.br"), "");
        Assert.Contains(PathOf("atlas-1.br"), Assert.Throws<FileNotFoundException>(() => SpriteSheet.Read([_folder.FullName])).Message);
    }

    public override void Dispose()
    {
        _folder.Delete(recursive: true);
        base.Dispose();
    }

    private static string Line(string name, int page) => $"{name}\t{page}\t0\t0\t8\t8\t1\t0\t0\t0\t0\t0\t0";

    private string PathOf(string file) => Path.Combine(_folder.FullName, file);
}
