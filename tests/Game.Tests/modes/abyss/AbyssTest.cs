/*
 * Gives the tests of the Underfloor mode their starting points and the steps they share.
 * StartBelow loads the sample party offline and StartBelowOnline a world with a server; both run
 * the caller's preparation before Settle clears the popups of arrival. Enter, Finish and
 * UntilRunning then take a test from stage to stage, and they wait for the state they promise, so
 * the next step can follow directly.
 */
namespace Tovrin.Tests.Modes;

/// <summary>The sample party Underfloor, in the Hall's pollution.</summary>
public abstract class AbyssTest : ModeTest
{
    protected const ABYSS_TYPE Tab = ABYSS_TYPE.Pollution;
    protected const string Screw = "Item009069", Marble = "Item009070";

    protected static UserAbyss Abyss => UserDataManager.UserAbyss;

    /// <summary>
    /// There is a system only during a run; read it after UntilRunning and before the party is
    /// home.
    /// </summary>
    protected static AbyssSystem Run => DungeonManager.AbyssSystem!;

    protected static int Level => Abyss.GetAbyssProgressLevel(0, Tab);

    protected static void StartBelow(Action? prepare = null)
    {
        StartSample(() => Descend(prepare));
        Settle();
    }

    /// <summary>With a server, and a file that outlasts a restart.</summary>
    protected void StartBelowOnline(Action? prepare = null)
    {
        StartInWorld(() =>
        {
            // The sample setup comes first, so that prepare can override any of it.
            HeroSamples.SkipLessons();
            Abyss.abyssSchedule.OnRefresh();
            (User.Level, User.CurrentWorld, Abyss.AbsPlayCount, Abyss.mimicData.appearCount) = (46, Logic_Abyss.World, 1, 9);
            prepare?.Invoke();
        });
        Settle();
    }

    protected static void Refuse(bool isRefused) => UserDataAPIManager.Instance.Rehearse(isRefused ? SavePatchResultType.ApiFail : SavePatchResultType.Success);

    protected static int Held(string item) => Logic_ItemNavigation.GetItemCount(item);

    /// <summary>Enters a stage of the Hall in which nobody can be hurt.</summary>
    protected static void Enter(int stage = 0)
    {
        // The assignment inside the call sets the party's type and passes the same value on, so
        // the two can't disagree.
        Wait(Logic_Abyss.EnterAbyssDungeon(0, Party.InstantAbyssType = Tab, TableAccess.GetTableAbyssDungeonInfoData($"AbyssDungeonInfo00{stage}")!, true));
        UntilRunning();
    }

    protected static void UntilRunning()
    {
        // The ended run may still be there after a result, so its end flag is checked as well.
        // Stalemate then has to be repeated for each stage, since it applies to the units present.
        Until(() => DungeonManager.AbyssSystem is { IsEnd: false } && IsRunning && Eyes.Popup is null, "the stage has begun");
        Stalemate();
    }

    protected static void Beat(UnitActor monster)
    {
        // Takes back the protection given by Stalemate; without this the monster would not fall.
        monster.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, -1);
        monster.Fell();
    }

    protected static void Finish(bool isWon)
    {
        // FindAll makes a list of its own, so monsters may leave the map's list while they are
        // beaten. A defeat is sent as a message and harms nobody.
        if (isWon) Modes.CurrentMapData!.UnitActors.FindAll(monster => !monster.IsDead()).ForEach(Beat);
        else GameStateManager.Send(EventMessageKeys.END_DUNGEON, false, ParameterValue.LOSE);
        UntilOpen(EventMessageKeys.OpenAbyssResultPopup);
    }

    private static void Descend(Action? prepare)
    {
        AbyssExhibits.LoadBelow(SampleContent.Empty);
        (PlayerPrefsManager.AbyssInfo, Abyss.mimicData.appearCount, Abyss.AbsTotalLinker, Abyss.AbsInterLinker) = (true, 9, 99, 99);
        prepare?.Invoke();
    }

    /// <summary>The first look at the calendar closes popups.</summary>
    protected static void Settle()
    {
        Play(15);
        // Ends after three checks in a row without a popup, a second apart; one that opens late
        // sets the count back to zero.
        for (var quiet = 0; quiet < 3; Play(1))
        {
            quiet = Eyes.Popup is null ? quiet + 1 : 0;
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        }
    }
}
