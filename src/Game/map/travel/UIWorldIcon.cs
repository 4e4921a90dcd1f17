/*
 * Shows one World row as picture, name, lock and stage. Key must be set before Initialize, which
 * throws if no row has it. The map's view looks through tableWorldData afterwards to find the
 * player's world.
 */
namespace Tovrin;

/// <summary>A world in the picture of the house. One that isn't open lies under dust sheets.</summary>
public sealed class UIWorldIcon : Component
{
    private Label NameText = null!;
    private SceneObject LockObj = null!;
    private SceneObject StageObj = null!;
    private Label StageText = null!;

    /// <summary>Of its World row.</summary>
    public string Key { get; set; } = "";

    public Picture MainImg { get; set; } = null!;

    public Label? TextRemainTime { get; set; }

    public TableWorldData? tableWorldData { get; private set; }

    public void Initialize()
    {
        var row = tableWorldData = TableAccess.GetTableWorldData(Key) ?? throw new InvalidDataException($"Table World has no row {Key}");
        TextRemainTime?.Object.SetActive(false);
        MainImg.Sprite = ResourceManager.GetSprite(row.Available ? row.wMapImg : "map_M0");
        NameText.Text = UtilDunmere.Localize(row.name);
        LockObj.SetActive(!row.Available);
        StageObj.SetActive(row is { Available: true, limitLv: > 0 });
        // Both numbers count from one: with limitLv 4, Stage 2 reads 3/5, and Stage 7 is held at
        // 5/5.
        StageText.Text = $"{Math.Min(row.Stage, row.limitLv) + 1}/{row.limitLv + 1}";
    }
}
