namespace Tovrin;

/// <summary>Where a hero's level comes from, and how that looks: the letters, and the gauge that has no cards to count.</summary>
public sealed record LevelKind(string TitleKey, string Icon, Color Color, Color Gauge)
{
    public static readonly LevelKind Own = new("LocalizeHeroScreen_Level", "ui_099", Color.Rgb(0x00EDFF), ColorSet.FillColor);
    public static readonly LevelKind Contract = new("LocalizeHeroScreen_Level", "ui_808", Color.Rgb(0xFFF900), Color.Rgb(0xFFC94D));
    public static readonly LevelKind Abyss = new("LocalizeHeroScreen_Rank", "ui_817", Color.Rgb(0xFFB7FF), Color.Rgb(0xE0A0F5));

    public static LevelKind Of(bool contract, bool abyss) => contract ? Contract : abyss ? Abyss : Own;

    /// <summary>Levels are stored from 0 and shown from 1.</summary>
    public string Text(int level) => UtilDunmere.LocalizeFormat(TitleKey, level + 1);
}
