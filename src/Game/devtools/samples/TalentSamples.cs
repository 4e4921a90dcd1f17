/*
 * Takes the usual hero sample and raises it to a late game. HeroSamples.Load replaces the current
 * game, so the changes to level, runes, wallet and shop have to follow it.
 */
namespace Tovrin;

/// <summary>The sample game much later: potentials and runes are open, and the pub knows the player.</summary>
public static class TalentSamples
{
    private static readonly int[] WicksRunes = [4, 10, 2, 3, 1, 5, 2, 0, 6, 0];

    public static void Load()
    {
        HeroSamples.Load(SampleContent.Usual);
        var (user, wick) = (UserDataManager.User, UserDataManager.UserHero.FindHero(UserHero.FirstHero)!);
        SampleGame.Raise(58);
        (wick.HeroLv, wick.potentialLv) = (52, 1);
        // Pairs keys and numbers by position: the first key gets 4, the second 10. The shorter
        // list sets the length.
        wick.rune = Logic_Rune.GetAvailableGroup(wick.HeroKey)!.statKeys.Zip(WicksRunes).ToDictionary();
        foreach (var (type, amount) in ((RESOURCE_TYPE, int)[])[(RESOURCE_TYPE.RUNE_RARE, 64), (RESOURCE_TYPE.RUNE_UNIQUE, 140), (RESOURCE_TYPE.PUB_MILEAGE, 1260)])
            user.GetResourceData(type).value = amount;
        // Leaves four to spare: a price of 10 puts 14 in the bag.
        foreach (var (item, amount) in Logic_Potential.NextPrice(wick.HeroKey)) UserDataManager.UserInventory.AddInventoryItem(item, 0, amount + 4, null, show: false);
        UserDataManager.UserShop.InitLimitedShop();
        (UserDataManager.UserShop.PubCount, UserDataManager.UserShop.BonusCount) = (47, 7);
    }
}
