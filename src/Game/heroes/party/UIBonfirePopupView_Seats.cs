namespace Tovrin;

/// <summary>For the modes that remember no more of a hero than his seat.</summary>
public abstract class UIBonfirePopupView_Seats : UIBonfirePopupView_Deck
{
    protected abstract IDictionary<string, int> SeatsOf(UIBonfirePopupParam param);

    protected sealed override void Trim(UIBonfirePopupParam param) => RemoveHero(SeatsOf(param));

    protected sealed override void Seat(UserHeroData hero, int seat) => SeatsOf(Model.Param)[hero.HeroKey] = seat;

    protected sealed override void Unseat(string key) => SeatsOf(Model.Param).Remove(key);
}
