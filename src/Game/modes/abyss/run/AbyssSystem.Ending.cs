/*
 * Closes a stage: counts a win, uploads the save, shows the result, lets the mimic appear and asks
 * for the next stage. EndDungeon runs these steps in order, and waits for each popup to close
 * before it goes on. The season can end during a wait, so AbsSeasonEnd is read again before
 * another stage is offered. True is returned only when the next stage was sent for.
 */
namespace Tovrin;

// From the last blow over the result and the mimic to the choice of the next stage.
public partial class AbyssSystem
{
    private const int ClearStack = 1;

    public override async Task<bool> EndDungeon(bool success, string rsn)
    {
        IsEnd = true;
        UIManager.Instance.DeActiveAutoPopup();
        Hud.UIDungeonAuto.Object.SetActive(false);
        LogManager.Send(LogOf("Log_ABYSS_DUNGEON_END", "ABYSS_DUNGEON", rsn).Add(ParameterKey.RSN, $"{APIManager.ABYSS_SEASON}").Add("LAST_FLOOR", $"{DiffLevel + 1}"));
        await Delay.Seconds(0.15);
        RemoveCondiSkill();
        Top.OnExit();
        // EndSeason empties the records when it sets AbsSeasonEnd, so a win counted after that
        // would land in cleared ones.
        if (success && !Abyss.AbsSeasonEnd) CountWin();
        if (!Abyss.AbsSeasonEnd) await ClearFloor(success);
        KeepRun();
        ServerSave.Upload($"END_DUNGEON_{FieldType}_-1").Forget();
        if (success && AbyssType == ABYSS_TYPE.Corrosion && Abyss.HasOpenAbyssSeason()) await Manager.UpdateAbyssRanking();
        // Only now: the leader's drop is drawn a moment after his fall.
        AbyssPremiumStat.ClearStat();
        if (Abyss.AbsSeasonEnd || OpenPopups.Any(Result)) return false;
        var answer = await AskAtResult(success);
        await MeetMimic();
        if (answer == RESULT_CALLBACK.EXIT || Abyss.AbsSeasonEnd || await AskForNext() is not { } next) return false;
        GameStateManager.Send(EventMessageKeys.PLAY_ABYSS, EventParam.Create(FieldType, next, false, Party.InstantAbyssType));
        return true;
    }

    /// <summary>Gives back the level that the entry took.</summary>
    private void CountWin()
    {
        Abyss.AbsPlayCount++;
        Abyss.SetAbyssProgressLevel(Category, AbyssType, DiffLevel);
        // A true boss marks the tab as cleared; other wins write back the stack from the entry
        // before SetWinAbyssDungeon is handed its step of 1.
        if (Stage.AbyssBossType == AbyssBossType.TrueBoss) Abyss.SetAbyssDungeonClear(Category, AbyssType);
        else Abyss.SetAbyssDungeonStack(Category, AbyssType, BeforeStack);
        Logic_Dungeon.SetWinAbyssDungeon(Category, Stage.AbyssBossType, AbyssType, ClearStack, Steepness);
        Abyss.ClearDungeon();
    }

    private async Task<RESULT_CALLBACK> AskAtResult(bool success)
    {
        // A popup closed without a choice counts as leaving.
        var answer = RESULT_CALLBACK.EXIT;
        var result = UIAbyssResultPopupParam.Create(Row, success, Abyss.IsMaxLevel(Category, AbyssType), Abyss.IsFirstDungeonClear(AbyssType, Category), given => answer = given);
        UIStateManager.Send(Result, result);
        await WaitUntilClosed(Result);
        return answer;
    }

    private Task MeetMimic()
    {
        // CountWin has already lowered the countdown, so a 1 from before this win is 0 here and
        // the chest appears. A meeting skipped for a full inventory isn't kept: ReadyDungeon draws
        // a new countdown on finding 0.
        if (!Abyss.mimicData.IsAppearMimic() || Logic_InventoryCheck.IsFull(FieldType) || Abyss.Season is not { } season) return Task.CompletedTask;
        UIStateManager.Send(EventMessageKeys.OpenAbyssMimicPopup, UIAbyssMimicPopupParam.Create((int)AbyssType, season.eventCategory));
        return WaitUntilClosed(EventMessageKeys.OpenAbyssMimicPopup);
    }

    /// <returns>Null when the player has had enough.</returns>
    private async Task<TableAbyssDungeonInfoData?> AskForNext()
    {
        TableAbyssDungeonInfoData? next = null;
        UIStateManager.Send(EventMessageKeys.OpenAbyssRandomDungeonPopup, UIAbyssRandomDungeonPopupParam.Create(Stage.parentKey, false, false, Stage.dungeonKey, (stage, _) =>
        {
            // Stored before the popup closes, because closing lets the wait below end and return
            // it.
            next = stage;
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenAbyssRandomDungeonPopup);
        }));
        await WaitUntilClosed(EventMessageKeys.OpenAbyssRandomDungeonPopup);
        return next;
    }
}
