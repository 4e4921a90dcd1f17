/*
 * Shows boss health, league level and phase clock during a raid run. OnEnter sets the starting
 * state, after which callers push changes in through SetTimer, HpUpdate and SetLv. OnRenewal
 * redraws the block of five levels from _lv alone.
 */
namespace Tovrin;

/// <summary>The head of the screen during Closing Time: Latch's health and level, the next five levels, and the phase's clock.</summary>
public sealed class UIRaidTop : ModeTop
{
    private const int Block = 5;

    private Bar HpImg = null!;
    private Bar RwdBarImg = null!;
    private Label LvText = null!;
    private Label PhaseText = null!;
    private Label TimeText = null!;
    private Picture TimerImg = null!;
    private Particles Flash = null!;
    private List<Picture> RwdImgs = [];
    private List<Label> RwdLvText = [];
    private int _lv;

    public override FIELD_TYPE Field => FIELD_TYPE.RAID;

    public override void OnEnter()
    {
        _lv = 0;
        SetTimer(0, 0, UtilDunmere.ToIntRound(UserRaid.Row.phTime.FirstOrDefault()));
        HpUpdate(1);
        OnRenewal();
    }

    public override void OnRenewal()
    {
        // Whole-number division finds the block: at level 7, passed is 5 and reached is 2, so the
        // labels run from LV.6 to LV.10, two pictures are white and the bar is at 0.4.
        var (passed, reached) = (_lv / Block * Block, _lv % Block);
        (LvText.Text, RwdBarImg.Value) = ($"LV.{_lv}", (float)reached / Block);
        for (var i = 0; i < Block; i++) (RwdLvText[i].Text, RwdImgs[i].Tint) = ($"LV.{passed + i + 1}", i < reached ? Color.White : new Color(0.5f, 0.5f, 0.5f, 1));
    }

    /// <summary>
    /// Here time is what has elapsed: 12 of 30 leaves the ring at 0.6 and the text at 18. Max(1,
    /// max) avoids dividing by zero.
    /// </summary>
    public void SetTimer(int phase, int time, int max) =>
        (TimerImg.Part, PhaseText.Text, TimeText.Text) = (Math.Clamp(1 - ((float)time / Math.Max(1, max)), 0, 1), $"{phase + 1}", $"{max - time}");

    public void HpUpdate(float rate) => HpImg.Value = rate;

    public void SetLv(int lv)
    {
        if (lv == _lv) return;
        _lv = lv;
        OnRenewal();
        if (lv % Block != 0) return;
        // Switched off and on again so that the effect restarts even if it is still active.
        Flash.Object.SetActive(false);
        Flash.Object.SetActive(true);
    }
}
