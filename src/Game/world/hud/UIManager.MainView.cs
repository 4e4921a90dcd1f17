namespace Tovrin;

public partial class UIManager
{
    /// <summary>The HUD. Who may run before the world's scene stands asks <see cref="UIWorldMainView.Current"/>.</summary>
    public UIWorldMainView MainView { get; set; } = null!;
}
