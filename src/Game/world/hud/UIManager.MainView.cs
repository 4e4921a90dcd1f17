namespace Tovrin;

public partial class UIManager
{
    /// <summary>The HUD; none before the world's scene stands.</summary>
    public UIWorldMainView? MainView { get; set; }
}
