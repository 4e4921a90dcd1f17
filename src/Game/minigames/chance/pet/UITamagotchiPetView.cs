/*
 * Draws a hatched pet's needs, soil, life and growth, and answers clicks on it. Show sets the name
 * and model, then starts CorTimer, which once a second adds the growth that is due and calls
 * OnRefresh. OnRefresh works out the whole screen from petData each time, so it may be called at
 * any moment and in any state of the pet. The reward button grants nothing here: it only sends a
 * message that carries the pet.
 */
using System.Collections;

namespace Tovrin;

/// <summary>A hatched pet between its dish, the stove and the broom. It grows only while it is looked at, and then for all the time since.</summary>
public sealed partial class UITamagotchiPetView : UITamagotchRawView
{
    private const float ShiverPixels = 2.5f;

    private static readonly IReadOnlyList<string> Tricks = [Animator.Attack, Animator.Move, Animator.Idle];

    private Puppet _unit = null!;
    private Sway Shiver = null!;
    private Particles Hearts = null!;
    private SceneObject objHunger = null!;
    private SceneObject objChill = null!;
    private Label textName = null!;
    private Bar imgFillLife = null!;
    private Label textLife = null!;
    private Bar imgFillExp = null!;
    private Label textExp = null!;
    private Picture imgDish = null!;
    private SceneObject objFire = null!;
    private Label MealClock = null!;
    private Label FireClock = null!;
    private SceneObject noteFeed = null!;
    private SceneObject noteFire = null!;
    private SceneObject noteClean = null!;
    private SceneObject objReward = null!;
    private SceneObject objGrowing = null!;

    public override void Exit()
    {
        base.Exit();
        OnBtnCancel();
    }

    /// <summary>
    /// The tblEventPet row must be present, because its needEXP divides the growth bar.
    /// </summary>
    public override void OnRefresh()
    {
        var (isFed, isWarm, need) = (petData.IsActiveRes(PET_RES.MEAT), petData.IsActiveRes(PET_RES.FIRE), petData.tblEventPet!.needEXP);
        foreach (var care in Enum.GetValues<PET_RES>())
        {
            // Any care other than MEAT falls to FireClock, so a further value of PET_RES would
            // write over the stove's time here.
            var clock = care == PET_RES.MEAT ? MealClock : FireClock;
            clock.Text = UtilDunmere.GetTimeMSText(petData.GetLeftTime(care));
            clock.Object.Parent!.SetActive(petData.IsActiveRes(care));
        }
        imgDish.Sprite = ResourceManager.GetSprite(isFed ? "Tamagotchi_meal_02" : "Tamagotchi_meal_01");
        objFire.SetActive(isWarm);
        // A grown pet asks for nothing: both needs are false once IsGrown holds, even with an
        // empty dish and a cold stove.
        var (isHungry, isCold) = (!isFed && !petData.IsGrown, !isWarm && !petData.IsGrown);
        noteFeed.SetActive(isHungry);
        objHunger.SetActive(isHungry);
        _unit.IsMirrored = !isHungry;
        noteFire.SetActive(isCold);
        objChill.SetActive(isCold);
        // Writing zero is what ends the shiver once the stove burns or the pet is grown.
        Shiver.Bob = new Vector2(isCold ? ShiverPixels : 0, 0);
        noteClean.SetActive(petData.soilData.soilCount > 0);
        (imgFillLife.Value, textLife.Text) = (petData.GetExpRate(), $"{UtilDunmere.ToIntRound(petData.GetExpRate() * 100)}%");
        (imgFillExp.Value, textExp.Text) = (petData.exp / need, FormattableString.Invariant($"{petData.exp:N0} / {need:N0}"));
        objReward.SetActive(petData.IsGrown);
        objGrowing.SetActive(!petData.IsGrown);
    }

    public void OnStartAnim(string key)
    {
        _unit.Animator.Play(key);
        Hearts.Play();
        // The jump takes the present Position as its ground, so one still under way is brought to
        // its end first. A quick second click would otherwise start from mid-air.
        Tween.StopAll(_unit.Object, finish: true);
        Tween.Jump(_unit.Object, _unit.Object.Position, -46, 0.4f).With(Ease.Linear);
        // A walk would go on for ever.
        if (key == Animator.Move) Tween.Wait(1, () => _unit.Animator.Play(Animator.Idle), _unit.Object);
    }

    /// <summary>
    /// Idle is among the tricks, so a click may show no more than the jump and the hearts.
    /// </summary>
    public void OnMonsterClickAction()
    {
        SoundManager.OnPlay("SOUND_EVENT_JUMP_0000");
        OnStartAnim(Tricks.Random()!);
    }

    public void OnBtnClickReward()
    {
        if (petData.IsGrown) UIStateManager.Send(EventMessageKeys.OnPetReward, petData, Care.Collect());
    }

    protected override void Show()
    {
        var unit = TableAccess.GetTableUnitData(petData.tblEventPet!.unitKey)!;
        textName.Key = unit.name;
        _unit.Animator.UseModel(unit.prefab);
        _unit.Animator.Play(Animator.Idle);
        StartRoutine(CorTimer());
        AddSoil();
    }

    private IEnumerator CorTimer()
    {
        while (true)
        {
            // Growth comes before the drawing, so that a pet which becomes grown in this round
            // shows its reward at once and not a second later.
            petData.AddStackExp();
            OnRefresh();
            yield return Wait.Seconds(1);
        }
    }
}
