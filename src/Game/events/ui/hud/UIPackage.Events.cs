/*
 * Keeps the HUD's event buttons and the race button in step with their data. OnRefreshSeasonEvent
 * removes the buttons of events that have stopped, then adds or refreshes the rest, matching them
 * by their EventData object. The race button is driven by a routine tagged RaceTimer, which
 * OnStartTovrinRace restarts and EndTovrinRace stops.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The buttons of the events and of the race.</summary>
public partial class UIPackage
{
    private const string RaceTimer = "RaceTimer";

    private readonly List<UISeasonEventBtn> uiSeasonEventBtn = [];
    private SceneObject EventRoot = null!;
    private SceneObject tovrinRaceBtn = null!;
    private SceneObject tovrinRaceNote = null!;
    private SceneObject raceNote = null!;
    private Label raceTimerText = null!;

    /// <summary>None while there is no HUD.</summary>
    public static UIPackage? Current => UIWorldMainView.Current?.UIResource.UIPackage;

    public bool IsRaceShown => tovrinRaceBtn.IsSwitchedOn;

    public UISeasonEventBtn? FindSeasonEventBtn(string eventKey) => uiSeasonEventBtn.Find(button => button.eventData.eventKey == eventKey);

    /// <summary>One button for each running event that has one, and none besides.</summary>
    public void OnRefreshSeasonEvent()
    {
        var running = UserDataManager.UserEvent.Running.Where(static record => record.HasFlag(EVENT_ELEMENT_FLAG.HAS_BTN)).ToList();
        // FindAll returns a new list, so removing from uiSeasonEventBtn inside the loop is
        // allowed.
        foreach (var gone in uiSeasonEventBtn.FindAll(button => !running.Contains(button.eventData)))
        {
            uiSeasonEventBtn.Remove(gone);
            gone.OnExit();
        }
        foreach (var record in running) AddSeasonEventBtn(record).OnRefresh();
    }

    public void OnStartTovrinRace()
    {
        // Stopping first keeps two countdowns from running side by side; if there is no race with
        // a row, the button simply stays hidden.
        EndTovrinRace();
        if (Logic_LTVRace.rData is { Row: not null } race) StartRoutine(CorRace(race), RaceTimer, runsWhileOff: true);
    }

    public void EndTovrinRace()
    {
        Routine.StopAll(this, RaceTimer);
        tovrinRaceBtn.SetActive(false);
    }

    /// <summary>A spark carries a deed from the quest box to the race.</summary>
    public void FlyToRaceBtn()
    {
        if (tovrinRaceBtn.IsActive)
            UIManager.Instance.SetTargetTrail(UtilDunmere.GetRectToWorldPos(UIWorldMainView.Current?.UIMainQuest.Object), tovrinRaceBtn, 1, null, 8);
    }

    public void OnBtnLTVRankEvent()
    {
        // The flag is cleared along with the mark, since CorRace would otherwise show the mark
        // again when it next starts.
        Logic_LTVRace.isNote = false;
        raceNote.SetActive(false);
        UIStateManager.Send(EventMessageKeys.OpenLTVRaceEventPopup);
    }

    private UISeasonEventBtn AddSeasonEventBtn(EventData record)
    {
        if (uiSeasonEventBtn.Find(button => button.eventData == record) is { } known) return known;
        var added = PoolManager.UIPool.Spawn<UISeasonEventBtn>(EventRoot)!;
        added.SetEventData(record);
        uiSeasonEventBtn.Add(added);
        return added;
    }

    private IEnumerator CorRace(EventLTVRankData race)
    {
        tovrinRaceBtn.SetActive(true);
        tovrinRaceNote.SetActive(false);
        raceNote.SetActive(Logic_LTVRace.isNote);
        raceTimerText.Text = "";
        // Without a match the button stays, but with an empty timer.
        if (!race.IsMatched()) yield break;
        while (!race.IsAtTarget && race.SecondsLeft > 0)
        {
            raceTimerText.Text = UtilDunmere.GetTimeDHMSTextLocalizeSplit(race.SecondsLeft);
            yield return Wait.RealSeconds(1);
            // The race may have been replaced during the wait; this routine then ends without
            // timing out the new one.
            if (Logic_LTVRace.rData != race) yield break;
        }
        if (race.IsAtTarget)
        {
            raceTimerText.Text = UtilDunmere.Localize("LocalizeSeasonEventUiInfo92");
            tovrinRaceNote.SetActive(true);
            yield break;
        }
        // Reached only when time ran out short of the target, at once if no seconds were left to
        // begin with. A race at its target has left above, keeping its button and note.
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenLTVRaceEventPopup);
        Logic_LTVRace.TimeOut();
        tovrinRaceBtn.SetActive(false);
    }
}
