/*
 * Makes camp at the nearest fitting monster pack with the sleep option on, then gives no input
 * until the game falls asleep by itself. Afterwards he leaves through Exit and switches the option
 * again. Once UISleepModeState has been seen, IsDue stays false.
 */
namespace Tovrin;

/// <summary>Once he makes camp among the beasts, and leaves the mouse alone until the game has fallen asleep.</summary>
public sealed class CampChore : Chore
{
    private const int SettledLevel = 35;

    public override bool IsDue => User.Level >= SettledLevel && !HasSeen(typeof(UISleepModeState))
        && UserDataManager.GetCurWorldType() == WORLD_TYPE.MAIN && Sees("FOCUS_CAMP");

    public override ChoreOrder Order => ChoreOrder.Play;

    protected override async Task Do()
    {
        if (!Logic_SleepMode.IsSleep()) await SwitchSleep();
        var maps = MapManager.Instance;
        var packs = maps.ActorSpawners.OfType<MonsterSpawner>().Where(static pack => !pack.WaitsForBuilding && !pack.FillsOnce).Select(static pack => pack.Object.Position);
        // Distance is measured from where he stands, after dropping packs that wait for a
        // building, fill once, or lie on closed ground.
        await WalkTo(packs.Where(maps.WorldMap.IsOpenGround).MinBy(static place => Vector2.Distance(place, Eyes.Here)), 3);
        await Press("FOCUS_CAMP");
        await Until(static () => HeroManager.Instance.IsCamp, "the camp stands");
        await PressAll(static button => button.Name is "UpgradeBtn" or "InfoBtn", most: 1);
        // The wait allows twice the game's own idle time.
        await Until(static () => Logic_SleepMode.inOnSleepMode, "the game sleeps", 2 * Logic_SleepMode.sleepModeTime);
        await Wait(3);
        await CloseAll();
        await Press("Exit");
        await Home();
        // SwitchSleep merely flips the option, so the check at the start decides what this second
        // flip leaves behind.
        await SwitchSleep();
    }

    private async Task SwitchSleep()
    {
        await Press("Option", "SleepToggle");
        await Home();
    }
}
