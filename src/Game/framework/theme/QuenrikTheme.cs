namespace Tovrin;

/// <summary>How buttons feel: content/QuenrikTheme.json. Fonts are chosen in content/styles.xml, colours in <see cref="ColorSet"/>.</summary>
public sealed class QuenrikTheme : DataAssetSingleton<QuenrikTheme>
{
    public float buttonInScale { get; set; } = 0.96f;

    public float buttonInDuration { get; set; } = 0.1f;

    public float buttonOutDuration { get; set; } = 0.2f;

    protected override void OnCreated() => ButtonFeel.Current = new ButtonFeel(buttonInScale, buttonInDuration, buttonOutDuration);
}
