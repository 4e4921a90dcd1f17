/*
 * Shows one skill button as a small state machine. SetFillAmount fills the ring and moves IDLE to
 * ENOUGH; a click only sends a message, and OnLevelUp starts LVUP. The routine of that state plays
 * a short pulse and ends in OnCompleteAnim, which goes back to IDLE or on to MAX. ShowState sets
 * glow, fire, icon and routine from the state, so a change of state must reach it.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The abyss season's skill: its ring fills as the party meets the season's conditions, and each use raises its level.</summary>
public sealed class UIGlobalCondiSkill : Component
{
    private const float LevelUpSeconds = 0.6f;
    private TableGCondiSkillData? _tblCondi;
    private int _lv;
    private int _maxLv;

    public enum STATE
    {
        IDLE,
        ENOUGH,
        LVUP,
        MAX,
    }

    public STATE state { get; private set; }

    public Picture imgFill { get; set; } = null!;

    public Picture imgOutLine { get; set; } = null!;

    public Picture imgIcon { get; set; } = null!;

    public Picture imgFire { get; set; } = null!;

    public Picture imgGlow { get; set; } = null!;

    public Label txtLevel { get; set; } = null!;

    public void Init(int lv, int maxLv, TableGCondiSkillData tblCondi)
    {
        (_lv, _maxLv, _tblCondi, state) = (lv, maxLv, tblCondi, STATE.IDLE);
        imgFill.Part = 0;
        imgOutLine.Tint = UtilDunmere.ToHexColor(tblCondi.iconColor);
        imgIcon.Sprite = ResourceManager.GetSprite(tblCondi.image);
        imgFire.Tint = imgGlow.Tint = UtilDunmere.ToHexColor(tblCondi.effectColor);
        SetLevelTxt();
        // Called directly, since SetState does nothing when the state is already the wanted one,
        // and Init has just set it to IDLE.
        ShowState();
    }

    public void SetState(STATE st)
    {
        if (st == state) return;
        state = st;
        ShowState();
    }

    public void SetFillAmount(float cur, float max)
    {
        // A max of 0 with nothing gathered counts as full, so 0 is not divided by 0 below. Short
        // of full, the ring moves only in IDLE: 3 of 4 gives 0.75, but in ENOUGH it stays as it
        // is.
        if (cur >= max)
        {
            imgFill.Part = 1;
            SetState(STATE.ENOUGH);
        }
        else if (state == STATE.IDLE) imgFill.Part = cur / max;
    }

    public void SetLevelTxt() => txtLevel.Text = $"{_lv}";

    public void OnLevelUp(int lv)
    {
        // The label keeps the old number until the routine starts and writes the new one.
        _lv = lv;
        SetState(STATE.LVUP);
    }

    public void OnBtnClick() => GameStateManager.Send(EventMessageKeys.OnActiveGlobalCondiSkill);

    public void OnChangeMaxImage() => imgIcon.Sprite = ResourceManager.GetSprite(_tblCondi?.imageLvMax);

    public void OnCompleteAnim()
    {
        if (_lv < _maxLv)
        {
            // IDLE must come before the message: a partial fill sent in answer would be ignored in
            // LVUP.
            SetState(STATE.IDLE);
            GameStateManager.Send(EventMessageKeys.OnRefreshGlobalCondiSkill);
            return;
        }
        imgFill.Part = 1;
        SetState(STATE.MAX);
    }

    private void ShowState()
    {
        // Ends a pulse that a new state interrupts, and the next line undoes its half-grown icon.
        // When the routine itself leads here through OnCompleteAnim, it has nothing left to do.
        StopRoutines();
        imgIcon.Object.LocalScale = Vector2.One;
        imgGlow.Object.SetActive(state != STATE.IDLE);
        imgFire.Object.SetActive(state is STATE.ENOUGH or STATE.LVUP);
        if (state == STATE.MAX) OnChangeMaxImage();
        // A hidden HUD must not keep it from coming to its end.
        if (state == STATE.LVUP) StartRoutine(CorLevelUp(), runsWhileOff: true);
    }

    private IEnumerator CorLevelUp()
    {
        SetLevelTxt();
        for (var time = 0f; time < LevelUpSeconds; time += Clock.Delta)
        {
            // Half a sine wave: the scale is 1 at the start, 1.35 after 0.3 of the 0.6 seconds,
            // and near 1 again at the end.
            imgIcon.Object.LocalScale = new Vector2(1 + (0.35f * MathF.Sin(time / LevelUpSeconds * MathF.PI)));
            yield return null;
        }
        OnCompleteAnim();
    }
}
