namespace Tovrin;

/// <summary>What keeps an older or an interrupted game playable; it runs after every load.</summary>
public partial class UserDatas
{
    private const int MainWorld = 1;
    private const string Pub = BuildingKeys.Hearth;
    private const string FirstStorehouse = BuildingKeys.CoatStand;

    private void Repair()
    {
        LeaveEventWorld();
        user.UpdateLevelStat();
        userHero.UpdateUserHeroDataStat();
        OfferLevelProducts();
        if (userBuilding.IsBuild(Pub) && !userBuilding.IsBuild(FirstStorehouse)) userBuilding.AddBuilding(FirstStorehouse, 0);
        WatchCooldowns();
        FreeDoubledPlaces();
    }

    /// <summary>No visit outlives the program, whether or not its event still runs.</summary>
    private void LeaveEventWorld()
    {
        if (UtilDunmere.GetWorldType(user.CurrentWorld) != WORLD_TYPE.EVENT) return;
        if (userEvent.FindWorld(user.CurrentWorld) is { } world)
        {
            world.World = MainWorld;
            world.ResetEvnetWorld();
        }
        user.CurrentWorld = MainWorld;
        user.RemoveResource(RESOURCE_TYPE.EVT_DROP);
    }

    private void OfferLevelProducts()
    {
        foreach (var row in TableAccess.GetTableShopDictionary()?.Values.Where(static row => row is { category: 0, purchaseTimeMinite: 0, displayEvent: "SHOP_LEVEL" }) ?? [])
            if (!userShop.PurchaseDatas.ContainsKey(row.Key) && int.TryParse(row.displayParam, out var level) && user.Level >= level) userShop.AddProductData(row.Key, false);
    }

    private void WatchCooldowns()
    {
        var now = APIManager.GetNowUnixTime();
        foreach (var product in userShop.ProductDatas.Values.Where(product => product.TableShopData?.purchaseCooltimeMinute >= 1 && product.Time > now))
        {
            // Such a time is a wait, which no clock may make longer than it can be.
            product.Time = Math.Min(product.Time, now + (product.TableShopData!.purchaseCooltimeMinute * 60L));
            APIManager.Instance.WaitPackageTime(product.Time - now).Forget();
        }
    }

    /// <summary>Of two heroes on one place, the first stays in the party, and the last in a deck.</summary>
    private void FreeDoubledPlaces()
    {
        var taken = new HashSet<int>();
        foreach (var hero in userHero.HeroDatas.Values.Where(hero => !taken.Add(hero.Index))) hero.Index = -1;

        Dictionary<string, UserHeroData>[] decks =
        [
            userHero.TowerHeroes, userHero.sTowerHeroes, userHero.dTowerHeroes, userHero.iTowerHeroes, userHero.dimensionHeroes, userHero.normalBossHuntHeroes,
            userHero.toxicBossHuntHeroes, userHero.burnBossHuntHeroes, userHero.iceBossHuntHeroes, userHero.bleedBossHuntHeroes,
        ];
        foreach (var deck in decks) KeepLast(deck, static hero => hero.Index);
        foreach (var deck in new[] { userHero.goldHeroes, userHero.defenceHeroes, userRaid.RaidHeroes }) KeepLast(deck, static place => place);
    }

    private static void KeepLast<T>(Dictionary<string, T> deck, Func<T, int> place)
    {
        var taken = new HashSet<int>();
        foreach (var (key, entry) in deck.Reverse())
            if (!taken.Add(place(entry))) deck.Remove(key);
    }
}
