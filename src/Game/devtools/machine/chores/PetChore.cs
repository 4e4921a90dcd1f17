/*
 * Goes through the baskets in index order: each is opened, its pet tended, and the best egg held
 * is then offered to it. The album comes last, and only when it shows a dot.
 */
namespace Tovrin;

/// <summary>The Warm Spot: each basket gets what it lacks, and a grown pet makes room for the best egg.</summary>
public sealed class PetChore() : ChanceChore<UIPopTamagotchiView>(EVENT_TYPE.Tamagotchi)
{
    public override double Rest => 900;

    protected override async Task Play(UIPopTamagotchiView view)
    {
        for (var basket = 0; basket < Logic_Tamagotchi.Baskets; basket++)
        {
            await Press($"Basket{basket}");
            // An egg that is due hatches as it is looked at.
            await Wait(2);
            // Read after the wait, so that a pet hatched just now is tended on the same visit.
            if (Record.tamaData!.datas[basket] is { tblEventPet: not null } pet) await Tend(pet);
            // The last grade held wins: with eggs of grades 0 and 2 it is 2. With none, the
            // default of -1 fails the test and no egg is pressed.
            if (Enumerable.Range(0, Logic_Tamagotchi.EGG_ITEM_KEYS.Count).LastOrDefault(static grade => Held(Logic_Tamagotchi.EGG_ITEM_KEYS[grade]) > 0, -1) is >= 0 and var best)
                await TryPress($"Egg{best}");
        }
        if (SeesDot("Album")) await Visit("Album", ReadAlbum);
    }

    private async Task ReadAlbum()
    {
        await PressAll(Eyes.HasDot);
        await Press("Chances");
        await Await<UICollectionRateView>();
    }

    private async Task Tend(EventPetData pet)
    {
        if (SeesDot("Broom")) await Press("Broom");
        await Until(() => Sees("Pet"), "the floor is swept");
        while (!pet.IsGrown && Held(Logic_Tamagotchi.EXP_ITEM) > 0) await Give("Biscuit");
        // The biscuits above may have just made it grown. A grown pet hands over its gift and gets
        // neither meat nor wood.
        if (pet.IsGrown)
        {
            await Press("Grown", "TakeGift");
            return;
        }
        if (SeesDot("Dish") && User.GetResource(RESOURCE_TYPE.MEAT) >= pet.tblEventPet!.needMeat) await Give("Dish");
        if (SeesDot("Stove") && User.GetResource(RESOURCE_TYPE.TREE) >= pet.tblEventPet!.needWood) await Give("Stove");
    }

    private async Task Give(string care)
    {
        await Press(care, "Yes");
        await Wait(1);
    }
}
