/*
 * Draws a portrait through the base tile and, when isDisplayAttribute is set, adds the rune mark
 * and one lit picture per potential level. Init stores that flag before calling Initialize,
 * because Initialize already reads it through OnRefreshAttribute. OnRefresh redraws marks and
 * portrait later for the same key.
 */
namespace Tovrin;

/// <summary>A hero's portrait; on request with the marks of runes and potential.</summary>
public sealed class UIHeroCell : UIHeroTile
{
    private SceneObject potentialHolderFrame = null!;
    private List<Picture> imgPotentialLv = [];

    public bool isDisplayAttribute { get; set; }

    public void Init(string key, bool isDisplayAttribute)
    {
        this.isDisplayAttribute = isDisplayAttribute;
        Initialize(key);
    }

    public override void Initialize(string key)
    {
        base.Initialize(key);
        potentialHolderFrame.SetActive(false);
        if (tableUnitData is not null) OnRefreshAttribute();
    }

    public void OnRefresh()
    {
        OnRefreshAttribute();
        OnRefreshIcon();
    }

    public void OnRefreshAttribute()
    {
        if (!isDisplayAttribute) return;
        SetRuneLevelBg();
        var level = Logic_Potential.GetPotentialLv(Key);
        potentialHolderFrame.SetActive(level > 0);
        // Level 2 lights pictures 0 and 1 and hides the rest.
        for (var i = 0; i < imgPotentialLv.Count; i++) imgPotentialLv[i].Object.SetActive(i < level);
    }

    protected override void OnSwitchedOff() => isDisplayAttribute = false;
}
