/*
 * Works through each artifact that has something to do, in its own popup: parts first, then laying
 * the service, a bearer, and levels. The small `Wants…` and `CanRise` tests decide both whether
 * the chore is due and which steps `Do` takes, so a new step needs its test in `WantsWork` as
 * well. `Fill` and `OpenPlace` handle a single place and return to the artifact popup, which the
 * later steps rely on.
 */
namespace Tovrin;

/// <summary>Room Service: he puts the best parts in place, lays each whole service, gives it to one who walks, and spends his jam on it.</summary>
public sealed class RoomServiceChore : Chore
{
    private const int MostLevels = 10;
    private const int Clutter = 4;

    public override bool IsDue => SeesCoatStand && User.atfBtn && Services.Any(WantsWork);

    /// <summary>
    /// Rows without an artifact in the inventory drop out. The query runs anew at each use, so `Do`
    /// fixes its list before it presses anything.
    /// </summary>
    private static IEnumerable<RoomService> Services =>
        from row in Dumbwaiter.Menu()
        let artifact = UserDataManager.UserInventory.GetArtifact(row.Key)
        where artifact is not null
        select new RoomService(artifact, row, FIELD_TYPE.MAIN);

    private static string? FreeWalker => UserDataManager.UserHero.HeroDatas.Keys.FirstOrDefault(static hero => Eyes.Walks(hero) && UserDataManager.UserInventory.GetArtifactByHero(hero) is null);

    protected override async Task Do()
    {
        await Press("Equip");
        await Await<UIEquipmentPopupView>();
        await Press("ServiceTab");
        foreach (var service in Services.Where(WantsWork).ToList())
        {
            await Press($"Service{service.Row.index}");
            await Await<UIArtifactPopupView>();
            // Each place is judged as its turn comes, after the ones before it have been filled.
            foreach (var place in Places(service).Where(WantsALook)) await Fill(place);
            if (service is { IsComplete: true, Artifact.Active: false })
            {
                await Press("Lay");
                await Until(static () => Open<UIArtifactPopupView>() is { IsCloseLock: false }, "the table is laid");
            }
            if (WantsBearer(service) && FreeWalker is { } hero)
            {
                await Press("Bearer");
                await Await<UIHeroSelectPopupView>();
                await Press(button => button.Get<UIHeroRecCell>()?.Key == hero, hero);
                await Press("Confirm");
                await Await<UIArtifactPopupView>();
            }
            // Asked again before each press, since a level may use up what the next one needs.
            for (var levels = 0; levels < MostLevels && CanRise(service); levels++) await Press("Polish");
            await BackTo<UIEquipmentPopupView>();
        }
    }

    /// <summary>
    /// A row of world 3 has places from 30 upward, `PartCount` of them.
    /// </summary>
    private static IEnumerable<int> Places(RoomService service) => Enumerable.Range(service.Row.world * 10, ArtifactData.PartCount);

    /// <summary>
    /// Power decides, and on a tie the worn part wins, so an equal spare causes no swap. A place
    /// with no parts gives null.
    /// </summary>
    private static EquipmentItemData? Best(int place) => GearChoice.OfCategory(place).MaxBy(static part => (part.Power, part.IsEquip(FIELD_TYPE.MAIN)));

    private static bool IsCluttered(int place) => GearChoice.OfCategory(place).Count(static part => part.IsSpare() && part.TableItemData.itemGrade < GRADE_TYPE.LEGEND) >= Clutter;

    /// <summary>
    /// A null best part is not equal to false, so an empty place asks for no look.
    /// </summary>
    private static bool WantsALook(int place) => Best(place)?.IsEquip(FIELD_TYPE.MAIN) == false || IsCluttered(place);

    private static bool WantsBearer(RoomService service) => !service.Artifact.IsLock && !Eyes.Walks(service.Bearer) && FreeWalker is not null;

    private static bool CanRise(RoomService service) => !service.Artifact.IsLock && service.Artifact.CheckLevelup();

    private static bool WantsWork(RoomService service) =>
        Places(service).Any(WantsALook) || service is { IsComplete: true, Artifact.Active: false } || WantsBearer(service) || CanRise(service);

    private async Task Fill(int place)
    {
        if (Best(place) is { } best && !best.IsEquip(FIELD_TYPE.MAIN))
        {
            await OpenPlace(place);
            await Press(button => button.Get<UIEquipCell>()?.EquipmentItemData == best, best.Key);
            if (best.IsHide) await Press("Unwrap");
            // Waited for even when nothing was unwrapped; "Wear" comes only once the popup's lock
            // is off.
            await Until(static () => Open<UIEquipmentPartPopupView>() is { IsCloseLock: false }, "the part is unwrapped");
            await Press("Wear");
            await BackTo<UIArtifactPopupView>();
        }
        // Counted after the swap, so the part just taken off can add to the clutter.
        if (!IsCluttered(place)) return;
        await OpenPlace(place);
        await Press("TidyUp", "OkBtn");
        await BackTo<UIArtifactPopupView>();
    }

    private async Task OpenPlace(int place)
    {
        await Press(button => button.Get<UIEquipSlot>()?.equipIndex == place, $"the place {place}");
        await Await<UIEquipmentPartPopupView>();
    }
}
