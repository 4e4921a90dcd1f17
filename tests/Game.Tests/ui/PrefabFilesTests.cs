namespace Tovrin.Tests.Ui;

public sealed class PrefabFilesTests : GameTest
{
    /// <summary>Unknown classes, styles and pictures, fields that stay empty: each with its file and line.</summary>
    [Fact]
    public void Every_prefab_can_be_loaded()
    {
        SpriteSheet.Teach();
        Prefab.Teach();
        var faults = new List<string>();
        foreach (var file in ContentRoots.FilesBelow("Prefab", "*.xml"))
        {
            try
            {
                Assets.Load<Prefab>(file[..^4]);
            }
            catch (PrefabException error)
            {
                faults.AddRange(error.Faults);
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }
}
