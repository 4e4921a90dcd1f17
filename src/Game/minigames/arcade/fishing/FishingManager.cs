/*
 * Runs one fishing trip as a chain of states, all entered through SetState. Init builds the run's
 * data and starts the countdown, which sets CASTING_ANIM; the Fisher's swing then sets SINGKER,
 * and Sink's tween sets FALLING. Reaching the line's depth or one bump too many sets HOOK_READY,
 * from which Turn goes on to HOOK. A full hook hurries up in RANDING, and near the surface both
 * ways up meet in END_POINT. Surface pays the catch and sets FINISH, whose swing calls
 * OnFinishFishing to show the results. Throughout, the height of trMove is the run's depth.
 */
using System.Collections;
using static Tovrin.FISHING_STATE;

namespace Tovrin;

/// <summary>
/// The pond, far beside the world, with a camera of its own. It stands from the first run until the lobby is left.
/// On the way down fish break the shield; on the way up they are caught.
/// </summary>
public sealed partial class FishingManager : MonoSingletonWithCreate<FishingManager>
{
    private const string PrefabPath = "Prefab/World/Arcade/FishingScene";
    private const float FullSpeedFactor = 8, SurfaceZone = -15;

    private Fisher fisher = null!;
    private SceneObject trMove = null!;
    private FishingUIManager? _hud;
    private EventData eData = null!;

    /// <summary>What this run has brought up, once it is over.</summary>
    private FishingCatch? _haul;
    private Vector2 _cameraHome;
    private IDisposable? _show;

    public FishingHook hook { get; set; } = null!;

    public WorldCamera mainCam { get; set; } = null!;

    public float sensitivityX { get; set; } = 1000;

    /// <summary>Of fall and rise, in units a second.</summary>
    public float speed { get; set; } = 15;

    public FISHING_STATE state { get; private set; }

    public FishingData Data { get; private set; } = null!;

    /// <summary>How far fish and hook go to each side.</summary>
    public float HalfWidth => mainCam.HalfHeight / 2;

    public bool IsSinking => state is SINGKER or FALLING;

    /// <summary>
    /// Two units make a metre and down is negative, so a height of -60 is 30 metres.
    /// </summary>
    private float Depth => FishingData.MetresAt(trMove.LocalPosition.Y);

    private FishingUIManager Hud => _hud!;

    /// <summary>Puts the pond in the world's place, unless it is there.</summary>
    public static FishingManager Show()
    {
        Logic_Fishing.ToggleMainSceneObj(false);
        if (!IsValid()) Util.LoadInstantiate(PrefabPath, null);
        return Instance;
    }

    /// <summary>Gives the world back, with its music.</summary>
    public static void Leave()
    {
        if (IsValid())
        {
            Instance.Object.DestroyNow();
            SoundManager.OnStopSFX();
            WorldBehind.ResumeMusic();
        }
        Logic_Fishing.ToggleMainSceneObj(true);
    }

    /// <summary>
    /// States are bits, so one argument can stand for several of them.
    /// </summary>
    public bool IsIn(FISHING_STATE states) => (state & states) != 0;

    /// <param name="category">1 for a plain ticket, 2 for a gold one.</param>
    /// <param name="rate">How many times the price was paid.</param>
    public void Init(int category, EventData eventData, int rate)
    {
        SoundManager.OnStopBGM();
        (eData, Data, Stock, _haul) = (eventData, new FishingData(eventData, category, rate), new FishStock(category), null);
        (trMove.LocalPosition, mainCam.Object.LocalPosition) = (Vector2.Zero, _cameraHome);
        Hud.Object.SetActive(true);
        SetState(IDLE);
        // Comes after the camera's reset, because the fish are placed through its viewport.
        Gen();
        hook.Init();
        Hud.OnRefreshShield(Data.curShieldCnt, FishingData.maxShieldCnt);
        Hud.OnRefreshFishCnt(0, Data.maxCatchCnt);
        StartRoutine(OnCountDown());
        LogManager.Send(Report("Log_EVENT_FISHING_TRY", ParameterValue.TRY).Add(ParameterKey.DTL, eData.GetLogEventIndex()));
    }

    public void SetState(FISHING_STATE next)
    {
        // Entering the same state twice would start its routine and sounds again.
        if (state == next) return;
        state = next;
        WatchOnly(!IsIn(CAN_MOVE_HOOK));
        Hud.ShowHint(next);
        fisher.OnPlayAnim(next);
        if (next == SINGKER) SoundManager.OnPlay("SOUND_FISHING_0002");
        if (next is SINGKER or RANDING) SoundManager.OnPlay("SOUND_FISHING_0005");
        if (next is FALLING or FINISH) SoundManager.OnStopSFX();
        // Only these four states have a routine here; the others are moved on by OnStep, the
        // Fisher or the countdown.
        if (next switch { SINGKER => Sink(), HOOK_READY => Turn(), RANDING => Hurry(), END_POINT => Surface(), _ => null } is { } entry) StartRoutine(entry);
    }

    /// <summary>A fish has bumped the falling hook.</summary>
    public void OnCollisionFish()
    {
        // Not ready until some time after the sinker lets go, and again for half a second after
        // each bump, so one touch isn't counted on every step.
        if (!hook.isReady) return;
        Data.SubShieldCnt();
        SoundManager.OnPlay("SOUND_FISHING_0003");
        mainCam.Shake(0.3f, 0.3f);
        // The shield starts at 2: the first bump leaves 1, the second leaves 0 and bursts the
        // bubble, and the third makes it -1 and turns the hook.
        if (Data.IsMaxCollision())
        {
            SetState(HOOK_READY);
            return;
        }
        if (Data.IsBrokenShield()) hook.SetShield(false);
        Hud.OnRefreshShield(Data.curShieldCnt, FishingData.maxShieldCnt);
        hook.OnHit();
    }

    public void OnHookFish(string key)
    {
        if (!IsIn(CAN_TRY_HOOK)) return;
        Data.AddCatchCnt(key);
        SoundManager.OnPlay("SOUND_FISHING_0004");
        Hud.OnRefreshFishCnt(Data.curCatchCnt, Data.maxCatchCnt);
        // The fish that fills the hook starts the fast way up; before that, each one caught is
        // replaced by another ahead of the view.
        if (Data.IsMaxCatch()) SetState(RANDING);
        else SupplementFish();
    }

    public void OnFinishFishing() => StartRoutine(Finish());

    /// <summary>The lobby comes back over the pond, as soon as nothing else is open.</summary>
    public void OpenMainPopup() => StartRoutine(Reopen());

    protected override void OnCreated()
    {
        base.OnCreated();
        _cameraHome = mainCam.Object.LocalPosition;
        // The HUD hangs on the UI canvas, not under the pond, so OnDestroyed has to remove it
        // separately.
        _hud = Util.LoadInstantiate<FishingUIManager>(FishingUIManager.PrefabPath, UIManager.Instance.UICanvas);
        Hud.Pause.IsInPlay = () => IsIn(CAN_MOVE_HOOK);
        eventPool.Initialize();
    }

    protected override void OnStep()
    {
        if (state == NONE) return;
        // When the event ends in mid-run, Leave destroys this very object, so nothing more may run
        // in the step.
        if (!eData.IsRunning())
        {
            WorldBehind.CloseIfOpen(EventMessageKeys.OpenFishDiscoverPopup, EventMessageKeys.OpenFishingResultPopup);
            Leave();
            return;
        }
        // A rest costs neither shield nor catch, nor does a question.
        if (Hud.Pause.IsOn || (IsIn(CAN_MOVE_HOOK) && OpenPopups.Any())) return;
        // The state changes before the move below, which then already uses the new state's factor.
        // The way up ends at -15 units, 7.5 metres down, and Surface covers the rest.
        if (state == FALLING && Depth >= Data.maxDepth) SetState(HOOK_READY);
        else if (state is HOOK or RANDING && trMove.LocalPosition.Y >= SurfaceZone) SetState(END_POINT);
        // At a speed of 15 the hook falls 7.5 metres a second and hurries up at 60. The factor is
        // 0 in SINGKER and END_POINT, where a tween moves trMove instead.
        trMove.LocalPosition += new Vector2(0, speed * Clock.Delta * state switch { FALLING => -1, HOOK => 1, RANDING => FullSpeedFactor, _ => 0 });
        Hud.OnRefreshDepth(MathF.Min(Depth, Data.maxDepth), Data.maxDepth);
        if (IsIn(CAN_MOVE_HOOK)) hook.Steer(sensitivityX, HalfWidth);
        StepWater();
    }

    protected override void OnDestroyed()
    {
        WatchOnly(false);
        _hud.OrNull()?.Object.Destroy();
        base.OnDestroyed();
    }

    /// <summary>While the hook can't be steered, a press hurries the run along.</summary>
    private void WatchOnly(bool isShow)
    {
        // Holds one token at most, so repeated calls don't stack and a single Dispose ends it.
        if (isShow) _show ??= Shows.Begin();
        else
        {
            _show?.Dispose();
            _show = null;
        }
    }

    private IEnumerator OnCountDown()
    {
        for (var count = 3; count > 0; count--)
        {
            Hud.ShowCount(count);
            // The swing takes 0.75 + 0.25 seconds, so the sinker drops just as the count runs out.
            if (count == 1) SetState(CASTING_ANIM);
            yield return Wait.Seconds(1);
        }
        Hud.ShowCount(0);
    }

    private IEnumerator Sink()
    {
        RunFare.Keep();
        // 140 metres take 2 seconds; anything under 14 metres takes 0.2.
        var seconds = MathF.Max(0.2f, Data.SinkerDepth / 70f);
        hook.OnSinker(justAnim: true);
        EffectActor.PlayAt("Fx_Hit_Splash", hook.Object.Position + new Vector2(0, 4), 2);
        MoveCamera(0, 0.5f);
        // Without a sinker the hook still drops 5 metres. FALLING begins when this tween ends, not
        // when the routine does.
        Tween.Move(trMove, new Vector2(0, FishingData.HeightAt(Data.SinkerDepth > 0 ? Data.SinkerDepth : 5)), seconds).OnEnd(() => SetState(FALLING));
        yield return Wait.Seconds(0.7f * seconds);
        // Skipped once the run has turned, since Turn moves the camera its own way.
        if (IsSinking) MoveCamera(-7, 0.7f).With(Ease.InCubic);
        yield return Wait.Seconds(MathF.Max(0.7f, 0.3f * seconds));
        // For a 2-second drop this comes after 1.4 + 0.7 seconds, when the fall has already begun.
        hook.OnSinker(justAnim: false);
    }

    private IEnumerator Turn()
    {
        hook.SetShield(false);
        Data.endDepth = MathF.Min(Depth, Data.maxDepth);
        // Changes only Y, so that steering keeps its hold on X.
        Tween.Value(hook.Object.LocalPosition.Y, -8, 1, y => hook.Object.LocalPosition = hook.Object.LocalPosition with { Y = y }, hook.Object);
        yield return Wait.Seconds(0.6);
        if (IsIn(OBJECT_RESET)) MoveCamera(2, 1.5f).With(Ease.InBack);
        yield return Wait.Seconds(0.4);
        // A hook that is full by now is on its way up already.
        if (state == HOOK_READY) SetState(HOOK);
    }

    private IEnumerator Hurry()
    {
        // Lets the moves begun by Turn end first. The state is checked again because Surface may
        // have taken over the hook meanwhile.
        yield return Wait.While(() => Tween.IsMoving(hook.Object) || Tween.IsMoving(mainCam.Object));
        if (state == RANDING) Tween.Move(hook.Object, new Vector2(3.3f, 9), 0.5f);
    }

    private IEnumerator Surface()
    {
        TakeCatch();
        Tween.StopAll(hook.Object);
        Tween.Move(hook.Object, new Vector2(3.3f, 0), 0.6f);
        Tween.Move(trMove, Vector2.Zero, 0.6f);
        MoveCamera(_cameraHome.Y, 0.6f);
        yield return Wait.Seconds(0.2);
        hook.OffHookSprite();
        // Set while the tweens above still run; it starts the haul's swing and stops the fish's
        // own updates before they burst.
        SetState(FINISH);
        foreach (var fish in trHolder.GetAllBelow<Fish>()) fish.Burst(Object.Position + new Vector2(Chance.Range(-5f, 5f), Chance.Range(6f, 8f)));
    }

    /// <summary>The catch is the player's as soon as the run is over, whatever becomes of its shows. It is over, too, when the window is closed.</summary>
    internal FishingCatch TakeCatch()
    {
        // Built once a run, as Init clears it. A gold ticket paid twice gives 2.5 * 2 = 5.
        _haul ??= new FishingCatch(eData, Data.catchFish, UtilDunmere.ToIntRound(Data.Multiplier));
        // Later calls find the catch already taken and pay nothing more.
        _haul.Take();
        return _haul;
    }

    private Tween MoveCamera(float height, float seconds)
    {
        // Two tweens on the camera would pull against each other, so the newest replaces the rest.
        Tween.StopAll(mainCam.Object);
        return Tween.Move(mainCam.Object, new Vector2(0, height), seconds);
    }

    private IEnumerator Finish()
    {
        var haul = TakeCatch();
        var kinds = haul.Kinds;
        var exp = kinds.Sum(kind => UtilDunmere.ToIntRound(Data.Multiplier * TableAccess.GetTableFishData(kind.Key)!.getExp * kind.Value.cnt));
        LogManager.Send(Report("Log_EVENT_FISHING_END", ParameterValue.END).Add(ParameterKey.ACHIVE_LV, UtilDunmere.ToIntRound(Data.endDepth))
            .Add(ParameterKey.RSN, ParameterValue.WIN).Add(ParameterKey.CNT, exp).Add(ParameterKey.DTL, eData.GetLogEventIndex()));
        yield return Wait.Seconds(1.5);
        WatchOnly(false);
        yield return Wait.While(OpenPopups.Any);
        Hud.Object.SetActive(false);
        // One popup for each new kind, and the next waits until the last is closed.
        foreach (var (key, _) in kinds.Where(static kind => kind.Value.isNew))
        {
            mainCam.IsBlurred = true;
            UIStateManager.Send(EventMessageKeys.OpenFishDiscoverPopup, UIFishDiscoverPopupParam.Create(key));
            yield return Wait.While(static () => OpenPopups.Any(EventMessageKeys.OpenFishDiscoverPopup));
        }
        mainCam.IsBlurred = false;
        UIStateManager.Send(EventMessageKeys.OpenFishingResultPopup, UIPopFishingResultParam.Create(haul, Data.endDepth));
    }

    private IEnumerator Reopen()
    {
        // Yields before the first check, so the lobby opens a frame later at the earliest.
        do yield return null;
        while (OpenPopups.Any());
        UIStateManager.Send(EventMessageKeys.OpenEnterFishingPopup, UIPopEnterFishingParam.Create(eData.eventKey!));
    }

    private LogData Report(string log, string type) =>
        LogData.Create(log).Add(ParameterKey.ACHIVE_CAT, ParameterValue.EVENT_FISHING).Add(ParameterKey.TYPE, type).Add(ParameterKey.ACHIVE_ID, Data.GetRatio());
}
