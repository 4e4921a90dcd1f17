/*
 * Fills one card of a pick with a hero's looks, level and power, and reports the click. OnEnter
 * sets Key and Power, which the popup's automatic choice and OnClickCell then use.
 */
namespace Tovrin;

/// <summary>A hero who is offered in a pick, and the symbol that more of him would bring.</summary>
public sealed class UIDefensHeroSelectCell : Component
{
    private Label NameText = null!;
    private Label LevelText = null!;
    private Label PowerText = null!;
    private Picture BgImg = null!;
    private Standee IllustImg = null!;
    private UIDefPassive UIDefPassive = null!;

    public string Key { get; private set; } = "";

    public int Power { get; private set; }

    /// <summary>One whom the player doesn't have comes at the player's level.</summary>
    public void OnEnter(string key)
    {
        // An unknown key leaves the card with its former content.
        if (TableAccess.GetTableUnitData(key) is not { } unit) return;
        var (owned, count) = (UserDataManager.UserHero.FindHero(key), HeroManager.Instance.GetHeroCount(key));
        var level = owned?.DisplayLv ?? UserDataManager.User.Level;
        (Key, Power) = (key, UtilDunmere.ToIntRound(owned?.GetPower() ?? UtilDunmere.GetUnitPower(UtilDunmere.GetUnitStat(unit, level))));
        (NameText.Key, LevelText.Text, PowerText.Text) = (unit.name, $"LV.{level + 1}", UtilDunmere.IntToCommaString(Power));
        (BgImg.Sprite, IllustImg.Sprite) = (ResourceManager.GetDrawBGSprite(unit.gradeType), HeroLooks.Illustration(unit));
        // The low tier is shown up to and including its own count, the high tier after that. If
        // the low tier took 3, a count of 3 would show "3/3", and a count of 4 the high tier.
        var symbol = DefenceSymbols.RowOf(key, count <= DefenceSymbols.CountFor(DefenceSymbols.LowTier) ? DefenceSymbols.LowTier : DefenceSymbols.HighTier);
        UIDefPassive.Object.SetActive(symbol is not null);
        // Init comes after the switch above, because it may hide the symbol again for want of a
        // crest.
        if (symbol is not null) UIDefPassive.Init(symbol, count, true);
    }

    public void OnClickCell()
    {
        if (DungeonManager.DefenceSystem is not { } run) return;
        // Stored before the message goes out, since the message leads to Welcome, which takes this
        // key and empties it.
        run.InstantKey = Key;
        Tween.Punch(Object, 0.15f, 0.25f);
        UIStateManager.Send(EventMessageKeys.HeroSelectClick);
    }
}
