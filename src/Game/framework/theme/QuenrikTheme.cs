namespace Tovrin;

/// <summary>How buttons feel and plain texts look: content/QuenrikTheme.json. Named looks stand in content/styles.xml, colours in <see cref="ColorSet"/>.</summary>
public sealed class QuenrikTheme : DataAssetSingleton<QuenrikTheme>
{
    /// <summary>The file of the typeface that is asked first; empty for the order of fonts.tsv.</summary>
    public string fontAsset { get; set; } = "";

    /// <summary>The look of a label that names none.</summary>
    public TextLook? fontMaterial { get; set; }

    public float buttonInScale { get; set; } = 0.96f;

    public float buttonOutScale { get; set; } = 1;

    public EasingCurve buttonInCurve { get; set; } = EasingCurve.Straight;

    public EasingCurve buttonOutCurve { get; set; } = new(new(0, 0), new(0.5f, 2), new(1, 1));

    public float buttonInDuration { get; set; } = 0.1f;

    public float buttonOutDuration { get; set; } = 0.2f;

    public static string FontAsset => Theme.fontAsset;

    public static TextLook? FontMaterial => Theme.fontMaterial;

    public static float ButtonInScale => Theme.buttonInScale;

    public static float ButtonOutScale => Theme.buttonOutScale;

    public static EasingCurve ButtonInCurve => Theme.buttonInCurve;

    public static EasingCurve ButtonOutCurve => Theme.buttonOutCurve;

    public static float ButtonInDuration => Theme.buttonInDuration;

    public static float ButtonOutDuration => Theme.buttonOutDuration;

    private static QuenrikTheme Theme => Instance ?? new QuenrikTheme();

    /// <param name="fill">A colour of styles.xml; so is the outline's.</param>
    public sealed record TextLook(string fill = "white", float outline = 0, string outlineColor = "dark", float shadow = 0);

    protected override void OnCreated()
    {
        ButtonFeel.Current = new ButtonFeel(buttonInScale, buttonInDuration, buttonOutDuration, buttonOutScale, buttonInCurve.At, buttonOutCurve.At)
        {
            GreyPlateOf = static sprite => sprite.Name.StartsWith("button-", StringComparison.Ordinal) ? Assets.Load<Sprite>("button-grey")
                : sprite.Name.StartsWith("tag-", StringComparison.Ordinal) ? Assets.Load<Sprite>("tag-grey") : null,
        };
        Texts.FirstTypeface = fontAsset;
        if (fontMaterial is { } look)
            Texts.PlainStyle = new TextStyle { Fill = Styles.Color(look.fill), Outline = look.outline, OutlineColor = Styles.Color(look.outlineColor), Shadow = look.shadow };
    }
}
