namespace Tovrin;

public partial class CameraManager : MonoSingletonDontDestory<CameraManager>
{
    /// <summary>Whether the world is blurred behind a popup.</summary>
    public bool IsBlurred { get; private set; }

    /// <summary>Wakes the buildings near the camera again.</summary>
    public void ResetActive() { }

    public static void ShowBlur() => SetBlur(true);

    public static void HideBlur() => SetBlur(false);

    private static void SetBlur(bool blurred)
    {
        if (IsValid()) Instance.IsBlurred = blurred;
    }
}
