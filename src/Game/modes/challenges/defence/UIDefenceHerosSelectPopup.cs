/*
 * Offers the heroes of one pick while the clock stands still, and hands control back through
 * OnComplete. A clicked cell stores its key in the run and sends HeroSelectClick; the state passes
 * that to OnClickExit, which restarts the clock, waits some frames, calls OnComplete and closes.
 * DefenceSystem gives its Welcome as that callback, and it reads the stored key. In full auto play
 * CorWait clicks the strongest cell itself.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A level of Full House: the game stands still until one of three heroes is picked.</summary>
[ExhibitedInPlay]
public class UIDefenceHerosSelectPopupParam : UIBasePopupParam<UIDefenceHerosSelectPopupParam>
{
    public Action? OnComplete { get; private set; }

    public static UIDefenceHerosSelectPopupParam Create(Action? onComplete)
    {
        var param = Create();
        param.OnComplete = onComplete;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        OnComplete = null;
    }
}

public class UIDefenceHerosSelectPopupModel : UIBasePopupModel<UIDefenceHerosSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenDefenceHeroSelectPopup)]
public class UIDefenceHerosSelectPopupState : UIBasePopupState<UIDefenceHerosSelectPopupModel, UIDefenceHerosSelectPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.HeroSelectClick) View?.OnClickExit();
    }
}

/// <summary>Its waits count frames, since no time passes.</summary>
public class UIDefenceHerosSelectPopupView : UIBasePopupView<UIDefenceHerosSelectPopupModel>
{
    private const int FullAuto = 2, FramesToChoose = 250, FramesForDot = 15, FramesToClose = 15;

    private Label AutoText = null!;
    private Label ResetText = null!;
    private SceneObject ResetObj = null!;
    private SceneObject BlockObj = null!;

    public List<UIDefensHeroSelectCell> Cells { get; set; } = [];

    public override void OnEnter(UIDefenceHerosSelectPopupModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        WorldBehind.ReleaseJoystick();
        ResetHero();
        StartRoutine(CorWait());
    }

    /// <summary>
    /// The clock is restored here too, so that the game does not stay frozen if the popup goes away
    /// without a pick. The routines stop first, or CorWait could set the scale to 0 again.
    /// </summary>
    public override void OnExit()
    {
        StopRoutines();
        Clock.Scale = 1;
        base.OnExit();
    }

    public void OnClickReset()
    {
        if (DungeonManager.DefenceSystem is not { RerollCnt: > 0 } run) return;
        // Spent before the new draw, because ResetHero also shows what is left.
        run.AddRerollCnt(-1);
        ResetHero();
    }

    public void OnClickExit()
    {
        BlockObj.SetActive(true);
        // Must come before CorClose starts, which it would stop as well. It ends CorWait, which
        // could otherwise freeze the clock after a very quick click or pick a second hero.
        StopRoutines();
        Clock.Scale = 1;
        StartRoutine(CorClose());
    }

    private void ResetHero()
    {
        foreach (var (cell, key) in Cells.Zip(FullHouse.DrawHeroes(Cells.Count))) cell.OnEnter(key);
        var rerolls = DungeonManager.DefenceSystem?.RerollCnt ?? 0;
        ResetObj.SetActive(rerolls > 0);
        ResetText.Text = $"{rerolls}";
    }

    private IEnumerator CorWait()
    {
        yield return Wait.Frames(2);
        Clock.Scale = 0;
        if (UserDataManager.UserHero.AutoPlayType != FullAuto) yield break;
        // Starts at 2 for the frames already waited. The dots change every 15 frames: none up to
        // frame 14, one from 15, three from 45, none again from 60.
        for (var frame = 2; frame < FramesToChoose; frame++)
        {
            AutoText.Text = UtilDunmere.Localize("LocalizeUIDefence000010") + new string('.', frame / FramesForDot % 4);
            yield return null;
        }
        // Power is read only now, so heroes drawn anew during the wait are the ones compared.
        Cells.MaxBy(static cell => cell.Power)?.OnClickCell();
    }

    private IEnumerator CorClose()
    {
        yield return Wait.Frames(FramesToClose);
        // Called before closing, while the param still holds the callback that Initialize would
        // clear.
        Model.Param.OnComplete?.Invoke();
        CloseSelf();
    }
}
