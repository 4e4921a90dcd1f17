namespace Tovrin;

/// <summary>The guide: the goals that are reached, then the page's own reward.</summary>
public sealed class GuideChore : Chore
{
    public override bool IsDue => SeesDot("Guide");

    public override double Rest => 600;

    public override ChoreOrder Order => ChoreOrder.Claim;

    protected override async Task Do()
    {
        await Press("Guide");
        await Await<UIGuideQuestPopupView>();
        await PressAll(static button => button.Name is "Claim" or "TakeLevel", most: 40);
    }
}
