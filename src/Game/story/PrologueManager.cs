/*
 * Turns messages into staged moments of the prologue: OnEvent reads their texts as a place or a
 * hero's key, then acts at once or starts something that runs on over later frames. The princess's
 * walk and the flag are routines, while the camera's visit is a task that nobody awaits;
 * _isPrincessWalking and _hasSeen tell that visit when it may end. A guided walk borrows the
 * party's MaxDist between its start and end messages. Abort undoes what is still under way.
 */
using System.Collections;
using System.Globalization;

namespace Tovrin;

/// <summary>Carries out what the foot switches of the prologue's map ask for. The script itself is that map.</summary>
public partial class PrologueManager : MonoSingletonWithCreate<PrologueManager>
{
    private const string TAG_MOVE_TUTORIAL = "TAG_MOVE_TUTORIAL";
    private const int HeroLevel = 59;
    private const float CameraSeconds = 0.75f;

    /// <summary>
    /// Set by CorFlag, cleared by EndGuidedWalk. Meanwhile CorGuide leaves the flag effect to
    /// CorFlag, and Abort puts MaxDist back only if this is set, since _maxDist holds no saved
    /// value before a walk.
    /// </summary>
    private bool _isFlagShown;
    private NPCActor? _princess;
    private float _maxDist = 1;
    private double _startTime;
    private bool _isPrincessWalking;
    private bool _isTouching;

    /// <summary>The player has seen enough of what the camera shows.</summary>
    private bool _hasSeen;

    public int MonsterKill { get; set; }

    public int TouchCnt { get; private set; }

    private static HeroManager Party => HeroManager.Instance;

    public void OnEvent(EventMessage msg)
    {
        // A message without three texts gets the place (0, 0), which does no harm where the place
        // isn't used.
        if (!msg.InParams.TryCast<string, string, string>(out var first, out var second, out var third)) (first, second, third) = ("", "", "");
        var place = Place(first, second);
        switch (msg.Msg)
        {
            case EventMessageKeys.INVINCIBILITY_OFF:
                UserDataManager.UserHero.InstantInVincibilityOff();
                break;
            case EventMessageKeys.TELEPORT_BOSSROOM:
                EnterBossRoom(place);
                break;
            case EventMessageKeys.CREATE_PRINCESS:
                MapManager.Instance.CreatePrincess(place);
                break;
            case EventMessageKeys.CREATE_PRINCESS_MOVE:
                _princess = PoolManager.ActorPool.Spawn<NPCActor>("NPC_Princess_2", null, place);
                _princess?.Get<Walker>()?.Warp(place);
                break;
            // Only the princess of CREATE_PRINCESS_MOVE can be sent walking, as CREATE_PRINCESS
            // doesn't fill _princess. Without her or her Walker the message does nothing.
            case EventMessageKeys.MOVE_PRINCESS when _princess?.Get<Walker>() is { } walker:
                StartRoutine(CorMovePrincess(walker, place));
                break;
            case EventMessageKeys.ADD_HERO:
                // The first text is the hero's key here, so the coordinates are the second and
                // third.
                AddHero(first, Place(second, third));
                break;
            case EventMessageKeys.MOVE_TUTORIAL_START:
                (_startTime, _maxDist, Party.MaxDist) = (Clock.RealTime, Party.MaxDist, 1);
                StartRoutine(CorFlag(place), TAG_MOVE_TUTORIAL);
                // It has no tag, so MOVE_TUTORIAL_END stops the flag but not the guide.
                StartRoutine(CorGuide());
                break;
            case EventMessageKeys.MOVE_TUTORIAL_END:
                EndGuidedWalk();
                break;
            case EventMessageKeys.MOVE_CAMERA_TARGET:
                Party.Joystick.OnPointerUp();
                VisitWithCamera(place).Forget();
                break;
        }
    }

    /// <summary>The player skips the rest: nothing of the script may go on, or stay as it was left.</summary>
    public void Abort()
    {
        if (_isFlagShown) EndGuidedWalk();
        StopRoutines();
        HideWay();
        // Needed even without a princess: it sets _hasSeen, which lets a waiting VisitWithCamera
        // go on. That is a task, not one of the routines stopped above.
        DismissPrincess();
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIProloguePopupState));
    }

    /// <summary>
    /// The time is in whole seconds since MOVE_TUTORIAL_START: begun at 100.0 and reported at 112.6
    /// gives 13.
    /// </summary>
    public void PrologueLog(int index) => LogManager.Send(LogData.Create("Log_PROLOGUE")
        .Add(ParameterKey.INFLOW_CAT, ParameterValue.PROLOGUE)
        .Add(ParameterKey.INFLOW_VALUE, index.ToString(CultureInfo.InvariantCulture))
        .Add(ParameterKey.TIME, Math.Max(0, (long)Math.Round(Clock.RealTime - _startTime)))
        .Add(ParameterKey.MONS_KILL, MonsterKill)
        .Add(ParameterKey.TOUCH_CNT, TouchCnt));

    protected override void OnStep()
    {
        // Counts only the step in which a press begins; a finger held down over many steps is one
        // touch.
        if (Pointer.IsDown && !_isTouching) TouchCnt++;
        _isTouching = Pointer.IsDown;
    }

    private static Vector2 Place(string x, string y) => new(Number(x), Number(y));

    /// <summary>
    /// The invariant culture reads "1.5" alike on every device; text that is no number becomes 0.
    /// </summary>
    private static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private static void AddHero(string key, Vector2 place)
    {
        if (UnitManager.Instance.CreateHero(key, level: HeroLevel) is not { } hero) return;
        hero.WarpPosition(place);
        Party.AddHero(hero);
    }

    private void EndGuidedWalk()
    {
        (Party.MaxDist, _isFlagShown) = (_maxDist, false);
        Routine.StopAll(this, TAG_MOVE_TUTORIAL);
    }

    private IEnumerator CorFlag(Vector2 place)
    {
        for (_isFlagShown = true; ;)
        {
            Party.FlagEffect(place, 3);
            yield return Wait.Seconds(1);
        }
    }

    private static void EnterBossRoom(Vector2 place)
    {
        SoundManager.OnPlay("BGM_0001");
        Party.Joystick.OnPointerUp();
        UtilDunmere.WaitFrame(() => UIFadePopup.Spawn().Initialize(null, () =>
        {
            // The heroes move first, because the camera is then placed at their new centre.
            UnitManager.Instance.WarpHero(place, true);
            CameraManager.Instance.Object.Position = Party.GetHeroCenterPos();
            MapManager.Instance.GetCurrentMap().RemoveMapEffect();
        }, null, static () => Party.Control = true, 0.5f), 2);
    }

    private IEnumerator CorMovePrincess(Walker walker, Vector2 goal)
    {
        _isPrincessWalking = true;
        walker.GoTo(goal);
        _princess?.SetWalking(goal);
        // One frame passes before IsWalking is first read; if it were still false, the wait would
        // end and she would vanish at once.
        yield return null;
        yield return Wait.While(() => walker.IsWalking && Vector2.Distance(walker.Object.Position, goal) > 0.5f);
        DismissPrincess();
    }

    private void DismissPrincess()
    {
        if (_princess is not null) PoolManager.ActorPool.Despawn(_princess);
        (_princess, _isPrincessWalking, _hasSeen) = (null, false, true);
    }

    /// <summary>The camera stays until the player taps, or until the princess has arrived where she is going.</summary>
    private async Task VisitWithCamera(Vector2 place)
    {
        using var show = Shows.Begin(() => !_isPrincessWalking);
        var (camera, map) = (CameraManager.Instance, MapManager.Instance);
        Party.Control = false;
        Party.Joystick.Object.SetActive(false);
        await camera.CameraMoveZoom(place, CameraManager.DEFAULT_CAMERA, CameraSeconds, 0, Ease.Linear);
        map.SetCurrentMapActive(place);
        // Cleared only now, so that an earlier dismissal doesn't end this visit. If she arrived
        // while the camera was travelling, a tap ends it.
        _hasSeen = false;
        // Taps don't count while the princess walks. A party without heroes or a destroyed manager
        // also ends the wait.
        await Delay.Until(() => _hasSeen || IsDestroyed || Party.GetHeroCount() == 0 || (Pointer.IsDown && !_isPrincessWalking));
        map.SetCurrentMapActive(Party.Object.Position);
        await camera.CameraMoveZoom(Party.Object.Position, CameraManager.DEFAULT_CAMERA, CameraSeconds, 0, Ease.Linear);
        // A party that skipped to its defeat meanwhile gets control back when the first world stands.
        if (Party.GetHeroCount() > 0) Party.Control = true;
        Party.Joystick.Object.SetActive(true);
    }
}
