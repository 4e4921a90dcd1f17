/*
 * Adapts the party popup to a permanent tower: candidates, seats and the saved party all follow
 * the attribute of the deck, and the start goes to that tower's next floor.
 */
namespace Tovrin;

/// <summary>Who climbs. A small tower admits only heroes of its attribute, and a floor may have fewer seats.</summary>
public sealed class UIBonfirePopupView_Tower : UIBonfirePopupView_Deck
{
    protected override IEnumerable<UserHeroData> Candidates =>
        base.Candidates.Where(hero => Deck.Attribute == UNIT_ATTRIBUTE.NONE || hero.TableUnitData?.attribute == Deck.Attribute);

    /// <summary>
    /// Only a limit above 0 counts; with 0, or with no floor left, the base decides.
    /// </summary>
    protected override int CountSeats(UIBonfirePopupParam param) => Towers.NextFloor(param.Attribute) is { limitCnt: > 0 and var seats } ? seats : base.CountSeats(param);

    protected override void Trim(UIBonfirePopupParam param) => Owned.RemoveTowerHeroes(param.Attribute, _maxHero);

    protected override void Seat(UserHeroData hero, int seat) => Owned.AddTowerHero(Deck.Attribute, hero.HeroKey, hero.Level, seat);

    protected override void Unseat(string key) => Owned.GetTowerHero(Deck.Attribute).Remove(key);

    protected override void StartMode()
    {
        // Asked again at the start; with the tower finished, nothing is saved or entered.
        if (Towers.NextFloor(Deck.Attribute) is not { } floor)
        {
            Toast.Show("LocalizeUITower000012");
            return;
        }
        Owned.UpdateTowerHero(Deck.Attribute);
        Enter(floor);
    }
}
