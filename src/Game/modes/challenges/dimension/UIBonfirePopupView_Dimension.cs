/*
 * Seats the party for the Keyholes and starts the run. Seat and Unseat write straight to
 * dimensionHeroes, which holds one entry for each hero key, so seating a hero again replaces his
 * old seat.
 */
namespace Tovrin;

/// <summary>Who looks through the keyhole. The heroes of the season bring more glass.</summary>
public sealed class UIBonfirePopupView_Dimension : UIBonfirePopupView_Deck
{
    private Label DimensionText = null!;

    public override void OnEnter(UIBonfirePopupModel model)
    {
        base.OnEnter(model);
        UpdateBonus();
    }

    public override void UpdateBonus()
    {
        Owned.SetSeasonBonus();
        // The season bonus is a factor, so 1.25 is shown as 25.
        DimensionText.Text = UtilDunmere.LocalizeFormat("LocalizeUIBonfire000005", UtilDunmere.ToIntRound((Owned.seasonBonus - 1) * 100));
    }

    protected override void Trim(UIBonfirePopupParam param) => OnRefreshHeroSlot(Owned.dimensionHeroes);

    protected override void Seat(UserHeroData hero, int seat) => Owned.dimensionHeroes[hero.HeroKey] = new UserHeroData(hero.HeroKey, hero.Level, 0, seat, false);

    protected override void Unseat(string key) => Owned.dimensionHeroes.Remove(key);

    protected override void StartMode()
    {
        // The unwaxed row follows from today's number of runs; the waxed one is asked for through
        // the wax item.
        if (!PlayerPrefsManager.IsDimensionUpgrade) Enter(Keyholes.NextRow);
        else if (HeroManager.Instance.Control) EnterFor(ItemKeys.DimensionStone, TableAccess.GetTableDungeonData(Keyholes.WaxedRow)).Forget();
    }
}
