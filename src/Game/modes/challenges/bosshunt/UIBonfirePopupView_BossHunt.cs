namespace Tovrin;

/// <summary>Who shows a guest out. Each guest has his own party.</summary>
public sealed class UIBonfirePopupView_BossHunt : UIBonfirePopupView_Deck
{
    protected override void Trim(UIBonfirePopupParam param)
    {
        foreach (var deck in Enum.GetValues<BOSSHUNT_ATTRIBUTE>().Select(Owned.BossHuntDeck)) OnRefreshHeroSlot(deck);
    }

    protected override void Seat(UserHeroData hero, int seat) => Owned.AddBossHuntHero(Deck.BossKind, hero.HeroKey, hero.Level, seat);

    protected override void Unseat(string key) => Owned.BossHuntDeck(Deck.BossKind).Remove(key);

    /// <summary>What falls in the field meanwhile must not turn up in the result.</summary>
    protected override void StartMode()
    {
        HeroManager.Instance.IsReadyDungeon = true;
        MapManager.Instance.ClearAllItem();
        Enter(BossHunt.Of(Deck.BossKind).Row);
    }
}
