/*
 * Shows one stat rune's icon, level and glow, and opens its information on a click. OnRefresh
 * loads the rune and decides whether it is full, while On, Off and OnSelected drive the light that
 * UIRuneHandler moves round. A selected rune keeps its glow through later refreshes until Off
 * clears the mark.
 */
namespace Tovrin;

/// <summary>One stat rune on the hoop.</summary>
public sealed class UIRuneSlot : Component
{
    private const float LitScale = 1.2f;

    private Picture LevelBg = null!;
    private Picture IconImg = null!;
    private SceneObject GlowObj = null!;
    private Label LevelText = null!;
    private Particles particle = null!;
    private string _heroKey = "";
    private UNIT_ATTRIBUTE _attribute;
    private bool _isSelected;

    public string Key { get; private set; } = "";

    /// <summary>As of the last refresh, so that a rune doesn't shine before the light has found it.</summary>
    public bool IsFull { get; private set; }

    public void OnRefresh(TableRuneData rune, TableUnitData hero)
    {
        var level = Logic_Rune.GetRuneLevel(hero.Key, rune.Key);
        (Key, _heroKey, _attribute, IsFull) = (rune.Key, hero.Key, hero.attribute, level >= Logic_Rune.GetRuneMaxLevel());
        // A rune glows when it is full or when the light has just chosen it.
        IconImg.Sprite = IsFull || _isSelected ? rune.GetGlowIcon() : rune.GetIcon();
        LevelText.Text = $"Lv.{level}";
        LevelText.Color = IsFull ? ColorSet.ActiveLine : Color.White;
        GlowObj.SetActive(IsFull || _isSelected);
    }

    public void On() => Show(isLit: true);

    public void Off()
    {
        _isSelected = false;
        Show(isLit: false);
    }

    /// <summary>
    /// Sets the mark before lighting, so that a refresh after the level rises still shows the glow.
    /// </summary>
    public void OnSelected()
    {
        _isSelected = true;
        On();
        particle.Tint = Logic_Rune.GetParticleColor(_attribute);
        particle.Play();
        Tween.Punch(IconImg.Object, 0.35f, 0.4f, swings: 2);
        SoundManager.OnPlay("SOUND_CARD_0004");
    }

    public void OnBtnClick() => UIPopRuneInfomationParam.Open(Key, _heroKey);

    private void Show(bool isLit)
    {
        LevelBg.Sprite = ResourceManager.GetRuneAttributeRuneSlotBG(isLit ? _attribute : UNIT_ATTRIBUTE.NONE);
        // A full rune goes on glowing after the light has left it.
        GlowObj.SetActive(isLit || IsFull);
        Object.LocalScale = new Vector2(isLit ? LitScale : 1);
    }
}
