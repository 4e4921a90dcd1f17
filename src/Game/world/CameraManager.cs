namespace Tovrin;

public partial class CameraManager : MonoSingletonDontDestory<CameraManager>
{
    /// <summary>Wakes the buildings near the camera again.</summary>
    public void ResetActive() { }

    /// <summary>Softens the world behind a popup.</summary>
    public static void ShowBlur() => SetBlur(true);

    public static void HideBlur() => SetBlur(false);

    private static void SetBlur(bool blurred)
    {
        if (WorldCamera.Main is { } camera) camera.IsBlurred = blurred;
    }
}
