using System.Globalization;

namespace Tovrin;

/// <summary>The first thing on the screen: the logo, until the world's scene is ready to take over.</summary>
public class UITitleScene : TitleScreen
{
    private const float DotSeconds = 0.1f;

    /// <summary>On a canvas of its own, which ends with it.</summary>
    public static UITitleScene Show() =>
        Util.LoadInstantiate<UITitleScene>("Prefab/UI/Shell/UITitleScene", Canvas.Create(nameof(UITitleScene), CanvasLayer.Top).Object)!;

    /// <param name="load">Prepares the world's scene; the dots run meanwhile.</param>
    /// <param name="activate">Puts it in place of this one.</param>
    public async Task LoadMainScene(Func<Task> load, Action activate)
    {
        await Delay.RealSeconds(DotSeconds);
        var loading = load();
        for (var idx = 0; !loading.IsCompleted; idx++)
        {
            RatioText.Text = "Loading" + new string('.', (idx % 3) + 1);
            await Delay.RealSeconds(DotSeconds);
        }
        await loading;
        Object.Parent?.Destroy();
        activate();
    }

    protected override void OnCreated()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        DeviceSettings.Apply();
        SetLanguage(QuenrikContext.SystemLanguage);
    }
}
