namespace Tovrin;

/// <summary>The demo's pictures and letters, as ExampleResourceManager.json names them.</summary>
public class ExampleResourceManager : DataAssetSingleton<ExampleResourceManager>
{
    public const string Green = "Button_Green", Gray = "Button_Gray", Red = "Button_Red";

    public static ITextMaker FontAsset => Texts.Current;

    /// <summary>The game's sprite for each of the demo's names.</summary>
    public Dictionary<string, string> atlas { get; set; } = [];

    public static Sprite? GetSprite(string spriteName) => Instance?.atlas.GetValueOrDefault(spriteName) is { } name ? Assets.Load<Sprite>(name) : null;

    public static Sprite? GetGoSprite(bool isGreen) => GetSprite(isGreen ? Green : Gray);

    /// <summary>Drops all that was laid out in the letters of the old language.</summary>
    public static void ClearFontAssetData() => TextMaker.Teach();
}
