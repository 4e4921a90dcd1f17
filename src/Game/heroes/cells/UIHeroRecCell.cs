/*
 * Extends the tile for a picker with a recommendation mark and an optional rune mark, and changes
 * how modes handle clicks and ticks. Init stores _isDisplayRune before Initialize, which reads it
 * through OnRefresh. Modes not named in the overrides fall back to the base tile.
 */
namespace Tovrin;

/// <summary>A portrait in the hero picker, which may be recommended.</summary>
public sealed class UIHeroRecCell : UIHeroTile
{
    private SceneObject RecObj = null!;
    private bool _isDisplayRune;

    public void Init(string key, bool isDisplayRune)
    {
        _isDisplayRune = isDisplayRune;
        Initialize(key);
    }

    public override void Initialize(string key)
    {
        base.Initialize(key);
        if (tableUnitData is not null) OnRefresh();
    }

    public void OnRefresh()
    {
        if (_isDisplayRune) SetRuneLevelBg();
    }

    public void SetRecCheck(bool bCheck) => RecObj.SetActive(bCheck);

    public override void SetSlotClick(FIELD_TYPE fieldType)
    {
        // The null picks the Action overload, so a click in DPS offers nobody.
        if (fieldType == FIELD_TYPE.DPS) SetSlotClick(null);
        else base.SetSlotClick(fieldType);
    }

    public override void SetCheck(HeroDeck deck)
    {
        // These two modes tick a hero who has an actor in the roster, whatever the deck holds.
        if (deck.Field is FIELD_TYPE.WORLD or FIELD_TYPE.EVENT_TOWER) ShowCheck(HeroRoster.ActorOf(Key) is not null, isLocked: false);
        else if (deck.Field is FIELD_TYPE.NORMAL or FIELD_TYPE.DPS) ShowCheck(false, isLocked: false);
        else base.SetCheck(deck);
    }

    protected override string? PremiumLabel(TableUnitData unit) => unit.IsAbyssHero ? null : base.PremiumLabel(unit);

    protected override void OnSwitchedOff() => _isDisplayRune = false;
}
