/*
 * Goes through the two offers and presses the steps that carry a dot.
 */
namespace Tovrin;

/// <summary>The steps of an offer that cost nothing.</summary>
public sealed class FreeStepChore : Chore
{
    public override bool IsDue => SeesDot("HeroOffer") || SeesDot("StepOffer");

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected override async Task Do()
    {
        foreach (var offer in (string[])["HeroOffer", "StepOffer"])
        {
            // One dot is enough for the chore to be due, so the other offer may have nothing.
            if (!SeesDot(offer)) continue;
            await Press(offer);
            await PressAll(static button => button.Name == "Step" && Eyes.HasDot(button));
            await Home();
        }
    }
}
