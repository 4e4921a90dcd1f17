/*
 * Puts the map, the mouse and the side panel together and carries messages between them. Open
 * builds the map and the camera, then Begin wires the callbacks and shows the first state. From
 * then on button handlers act on Map or Mouse, selection changes come back through ShowSelection,
 * and OnStep refreshes what depends on the pointer or a running sweep. The window's owner waits
 * for IsClosed, which AskToClose sets directly only if nothing is unsaved.
 */
using LevelDesign;

namespace Tovrin.Workshop;

/// <summary>The editor's screen: the map, the side panel, and the question before unsaved changes are lost.</summary>
public sealed class LevelEditor : Component
{
    public const float Width = 2048;

    private static readonly Color Good = Color.Rgb(0x2F8A3C), Bad = Color.Rgb(0xC9362E);

    private Label Title = null!, Selection = null!, Message = null!, Pointed = null!;
    private Choice Tools = null!;
    private SpawnerForm Form = null!;
    private TextField PrevKey = null!, NextKey = null!;
    private Bar Progress = null!;
    private Button ReplaceBtn = null!;
    private SceneObject DeleteBtn = null!, Question = null!;

    public EditedMap Map { get; private set; } = null!;

    public bool IsClosed { get; private set; }

    public string Said => Message.Text;

    [ByCode]
    public MapMouse Mouse { get; private set; } = null!;

    public static LevelEditor Open(MapFiles files, string name)
    {
        WorldScene.Prepare();
        QuenrikContext.Initialize();
        GameView.Widen(Width);
        var map = new EditedMap(files, name);
        var camera = new SceneObject("Camera").Add<WorldCamera>();
        (camera.HalfHeight, camera.Background) = (16, Color.Rgb(0x1C1018));
        // The fire in the middle of what the panel leaves free.
        camera.Object.Position = GroundCells.PlaceOf(map.Camp.Anchor!.Value.X, map.Camp.Anchor.Value.Y) + new Vector2(7, 0);
        var editor = Checkout.Show<LevelEditor>(nameof(LevelEditor));
        editor.Begin(map, (MapMouse)camera.Object.Add(new MapMouse(map, camera)));
        return editor;
    }

    public void OnClickCamp() => Mouse.Select(Map.Camp);

    public void OnClickDelete()
    {
        if (Mouse.Selected is not LevelDesignSpawner spawner) return;
        // Deselecting comes first, so that the form lets go of the spawner before its object is
        // destroyed.
        Mouse.Select(null);
        Map.Delete(spawner);
    }

    public void OnClickReplace()
    {
        (Map.Tiles.prevKey, Map.Tiles.nextKey) = (PrevKey.Value.Trim(), NextKey.Value.Trim());
        Map.Tiles.ChangeTile();
        // A sweep that knows its new tile pauses after ten columns at the latest (10 * 1000 cells
        // visited), so one that has already ended here didn't find the tile.
        if (!Map.Tiles.IsRunning) Complain($"There is no tile \"{NextKey.Value}\".");
    }

    public void OnClickSave() => Save();

    public void AskToClose()
    {
        Keyboard.Focus = null;
        if (Map.HasChanges) Question.SetActive(true);
        else IsClosed = true;
    }

    public void OnClickSaveAndClose()
    {
        OnClickStay();
        // If saving fails the editor stays open, with the question gone and the reason in the
        // message line.
        IsClosed = Save();
    }

    public void OnClickDiscard() => IsClosed = true;

    public void OnClickStay() => Question.SetActive(false);

    protected override void OnStep()
    {
        (Progress.Value, ReplaceBtn.IsEnabled) = (Map.Tiles.IsRunning ? Map.Tiles.Progress : 0, !Map.Tiles.IsRunning);
        var cell = Mouse.CellAt(Pointer.Place);
        // Layers without a tile at this cell give null, which OfType drops.
        var tiles = Enum.GetValues<GroundLayer>().Select(layer => Map.Cells[layer, cell.X, cell.Y]?.Name).OfType<string>();
        Pointed.Text = Touches.IsOverWidget ? "" : $"{EditedMap.PlaceOf(cell)}   {string.Join(", ", tiles)}";
        Selection.Text = Mouse.Selected is not { } marker ? "Click a spawner or the camp"
            : $"{(marker == Map.Camp ? "Camp" : "Spawner")}{(marker.Anchor is { } at ? " at " + EditedMap.PlaceOf(at) : "")}, cells: {marker.IncludeTiles.Count}";
    }

    private void Begin(EditedMap map, MapMouse mouse)
    {
        (Map, Mouse, Title.Text, Form.Refused) = (map, mouse, map.Name, Complain);
        // The tabs are matched to MapTool by number, so their order must be Select, Add, Paint,
        // Erase.
        Tools.Changed = chosen => mouse.Tool = (MapTool)chosen;
        mouse.Changed = ShowSelection;
        map.Tiles.Ended = count =>
        {
            PrevKey.Value = NextKey.Value = "";
            Say($"Cells replaced: {count}.", Good);
        };
        Keyboard.HeardFirst += static input =>
        {
            if (input.Take(Key.Enter)) Keyboard.Focus = null;
        };
        // Needs Form.Refused set above, because the form hands it to its rows while it builds
        // them.
        ShowSelection();
    }

    private void ShowSelection()
    {
        // The mouse can change the tool itself: after adding a spawner it goes on to Paint, and
        // the tabs must follow.
        Tools.Chosen = (int)Mouse.Tool;
        Form.Show(Mouse.Selected as LevelDesignSpawner);
        DeleteBtn.SetActive(Mouse.Selected is LevelDesignSpawner);
    }

    private bool Save()
    {
        try
        {
            // The form is asked first, since a refused key is known to its row alone; the spawner
            // still has the former key and could pass the map's check. The exception is caught
            // below and told like a refusal by Map.Save.
            Say(Form.HasRefusedKey ? throw new MapException("An entry has no valid key.") : Map.Save(), Good);
            return true;
        }
        catch (MapException fault)
        {
            Complain("Not saved. " + fault.Message);
            return false;
        }
    }

    private void Complain(string text) => Say(text, Bad);

    private void Say(string text, Color color) => (Message.Text, Message.Color) = (text, color);
}
