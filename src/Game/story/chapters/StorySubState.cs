/*
 * Runs a chapter as a queue of table rows. Begin adds the sub state, SetParams takes the chapter
 * and OnEnter fills the queue; after that each OnReceive drops what was waiting, takes the next
 * row and starts OnReceiveCo for it. That routine may play the row through Act and call OnReceive
 * itself, or leave the row in Errand, where OnEvent or CorFlag finds it fulfilled. An empty queue
 * or STORY_EXIT leads to EndStoryDungeon. Stage is only usable while a story dungeon is the
 * current system.
 */
using System.Collections;
using static Tovrin.EventMessageKeys;
using static Tovrin.PROCESS_TYPE;

namespace Tovrin;

/// <summary>Plays a chapter: the rows of table StoryTrigger that have its category, one after the other. A run saves nothing of its own.</summary>
public sealed partial class StorySubState : BaseGameSubState
{
    /// <summary>A step may begin the next from within, so there is no one routine to keep.</summary>
    private const string StepTag = "STORY_STEP";

    private readonly Queue<TableStoryTriggerData> queueProcess = new();

    private ProcessCondiData killCondiData = new();
    private ProcessCondiData resourceCondiData = new();
    private TableStoryTriggerData? curProcess;
    private TableStoryDungeonData? tblStoryDungeon;
    /// <summary>
    /// Turned on when the first step's wait is over and off only in OnExit, so kills during a
    /// dialogue count towards a later KILL_MONSTER step.
    /// </summary>
    private bool isKillCounting;
    private StoryFlag? _flag;

    /// <summary>The step that waits for the player, once it has begun to. Until then it would be judged by the count of the step before.</summary>
    public TableStoryTriggerData? Errand { get; private set; }

    /// <summary>How far a step that counts has come.</summary>
    public ProcessCondiData? Count => Errand?.type switch { KILL_MONSTER => killCondiData, GET_RESOURCE => resourceCondiData, _ => null };

    public static StorySubState? Running => GameStateManager.Instance.GetSubState<StorySubState>();

    private static StorySystem Stage => (StorySystem)DungeonManager.CurrentSystem!;

    private static HeroManager Party => HeroManager.Instance;

    private static UnitManager Units => UnitManager.Instance;

    public static void Begin(TableStoryDungeonData chapter)
    {
        // Stage casts the current system to StorySystem, so a chapter may not open while another
        // dungeon is there.
        if (Running is null && DungeonManager.CurrentSystem is null) GameStateManager.Instance.AddSubState<StorySubState>(EventParam.Create(chapter));
    }

    public static Vector2 TransitionVector(Vector2 pos) => pos + MapManager.DungeonOrigin;

    public override void SetParams(IEventParam? stateParams)
    {
        base.SetParams(stateParams);
        if (stateParams.TryCast<TableStoryDungeonData>(out var chapter)) tblStoryDungeon = chapter;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.STORY, tblStoryDungeon, true, -1).Forget();
        // Rows queue in the order in which the dictionary yields them; nothing sorts them. None is
        // played here: the dungeon above is not awaited, and the first row waits for OnReceive.
        foreach (var step in TableAccess.GetTableStoryTriggerDictionary()!.Values.Where(step => step.category == tblStoryDungeon?.category)) queueProcess.Enqueue(step);
        (killCondiData, resourceCondiData) = (new(), new());
    }

    public override void OnExit()
    {
        base.OnExit();
        StopSteps();
        (tblStoryDungeon, isKillCounting) = (null, false);
        Party.Joystick.Object.SetActive(true);
        Party.InstantNewHeroPop.Clear();
    }

    public override void OnEvent(EventMessage msg)
    {
        switch (msg.Msg)
        {
            case STORY_TRIGGER_RECEIVE:
                OnReceive();
                break;
            case STORY_KILL_MONSTER when curProcess is not null && isKillCounting:
                killCondiData.AddCount(null);
                // Checked only against a waiting Errand, as a fresh counter with target 0 and
                // count 0 is already clear.
                if (Errand?.type == KILL_MONSTER && killCondiData.IsClear()) OnReceive();
                break;
            case STORY_ADD_RESOURCE when curProcess is not null && msg.InParams.TryCast<RESOURCE_TYPE, int>(out var resource, out _):
                resourceCondiData.AddCount(resource.ToString());
                if (Errand?.type == GET_RESOURCE && resourceCondiData.IsClear()) OnReceive();
                break;
            case STORY_COMPLETE_BULDING when msg.InParams.TryCast<string>(out var site) && Errand?.detailKey.Contains(site, StringComparison.Ordinal) == true:
                OnReceive();
                break;
            case STORY_FOOT_SWITCH when msg.InParams.TryCast<StoryFootSwitch>(out var footSwitch) && IsDue(footSwitch):
                Accept(footSwitch);
                break;
            case STORY_EXIT:
                EndStoryDungeon(true).Forget();
                break;
        }
    }

    /// <summary>Begins the next step, or ends the chapter.</summary>
    public void OnReceive()
    {
        // Cleared before the next row is taken, so that a CorFlag still looping for the old step
        // stops and no event can fulfil that step twice.
        Errand = null;
        FoldFlag();
        if (queueProcess.TryDequeue(out curProcess)) Routine.Start(OnReceiveCo(curProcess), tag: StepTag);
        else EndStoryDungeon(false).Forget();
    }

    /// <param name="isNonClear">The player has left.</param>
    public async Task EndStoryDungeon(bool isNonClear)
    {
        // Both the last step and STORY_EXIT lead here; once the dungeon is ending, a further call
        // must do nothing.
        if (DungeonManager.IsEnd) return;
        StopSteps();
        SetPlayerControl(true);
        UIStateManager.Send(STORY_CLOSE_DIALOGPOPUP, typeof(UIPopStoryDialogPopupState));
        UIStateManager.Send(RemoveTypePopup, typeof(UIProloguePopupState));
        LogManager.Send(Stage.LogOf("Log_STORY_END", "END").Add(ParameterKey.RSN, isNonClear ? ParameterValue.EXIT : ParameterValue.WIN));
        await DungeonManager.Instance.EndDungeonSystem(!isNonClear, "");
    }

    private static void SetPlayerControl(bool isOn)
    {
        Party.Control = isOn;
        if (!isOn) Party.Joystick.OnPointerUp();
        Party.Joystick.Object.SetActive(isOn);
    }

    private void StopSteps()
    {
        (curProcess, Errand) = (null, null);
        FoldFlag();
        queueProcess.Clear();
        Routine.StopAll(tag: StepTag);
    }

    private IEnumerator OnReceiveCo(TableStoryTriggerData step)
    {
        yield return Wait.Seconds(step.waitTime);
        // Comes after the wait, so until then the player keeps whatever control the last step
        // left. It is set anew for each step, and so returns after a dialogue.
        SetPlayerControl(step.type is not (DIALOG or CAMERA_MOVE_TARGET or UNIT_MOVE or HERO_TELEPORT or DISPLAY_FLASH));
        isKillCounting = true;
        switch (step.type)
        {
            // These leave Errand empty and do not call OnReceive: the chapter moves on when
            // STORY_TRIGGER_RECEIVE comes, and the same goes for the removals and the dialogue
            // below.
            case CREATE_NPC or CREATE_BULDING:
                Stage.CreateObject(step.type, step.detailKey, step.Place, step.isTrue, step.subKeys == nameof(STORY_SUB_KEY.NAV));
                break;
            case REMOVE_NPC or REMOVE_BULDING:
                Stage.RemoveObject(step.type, step.detailKey);
                break;
            case DIALOG:
                UIStateManager.Send(OpenPopStoryDialog, UIPopStoryDialogPopupParam.Create(step.detailKey));
                break;
            case KILL_MONSTER:
                killCondiData.SetTarget(step.Count, null);
                // Kills add up over the run: after 3 for an earlier step, a target of 5 needs 2
                // more, and with 5 already counted the step is passed at once.
                Await(step, killCondiData.IsClear());
                break;
            case GET_RESOURCE:
                resourceCondiData.SetTarget(step.Count, step.detailKey);
                Await(step, false);
                break;
            case COMPLETE_BULDING:
                // The message for a site finished earlier has gone by with nobody waiting, so the
                // list of built keys is asked first.
                Await(step, Stage.MapData.CreateBuildKey.Exists(key => key.Contains(step.detailKey, StringComparison.Ordinal)));
                break;
            case FOOT_SWITCH:
                Await(step, false);
                yield return CorFlag(step);
                break;
            // Where Act returns null, the step still takes a frame. The show is disposed before
            // OnReceive begins the next step.
            default:
                // The player may be steering meanwhile: then there is nothing to hurry.
                using (Party.Control ? null : Shows.Begin()) yield return Act(step);
                OnReceive();
                break;
        }
    }

    private void Await(TableStoryTriggerData step, bool isDone)
    {
        if (isDone) OnReceive();
        else Errand = step;
    }

    /// <summary>Where the player is wanted: the nearest beast or tree, the site, or the foot switch.</summary>
    public Component? FindGoal()
    {
        if (Errand is not { } step) return null;
        var map = Stage.MapData;
        IEnumerable<Component> goals = step.type switch
        {
            KILL_MONSTER => map.UnitActors.Where(static beast => !beast.IsDead()),
            GET_RESOURCE => map.Spawners.SelectMany(static spawner => spawner.ActorList).OfType<ResourceActor>().Where(static tree => tree.GetCurrentState() != RESOURCE_STATE.GROW),
            COMPLETE_BULDING => map.BaseBuildingActors.Where(site => site.Key == step.detailKey),
            _ => map.FootSwitches.Where(footSwitch => footSwitch.Exists() && IsDue(footSwitch)),
        };
        return goals.MinBy(static goal => Vector2.DistanceSquared(goal.Object.Position, Party.Object.Position));
    }

    /// <summary>
    /// Every string contains the empty one, so a switch without a Detail3Key would otherwise answer
    /// to any step.
    /// </summary>
    private bool IsDue(FootSwitch footSwitch) => footSwitch.Detail3Key.Length > 0 && Errand?.Key.Contains(footSwitch.Detail3Key, StringComparison.Ordinal) == true;

    private void Accept(StoryFootSwitch footSwitch)
    {
        footSwitch.OnStartEvent();
        OnReceive();
    }

    /// <summary>A switch cannot be seen, so a flag marks it. A party that has run ahead and stands on it needn't step off and on again.</summary>
    private IEnumerator CorFlag(TableStoryTriggerData step)
    {
        // The goal is looked up again each second; the loop ends once Errand is another step or no
        // switch is due.
        while (Errand == step && FindGoal() is StoryFootSwitch goal)
        {
            // Half the length of the scale serves as the radius: a scale of (3, 4) gives 2.5.
            if (Vector2.Distance(goal.Object.Position, Party.GetHeroCenterPos()) < goal.Object.LocalScale.Length() / 2) Accept(goal);
            else
            {
                _flag ??= StoryFlag.Plant(goal.Object.Position);
                Party.FlagEffect(goal.Object.Position, 3);
            }
            yield return Wait.Seconds(1);
        }
    }

    private void FoldFlag()
    {
        _flag.OrNull()?.Fold();
        // Or the ??= in CorFlag would keep the old one, and the next switch would get no flag.
        _flag = null;
    }

    /// <summary>Counts for the whole run: a later step asks for the sum.</summary>
    public sealed class ProcessCondiData
    {
        public string? target { get; private set; }

        public int targetCount { get; private set; }

        public int curCount { get; private set; }

        public void AddCount(string? value)
        {
            // Kills pass null and count whatever the target; a resource counts only while its name
            // equals the target, so nothing gathered before the first SetTarget is counted.
            if (string.IsNullOrEmpty(value) || value == target) curCount++;
        }

        public bool IsClear() => curCount >= targetCount;

        public void SetTarget(int count, string? value) => (targetCount, target) = (count, value);
    }
}
