namespace Tovrin;

// The picture: where a place of the world lies on it, dragging, and the wheel.
public partial class UIWorldMapPopupView : ITouchable
{
    /// <summary>Share of the picture that one pixel of a drag moves it, at the smallest zoom.</summary>
    private const float MOVE_DIST = 0.001f;

    private const float MIN_SIZE = 1;

    private float MAX_SIZE = 1;

    /// <summary>The picture. Its top left corner starts in the middle of the panel.</summary>
    public SceneObject MapRect { get; set; } = null!;

    /// <summary>As large as the whole map.</summary>
    public Picture MapImg { get; set; } = null!;

    /// <summary>Zoom for two notches of the wheel.</summary>
    public float zoomSpeed { get; set; } = 0.5f;

    public float size { get; private set; } = MIN_SIZE;

    /// <summary>The point of the picture that lies in the middle of the panel, from (0, 0) at the lower left to (1, 1).</summary>
    public Vector2 currentPivot { get; private set; }

    /// <summary>The picture's size in pixels at the smallest zoom, with y turned upwards.</summary>
    private Vector2 Extent => MapRect.Layout!.WantedSize * new Vector2(1, -1);

    public static Vector2 GetPivotByPos(Vector2 position) => (position / ConstValue.MAP_SIZE) + new Vector2(0, 0.5f);

    bool ITouchable.TakesDrag(Vector2 direction) => RegionObj.IsActive;

    void ITouchable.OnDrag(Touch touch) => Show(currentPivot - (new Vector2(touch.Move.X, -touch.Move.Y) * MOVE_DIST / size), size);

    /// <summary>What lies under the pointer stays there.</summary>
    bool ITouchable.OnWheel(float notches)
    {
        if (!RegionObj.IsActive) return false;
        var zoom = Math.Clamp(size + (notches * zoomSpeed / 2), MIN_SIZE, MAX_SIZE);
        var pointer = (Pointer.Place - RegionObj.Layout!.CanvasBox.Middle) / Extent;
        Show(currentPivot + (pointer / size) - (pointer / zoom), zoom);
        return true;
    }

    private void Unfold()
    {
        var here = CameraManager.IsValid() ? CameraManager.Instance.Object.Position : new Vector2(ConstValue.MAP_SIZE.X / 2, 0);
        MAX_SIZE = MathF.Max(UtilDunmere.Define("Define_WORLD_MAP_ZOOM_IN"), MIN_SIZE);
        ShowPicture();
        ShowCaptions();
        if (LiveField.Map is { } map) PlaceMarkers(map);
        SetPosIcon(UserRect, here);
        UserRect.SiblingIndex = int.MaxValue;
        Show(GetPivotByPos(here), size);
    }

    /// <summary>It is drawn in pieces, which the game can load one by one.</summary>
    private void ShowPicture()
    {
        if (_world?.mapImg is not { Length: > 0 } name) return;
        foreach (var sprite in Assets.LoadAll<Sprite>(name))
        {
            var piece = new SceneObject(sprite.Name, MapImg.Object).Add<Picture>();
            piece.Sprite = sprite;
            piece.IsStretched = true;
            piece.Layout.Place(sprite.OffsetX / sprite.PixelsPerUnit, sprite.OffsetY / sprite.PixelsPerUnit, sprite.Size.X, sprite.Size.Y);
            // Also what still lies beyond the window's edge: nothing is missing when the map is dragged.
            SpriteSheet.Expect(sprite);
        }
    }

    /// <summary>A map may have a prefab with the names of its places.</summary>
    private void ShowCaptions()
    {
        var path = $"Prefab/UI/Chart/{_world?.mapName}";
        if (ContentRoots.Find(path + ".xml") is null) return;
        foreach (var caption in Assets.Load<Prefab>(path)!.Create(MapRect).GetAllBelow<UIMapCaption>()) SetPosIcon(caption.Object, caption.Place);
    }

    private void SetPosIcon(SceneObject icon, Vector2 position)
    {
        var share = GetPivotByPos(position);
        (icon.Layout!.CenterX, icon.Layout.CenterY) = (new Length(0, share.X - 0.5f), new Length(0, 0.5f - share.Y));
        _placed.Add(icon);
    }

    private void Show(Vector2 pivot, float zoom)
    {
        (currentPivot, size) = (Vector2.Clamp(pivot, Vector2.Zero, Vector2.One), zoom);
        MapRect.LocalScale = new Vector2(size);
        MapRect.LocalPosition = (Vector2.UnitY - currentPivot) * Extent * size;
        foreach (var icon in _placed) icon.LocalScale = new Vector2(1 / size);
    }
}
