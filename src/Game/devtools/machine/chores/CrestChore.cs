/*
 * Works through the crest places one by one, unwrapping and wearing, then engraves from the first
 * place and tidies up last. The lists are computed properties, so every read reflects what the
 * previous press changed, and the loops rely on that. Do repeats the conditions of IsDue step by
 * step.
 */
namespace Tovrin;

/// <summary>Crests: he unwraps what is new, pins the two strongest on, engraves them while the wax lasts, and takes the rest apart.</summary>
public sealed class CrestChore : Chore
{
    private const int Places = 2;
    private const int Clutter = 5;

    public override bool IsDue => SeesCoatStand && Crests.Count > 0 && (Crests.Exists(static crest => crest.IsHide) || Best.Exists(WantsWork) || IsCluttered);

    private static List<EquipmentItemData> Crests => GearChoice.OfCategory((int)EQUIP_TYPE.LEGEND_CHARM).FindAll(static crest => !crest.IsAboveLevel());

    /// <summary>
    /// Power decides first; on a tie the worn crest wins, since true sorts above false, so equals
    /// are not swapped for each other.
    /// </summary>
    private static List<EquipmentItemData> Best => [.. Crests.OrderByDescending(static crest => (crest.Power, IsWorn(crest))).Take(Places)];

    /// <summary>
    /// Legend crests don't count here, however many are spare.
    /// </summary>
    private static bool IsCluttered => Crests.Count(static crest => crest.IsSpare() && crest.TableItemData.itemGrade < GRADE_TYPE.LEGEND) >= Clutter;

    protected override async Task Do()
    {
        await Press("Equip");
        await Await<UIEquipmentPopupView>();
        for (var place = 0; place < Places; place++)
        {
            await OpenPlace(place);
            // FindAll copies the matches into a list, so unwrapping doesn't disturb the loop.
            foreach (var wrapped in Crests.FindAll(static crest => crest.IsHide))
            {
                await Choose(wrapped);
                await Press("Unwrap");
                await UntilFree();
            }
            // A place that already holds one of the best is left alone. If the best are A, worn in
            // place 1, and B, unworn, then place 0 gets B and place 1 keeps A.
            if (Best.Find(crest => crest.EquipIndex(FIELD_TYPE.WORLD) == place) is null && Best.Find(static crest => !IsWorn(crest)) is { } better)
            {
                await Choose(better);
                await Press("Wear");
            }
            await BackTo<UIEquipmentPopupView>();
        }

        await OpenPlace(0);
        // Best is ranked anew after each engraving; the loop ends when neither crest can be
        // engraved or the wax is too short for its cost.
        while (Best.Find(CanEngrave) is { } crest)
        {
            await Choose(crest);
            await Press("Engrave", "Confirm");
            await UntilFree();
        }
        if (IsCluttered) await Press("TidyUp", "OkBtn");
    }

    private static bool IsWorn(EquipmentItemData crest) => crest.IsEquip(FIELD_TYPE.WORLD);

    private static bool CanEngrave(EquipmentItemData crest) => Engraving.IsPossible(crest) && Logic_ItemNavigation.GetItemCount(Engraving.Wax) >= Engraving.Cost(crest);

    private static bool WantsWork(EquipmentItemData crest) => !IsWorn(crest) || CanEngrave(crest);

    private async Task OpenPlace(int place)
    {
        await Press($"Crest{place}");
        await Await<UISymbolPartPopupView>();
    }

    private Task Choose(EquipmentItemData crest) => Press(button => button.Get<UIEquipCell>()?.EquipmentItemData == crest, crest.Key);

    private Task UntilFree() => Until(static () => Open<UISymbolPartPopupView>() is { IsCloseLock: false }, "the crest is done");
}
