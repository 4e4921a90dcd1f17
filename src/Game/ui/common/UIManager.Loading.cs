namespace Tovrin;

public partial class UIManager
{
    /// <summary>How far the start has come, for the title's bar.</summary>
    private static readonly Held<Action<float>?> Loading = new(() => null);

    public static Action<float>? LoadingChanged { get => Loading.Value; set => Loading.Value = value; }

    public static void SetLoading(float part) => Loading.Value?.Invoke(part);
}
