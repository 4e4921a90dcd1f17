/*
 * Fills a square portrait from the unit row of a key and gives derived cells the shared marks:
 * tick, dead frame, bonus effect, premium label and runes. Initialize comes first, since it loads
 * tableUnitData and resets the marks; ticks, bonus and runes are set after it. Derived cells
 * choose when to draw the rune mark and may override the label, the click and the deck tick.
 */
namespace Tovrin;

/// <summary>What all square portraits of a hero have: frame by grade, attribute, and marks.</summary>
public abstract class UIHeroTile : UIBaseCell
{
    private Picture CharacterImg = null!;
    private Picture TypeImg = null!;
    private Picture BgImg = null!;
    private Picture imgPremiumLabel = null!;
    private Picture imgRuneLevel = null!;
    private Picture CheckImg = null!;
    private SceneObject CheckObj = null!;
    private SceneObject DeadFrame = null!;
    private Particles BonusObj = null!;

    public TableUnitData? tableUnitData { get; private set; }

    public override void Initialize(string key)
    {
        base.Initialize(key);
        SetBonus(false);
        tableUnitData = TableAccess.GetTableUnitData(key);
        CharacterImg.Object.SetActive(tableUnitData is not null);
        // An unknown key leaves the figure hidden and skips all that needs a row.
        if (tableUnitData is not { } unit) return;

        OnRefreshIcon();
        TypeImg.Sprite = ResourceManager.GetAttributeIcon(unit.attribute);
        BgImg.Sprite = ResourceManager.GetBGSprite(unit.gradeType);
        imgPremiumLabel.Sprite = ResourceManager.GetSprite(PremiumLabel(unit));
        imgRuneLevel.Object.SetActive(false);
        DeadFrame.SetActive(false);
    }

    public void OnRefreshIcon()
    {
        if (tableUnitData is not null) CharacterImg.Sprite = HeroLooks.Portrait(tableUnitData);
    }

    /// <summary>
    /// Row and key are read at the click, not when the handler is set. A null handler leaves a
    /// click that does nothing.
    /// </summary>
    public void SetSlotClick(Action<string>? onclick) => onClick = () =>
    {
        if (tableUnitData is not null) onclick?.Invoke(Key);
    };

    /// <summary>A click offers the hero to the party of this mode.</summary>
    public virtual void SetSlotClick(FIELD_TYPE fieldType) =>
        SetSlotClick(fieldType == FIELD_TYPE.NORMAL || DungeonManager.ModeOf(fieldType)?.PartyScreen is not null ? static key => UIStateManager.Send(EventMessageKeys.Click_Hero_Select, key) : null);

    /// <summary>Ticks the hero when the deck holds them.</summary>
    public virtual void SetCheck(HeroDeck deck) => ShowCheck(deck.Has(Key), deck.IsTakenElsewhere(Key));

    public void SetCheck(bool value)
    {
        ShowCheck(value, isLocked: false);
        // A hero without an actor gives null, which is not true, so the dead frame is hidden. This
        // follows the hero's state and not the tick.
        DeadFrame.SetActive(HeroRoster.ActorOf(Key)?.IsDead() == true);
    }

    public void SetBonus(bool bonus) => BonusObj.Object.SetActive(bonus);

    public void ChangeBonusColor(Color color) => BonusObj.Tint = color;

    public void OnClickAttribute()
    {
        if (tableUnitData is not { } unit) return;
        var popover = PopoverManager.Instance.OpenPopover<UIDefaultPopover>(unit, true);
        popover.SetText(UtilDunmere.HeroesOf(UtilDunmere.Localize(unit.attribute)));
        popover.PointAt(TypeImg.Object);
    }

    /// <summary>
    /// The first match wins: a hero who is both limited and an event hero gets the limited label.
    /// </summary>
    protected virtual string? PremiumLabel(TableUnitData unit) => unit switch
    {
        { IsLimitedHero: true } => "ui_707",
        { IsEventHero: true } => "ui_706",
        { IsAbyssHero: true } => "ui_816",
        _ => null,
    };

    protected void ShowCheck(bool isChecked, bool isLocked)
    {
        CheckObj.SetActive(isChecked);
        CheckImg.Sprite = ResourceManager.GetSprite(isLocked ? "ui_342" : "ui_016");
    }

    protected void SetRuneLevelBg()
    {
        var total = Logic_Rune.GetTotalRuneLevel(Key);
        var step = Logic_Rune.GetRuneInterval(total);
        // A negative step means there is no mark to draw.
        imgRuneLevel.Object.SetActive(step >= 0);
        // Below the highest total the picture is one under the step: step 3 takes picture 2, and
        // only at the maximum picture 3.
        if (step >= 0) imgRuneLevel.Sprite = Logic_Rune.GetRuneLevelBGIcon(total < Logic_Rune.GetMaxTotalRuneLevel() ? step - 1 : step);
    }
}
