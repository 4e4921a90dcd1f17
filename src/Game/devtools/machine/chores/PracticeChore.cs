/*
 * Collects what is ready first, then fills the places one by one, back in the training popup after
 * each hero.
 */
namespace Tovrin;

/// <summary>The places of practice: he collects their cards, and lets nobody's place stand empty.</summary>
public sealed class PracticeChore : Chore
{
    public override bool IsDue => Sees("Training") && HeroTrainingSystem.Instance.IsEnoughOpenLevel();

    public override double Rest => 7200;

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected override async Task Do()
    {
        await Press("Training");
        await Await<UITrainingPopupView>();
        await Press("Practice");
        await PressAll("Collect");
        // Free heroes are counted before the press, so the picker is not opened with nobody to
        // choose. Otherwise the loop ends when "Choose" can't be pressed.
        while (UITrainingHeroSelectPopupView.FreeHeroes().Count > 0 && await TryPress("Choose"))
        {
            await Await<UITrainingHeroSelectPopupView>();
            await Press(static button => button.Object.GetAbove<UIHeroManagementCell>() is not null, "a hero");
            await Await<UITrainingPopupView>();
        }
    }
}
