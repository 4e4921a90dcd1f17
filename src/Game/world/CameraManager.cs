namespace Tovrin;

public partial class CameraManager : MonoSingletonDontDestory<CameraManager>
{
    /// <summary>Whether the world is blurred behind a popup.</summary>
    public bool IsBlurred { get; private set; }

    public static void ShowBlur() => SetBlur(true);

    public static void HideBlur() => SetBlur(false);

    private static void SetBlur(bool blurred)
    {
        if (IsValid()) Instance.IsBlurred = blurred;
    }
}
