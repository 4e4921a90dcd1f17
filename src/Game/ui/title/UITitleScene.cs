namespace Tovrin;

/// <summary>The first thing on the screen: the logo, until the world's scene is ready to take over.</summary>
public class UITitleScene : TitleScreen
{
    public const string PrefabPath = "Prefab/UI/Shell/UITitleScene";

    private const float DotSeconds = 0.1f;

    /// <summary>On a canvas of its own, which ends with it.</summary>
    public static UITitleScene Show() =>
        Util.LoadInstantiate<UITitleScene>(PrefabPath, Canvas.Create(nameof(UITitleScene), CanvasLayer.Top).Object)!;

    /// <summary>Dots run while what the world's scene needs is loading; then this one makes room, whatever came of it.</summary>
    public async Task LoadMainScene(Task loading)
    {
        await Delay.RealSeconds(DotSeconds);
        for (var idx = 0; !loading.IsCompleted; idx++)
        {
            RatioText.Text = "Loading" + new string('.', (idx % 3) + 1);
            await Delay.RealSeconds(DotSeconds);
        }
        Object.Parent?.Destroy();
    }

    protected override void OnCreated()
    {
        DeviceSettings.Apply();
        SetLanguage(QuenrikContext.SystemLanguage);
    }
}
