/*
 * Plays through the level editor with the mouse and keys: paint a spawner, be refused, fill it in,
 * save, replace a tile, then close and discard. The steps build on each other, so their order
 * matters: the save must come before the replacement, which is the unsaved change that makes
 * closing ask. Part and PlaceOf find where to click, and Fill writes into a field.
 */
namespace Tovrin.Workshop;

/// <summary>Puts a spawner of five cells beside the camp and saves; then replaces a tile, and leaves without saving that.</summary>
internal sealed class EditorTour(LevelEditor editor, string? pictures) : Tour(pictures)
{
    public const string Beast = "Unit000212";

    protected override async Task Walk()
    {
        await Picture("map");
        var fire = editor.Map.Camp.Anchor!.Value;
        // With the fire at (10, 10) the drag runs from (8, 9) to (12, 9), both ends included,
        // which makes the five cells expected below.
        var first = fire with { X = fire.X - 2, Y = fire.Y - 1 };
        await Done(Hand.Click(Part("Add")).Click(PlaceOf(first)).Drag(PlaceOf(first), PlaceOf(first with { X = first.X + 4 })));
        await Expect("five cells are painted", () => editor.Mouse.Selected?.IncludeTiles.Count == 5);
        await Done(Hand.Click(Part("Save")));
        await Expect("an empty entry is refused", () => editor.Said.StartsWith("Not saved", StringComparison.Ordinal));
        await Picture("refused");

        Fill("Key", Beast);
        Fill("Level", "3");
        await Done(Hand.Click(Part("Save")));
        await Expect("the map is saved", () => !editor.Map.HasChanges);
        await Picture("saved");

        // The old name is read from the map itself, so the tour doesn't depend on which tile lies
        // at the fire.
        Fill("OldTile", editor.Map.Cells[GroundLayer.Ground, fire.X, fire.Y]!.Name);
        Fill("NewTile", "snow");
        await Done(Hand.Click(Part("Replace")).Click(Part("Select")).Drag(new Vector2(700, 400), new Vector2(600, 700)).Turn(-5));
        // The name alone isn't enough: the tiles must also have stopped running before the picture
        // is taken.
        await Expect("snow lies at the fire", () => !editor.Map.Tiles.IsRunning && editor.Map.Cells[GroundLayer.Ground, fire.X, fire.Y]!.Name == "snow");
        await Picture("replaced");

        editor.AskToClose();
        await Picture("question");
        await Expect("closing asks first", () => !editor.IsClosed);
        await Done(Hand.Click(Part("Discard")));
        await Expect("the editor has closed", () => editor.IsClosed);
    }

    private static Vector2 PlaceOf(Vector3Int cell) => WorldCamera.Main!.ToCanvas(GroundCells.PlaceOf(cell.X, cell.Y));

    private SceneObject Part(string name) => editor.Object.GetAllBelow<Layout>(alsoInactive: false).First(part => part.Name == name).Object;

    /// <summary>
    /// Control+A selects the old text, so that typing replaces it. Nothing is awaited here; the
    /// Done that follows waits for the hand.
    /// </summary>
    private void Fill(string field, string text) => Hand.Click(Part(field)).Tap(Key.A, control: true).Type(text).Tap(Key.Enter);
}
