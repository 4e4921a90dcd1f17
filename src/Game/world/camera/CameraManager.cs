namespace Tovrin;

/// <summary>The camera of the world. Its object is the rig: where it stands is what the player sees. It steps before the labels that follow the world.</summary>
[StepOrder(-1)]
public partial class CameraManager : MonoSingletonDontDestory<CameraManager>
{
    // Half of the height that is seen, in world units.
    public const float DEFAULT_CAMERA = 13;
    public const float FAR_CAMERA = 20;
    public const float NEAR_CAMERA = 3;

    /// <summary>What lies this part of the screen beyond its edge still counts as seen.</summary>
    private const float Margin = 0.05f;

    /// <summary>So much of what lies around a room may be seen: beside it, above its floor for the back walls and the bars, and below it for the buttons.</summary>
    private const float Aside = 4, Above = 9, Below = 4;

    private bool _isMoving;
    private Vector2 _outlook;

    public WorldCamera MainCamera { get; set; } = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        MainCamera.HalfHeight = DEFAULT_CAMERA;
        _outlook = MainCamera.Object.LocalPosition;
    }

    /// <summary>The rig is where the party is. In a room the camera stays behind it at the walls: beyond them is nothing to see.</summary>
    protected override void OnLateStep()
    {
        var place = Object.Position + _outlook;
        if (MapManager.IsValid() && MapManager.Instance.GetCurrentMap().Room is { } room)
        {
            var half = MainCamera.Visible.Size / 2;
            place = new Vector2(Within(place.X, room.X - Aside + half.X, room.Right + Aside - half.X), Within(place.Y, room.Y - Below + half.Y, room.Bottom + Above - half.Y));
        }
        MainCamera.Object.Position = place;

        // A room that is smaller than the screen stands still in its middle.
        static float Within(float value, float least, float most) => least > most ? (least + most) / 2 : Math.Clamp(value, least, most);
    }

    public float GetCameraSize() => MainCamera.HalfHeight;

    public void SetCameraZoom(float value) => MainCamera.HalfHeight = value;

    public static float ClampCamZoomValue(float value) => Math.Clamp(value, NEAR_CAMERA, FAR_CAMERA);

    public bool IsCameraPlaying() => _isMoving;

    /// <summary>Moves and zooms at once. Calls wait for their turn.</summary>
    /// <param name="takesTouches">Otherwise the screen takes none meanwhile.</param>
    public async Task CameraMoveZoom(Vector2 pos, float zoom, float moveTime, float zoomTime, Ease ease = Ease.Linear, bool takesTouches = false)
    {
        while (_isMoving) await Delay.NextFrame();
        _isMoving = true;
        if (!takesTouches) PopoverManager.Instance.BlockObj?.SetActive(true);
        Tween[] tweens = [Tween.Move(Object, pos, moveTime).With(ease), Tween.Value(GetCameraSize(), zoom, zoomTime, SetCameraZoom, this).With(ease)];
        await Delay.Seconds(MathF.Max(moveTime, zoomTime));
        foreach (var tween in tweens) tween.Stop(finish: true);
        if (!takesTouches) PopoverManager.Instance.BlockObj?.SetActive(false);
        _isMoving = false;
    }

    public bool IsCameraRange(SceneObject target)
    {
        var seen = MainCamera.ToCanvas(target.Position) / Canvas.FullSize;
        return seen is { X: >= -Margin and <= 1 + Margin, Y: >= -Margin and <= 1 + Margin };
    }

    /// <summary>Softens the world behind a popup. An arcade game brings its own background.</summary>
    public static void ShowBlur()
    {
        if (!HeroManager.IsValid() || !HeroManager.Instance.IsEnableEventGame) SetBlur(true);
    }

    public static void HideBlur() => SetBlur(false);

    private static void SetBlur(bool blurred)
    {
        if (WorldCamera.Main is { } camera) camera.IsBlurred = blurred;
    }
}
