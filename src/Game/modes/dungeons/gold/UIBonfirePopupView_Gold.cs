namespace Tovrin;

/// <summary>Who has a word with the Honesty Box.</summary>
public sealed class UIBonfirePopupView_Gold : UIBonfirePopupView_Deck
{
    protected override void Trim(UIBonfirePopupParam param) => RemoveHero(Owned.goldHeroes);

    protected override void Seat(UserHeroData hero, int seat) => Owned.goldHeroes[hero.HeroKey] = seat;

    protected override void Unseat(string key) => Owned.goldHeroes.Remove(key);

    protected override void StartMode() => DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.GOLD, TableAccess.GetTableDungeonData(GoldSystem.DungeonKey), true, -1).Forget();
}
