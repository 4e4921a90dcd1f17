/*
 * Lays out a hero's stat runes on a circle and the skill runes along the total-level bar, then
 * plays the roulette that picks a stat rune. OnRefresh fills in everything from the hero's rune
 * group. Action starts Roulette as a routine, which walks a light over the slots from
 * GetTargetSlots and calls the callback once the chosen rune is marked. OnBtnCancel only sets a
 * flag that the running routine polls, so a cancelled run still ends on its rune, while OnExit
 * stops the routine outright.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A hero's runes: the stat runes round the hoop, and the skill runes along the gauge of their sum.</summary>
public sealed class UIRuneHandler : Component
{
    private const int Turns = 7;
    private const string RouletteMusic = "BGM_0006";

    private List<UIRuneSlot> slots = [];
    private List<UIRuneSkillSlot> skillSlots = [];
    private Picture HeroImg = null!;
    private Picture imgTotalLvBg = null!;
    private Label txtRuneTotalLv = null!;
    private Bar imgFill = null!;
    private Particles particle = null!;
    private SceneObject objCancel = null!;
    private UNIT_ATTRIBUTE _attribute;
    private Routine? _roulette;
    private bool _isCancelled;

    /// <summary>From the middle of the hoop to that of a stat rune.</summary>
    public float Radius { get; set; }

    public void OnRefresh(TableUnitData hero)
    {
        if (Logic_Rune.GetAvailableGroup(hero.Key) is not { } group) return;
        // At least 1, because it divides the total below and places the skill runes.
        var (total, most) = (Logic_Rune.GetTotalRuneLevel(hero.Key), Math.Max(1, Logic_Rune.GetMaxTotalRuneLevel()));
        _attribute = hero.attribute;
        HeroImg.Sprite = HeroLooks.Illustration(hero);
        imgTotalLvBg.Sprite = ResourceManager.GetRuneAttributeLevelBG(hero.attribute);
        txtRuneTotalLv.Text = UtilDunmere.LocalizeFormat("LocalizeTalent_StitchOf", total, most);
        imgFill.Value = (float)total / most;

        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Object.SetActive(i < group.tblStatRunes.Count);
            if (i >= group.tblStatRunes.Count) continue;
            // The first rune sits at (0, -Radius); with four runes the second is at (Radius, 0).
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / group.tblStatRunes.Count);
            slots[i].Object.LocalPosition = new Vector2(sin, -cos) * Radius;
            slots[i].OnRefresh(group.tblStatRunes[i], hero);
        }
        for (var i = 0; i < skillSlots.Count; i++)
        {
            skillSlots[i].Object.SetActive(i < group.tblSkillRunes.Count);
            if (i >= group.tblSkillRunes.Count) continue;
            // Uses the bar's own scale, shifted so that zero is the middle: a rune opening at 25
            // of 100 gives -0.25.
            skillSlots[i].Object.Layout!.CenterX = new Length(0, ((float)Logic_Rune.GetSkillRuneIntervalLevel(i) / most) - 0.5f);
            skillSlots[i].OnRefresh(group.tblSkillRunes[i], hero);
        }
    }

    /// <summary>The light runs for up to half a minute: too long to be hurried through.</summary>
    private bool IsCutShort => _isCancelled || Shows.IsHurried;

    /// <summary>The stat runes that can still rise.</summary>
    public List<UIRuneSlot> GetTargetSlots() => slots.FindAll(static slot => slot.Object.IsSwitchedOn && !slot.IsFull);

    /// <summary>A light runs over the targets, ever slower, and stops on the rune.</summary>
    public void Action(string runeKey, List<UIRuneSlot> targets, Action onComplete) =>
        _roulette = StartRoutine(Roulette(targets.FindIndex(slot => slot.Key == runeKey), targets, onComplete));

    public void OnBtnCancel() => _isCancelled = true;

    /// <summary>
    /// The stopped routine no longer reaches its own ResumeMusic, so the music is resumed here;
    /// onComplete isn't called.
    /// </summary>
    public void OnExit()
    {
        if (_roulette is not { IsRunning: true }) return;
        _roulette.Stop();
        WorldBehind.ResumeMusic();
    }

    /// <summary>
    /// The target is an index into the targets, so the rune passed to Action must be among them.
    /// </summary>
    private IEnumerator Roulette(int target, List<UIRuneSlot> targets, Action onComplete)
    {
        using var show = Shows.Begin();
        // A cancel left over from an earlier run would cut this one short at once.
        _isCancelled = false;
        SoundManager.PlayShow(RouletteMusic);
        slots.ForEach(static slot => slot.Off());
        objCancel.SetActive(true);

        var hesitates = Chance.Range(0, 2) == 0;
        // Ends one step before the target after seven full turns, so the final LightUp is the next
        // rune in order. With 8 targets and target 3 it takes 59 steps, and 59 % 8 is 3. A single
        // target needs no run.
        var steps = targets.Count > 1 ? (Turns * targets.Count) + target : 0;
        var wait = 0.05;
        for (var count = 0; count < steps && !IsCutShort;)
        {
            LightUp(targets[count % targets.Count]);
            yield return Pause(wait);
            // Integer division counts finished turns: the wait grows by 0.005 until three are
            // done, then by 0.01.
            wait += ++count / targets.Count < Turns / 2 ? 0.005 : 0.01;
        }
        yield return Pause(wait + (hesitates ? 0.3 : 0));
        LightUp(targets[target]);
        yield return Wait.Seconds(0.1);

        targets[target].OnSelected();
        particle.Tint = Logic_Rune.GetParticleColor(_attribute).Faded(0.4f);
        particle.Play();
        Tween.Punch(HeroImg.Object, 0.1f, 0.35f, swings: 2);
        objCancel.SetActive(false);
        WorldBehind.ResumeMusic();
        onComplete();
    }

    private Wait Pause(double seconds)
    {
        var end = Clock.Time + seconds;
        return Wait.Until(() => IsCutShort || Clock.Time >= end);
    }

    private void LightUp(UIRuneSlot lit)
    {
        SoundManager.OnPlay("SOUND_CARD_0002");
        slots.ForEach(static slot => slot.Off());
        lit.On();
    }
}
