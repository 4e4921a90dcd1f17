/*
 * Spends charm currency on boxes and then gives unworn charms to walking heroes without one. Do
 * runs OpenBoxes before HandOut, so fresh charms can be handed out in the same visit. Gift steers
 * the second half: it names the next charm and hero, and turns null when no pair is left. Answer
 * deals with the popups of a draw.
 */
namespace Tovrin;

/// <summary>Keepsakes: he opens his boxes, and hands what lies free to those of the party who carry nothing.</summary>
public sealed class KeepsakeChore : Chore
{
    private const int MostPurchases = 12;

    public override bool IsDue => Sees("Pub") && Logic_Charm.IsUnLockLevel() && (Affords(1) || Gift is not null);

    private static UserCharm Charms => UserDataManager.UserCharm;

    /// <summary>
    /// The charms lead in sorted order and the heroes follow, so the first charm that fits somebody
    /// wins. A charm without attribute fits any of them. The cast to a nullable pair lets an empty
    /// search give null instead of a pair of nulls.
    /// </summary>
    private static (string Charm, string Hero)? Gift =>
    (
        from charm in Logic_Charm.GetSortingCharm(true)
        where !Charms.IsEquip(charm.Key)
        from hero in UserDataManager.UserHero.HeroDatas.Keys
        where Eyes.Walks(hero) && !Charms.IsEquipHero(hero) && (charm.attribute == UNIT_ATTRIBUTE.NONE || charm.attribute == TableAccess.GetTableUnitData(hero)?.attribute)
        select ((string, string)?)(charm.Key, hero)
    ).FirstOrDefault();

    /// <summary>A box with a legend in it waits for a hand, also during the lesson.</summary>
    protected internal override Task? Answer(BaseUISubState popup) => popup.OwnerView switch
    {
        UIPubPopupView when Sees("OpenBox") => TryPress("OpenBox"),
        UICharmAnimPopupView => TapAnywhere(),
        _ => null,
    };

    protected override async Task Do()
    {
        if (Affords(1)) await OpenBoxes();
        if (Gift is not null) await HandOut();
    }

    private static bool Affords(int draws) => User.GetResource(RESOURCE_TYPE.CHARM) >= CharmCounter.CostOf(draws);

    private async Task OpenBoxes()
    {
        await Press("Pub");
        await Await<UIPubPopupView>();
        await Until(static () => Open<UIPubPopupView>() is { IsCloseLock: false }, "the new guests have sat down");
        await Press("Keepsakes", "Chances");
        await Await<UIRatePopupView>();
        await BackTo<UIPubPopupView>();
        // A handful counts as one purchase, like a single box.
        for (var bought = 0; bought < MostPurchases && Affords(1); bought++)
        {
            await Press(Affords(CharmCounter.MaxCount) ? "Handful" : "One", "Draw");
            // A draw either leaves a box to open or runs through by itself, so both ends are
            // accepted and the press after it may miss.
            await Until(static () => Sees("OpenBox") || Open<UIPubPopupView>() is not { IsCloseLock: true }, "the box has landed");
            await TryPress("OpenBox", 0);
            await Until(static () => Open<UIPubPopupView>() is { IsCloseLock: false }, "the keepsakes were shown");
        }
        if (Sees("MoonShop")) await SpendTokens();
        await CloseAll();
    }

    private async Task SpendTokens()
    {
        await Press("MoonShop");
        await Await<UIPubMileShopPopupView>();
        // At most one thing is bought per visit, and OkBtn is pressed only after a Buy.
        if (await TryPress(static button => button.Name == "Buy" && Eyes.IsYellow(button))) await Press("OkBtn");
        await BackTo<UIPubPopupView>();
    }

    private async Task HandOut()
    {
        await Press("FOCUS_MANAGE");
        await Await<UIHeroManagementPopupView>();
        // A null Gift fails the pattern. The first gift goes by the hero's page, the rest by the
        // Keepsakes button.
        if (Gift is var (first, bearer)) await HandOnPage(first, bearer);
        await Press("Keepsakes");
        while (Gift is var (charm, hero))
        {
            await Choose(charm);
            await Press("HandTo");
            await Await<UIHeroSelectPopupView>();
            await Press(button => button.Get<UIHeroRecCell>()?.Key == hero, hero);
            await Press("Confirm");
            // Gift is asked again on the next pass and would name the same pair if the charm were
            // not yet recorded as carried.
            await Until(() => Charms.GetEquipHeroKey(charm) == hero, $"{hero} carries {charm}");
            await BackTo<UIHeroManagementPopupView>();
        }
    }

    /// <summary>The other way to it: by the slot on the hero's own page.</summary>
    private async Task HandOnPage(string charm, string hero)
    {
        await Press(button => button.Object.GetAbove<UIHeroManagementCell>()?.GetKey() == hero, hero);
        await Await<UIHeroInformationPopupView>();
        await Press("KeepsakeSlot");
        await Await<UIPopEquipmentAncientView>();
        await Choose(charm);
        await Press("Wear");
        await BackTo<UIHeroManagementPopupView>();
    }

    private Task Choose(string charm) => Press(button => button.Object.GetAbove<UIAncientCell>()?.Key == charm, charm);
}
