namespace Tovrin;

/// <summary>Keepsakes: he opens his boxes, and hands what lies free to those of the party who carry nothing.</summary>
public sealed class KeepsakeChore : Chore
{
    private const int MostPurchases = 12;

    public override bool IsDue => Sees("Pub") && Logic_Charm.IsUnLockLevel() && (Affords(1) || Gift is not null);

    private static UserCharm Charms => UserDataManager.UserCharm;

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
        await Press("Keepsakes");
        for (var bought = 0; bought < MostPurchases && Affords(1); bought++)
        {
            await Press(Affords(CharmCounter.MaxCount) ? "Handful" : "One", "Draw");
            await Until(static () => Sees("OpenBox") || Open<UIPubPopupView>() is not { IsCloseLock: true }, "the box has landed");
            await TryPress("OpenBox", 0);
            await Until(static () => Open<UIPubPopupView>() is { IsCloseLock: false }, "the keepsakes were shown");
        }
        await CloseAll();
    }

    private async Task HandOut()
    {
        await Press("FOCUS_MANAGE");
        await Await<UIHeroManagementPopupView>();
        await Press("Keepsakes");
        while (Gift is var (charm, hero))
        {
            await Press(button => button.Object.GetAbove<UIAncientCell>()?.Key == charm, charm);
            await Press("HandTo");
            await Await<UIHeroSelectPopupView>();
            await Press(button => button.Object.GetAbove<UIHeroRecCell>()?.Key == hero, hero);
            await Press("Confirm");
            await Until(() => Charms.GetEquipHeroKey(charm) == hero, $"{hero} carries {charm}");
            await BackTo<UIHeroManagementPopupView>();
        }
    }
}
