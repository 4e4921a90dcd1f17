namespace Tovrin;

/// <summary>What both title screens have: the logo in the player's language, and a line that tells what goes on.</summary>
public abstract class TitleScreen : Component
{
    /// <summary>The usual logo, then the Korean, the Japanese and the Thai one.</summary>
    protected List<Picture> TitleName { get; private set; } = [];

    protected Label RatioText { get; private set; } = null!;

    public void SetLanguage(SystemLanguage systemLanguage)
    {
        var shown = systemLanguage switch
        {
            SystemLanguage.Korean => 1,
            SystemLanguage.Japanese => 2,
            SystemLanguage.Thai => 3,
            _ => 0,
        };
        for (var i = 0; i < TitleName.Count; i++) TitleName[i].Object.SetActive(i == shown);
    }
}
