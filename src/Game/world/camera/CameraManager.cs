namespace Tovrin;

/// <summary>The camera of the world. Its object is the rig: where it stands is what the player sees.</summary>
public partial class CameraManager : MonoSingletonDontDestory<CameraManager>
{
    // Half of the height that is seen, in world units.
    public const float DEFAULT_CAMERA = 13;
    public const float FAR_CAMERA = 20;
    public const float NEAR_CAMERA = 3;

    /// <summary>What lies this part of the screen beyond its edge still counts as seen.</summary>
    private const float Margin = 0.05f;

    private bool _isMoving;

    public WorldCamera MainCamera { get; set; } = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        MainCamera.HalfHeight = DEFAULT_CAMERA;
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
