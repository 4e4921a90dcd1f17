using System.Collections;

namespace Tovrin;

/// <summary>Where something is sold: that its money is play money, and how much of it the player has.</summary>
public sealed class PurseLine : Component
{
    private Label Text = null!;

    protected override void OnSwitchedOn()
    {
        Purse.LookAsync().Forget();
        StartRoutine(Follow());
    }

    private IEnumerator Follow()
    {
        for (; ; )
        {
            Text.Text = UtilDunmere.Localize("LocalizeShop_PlayMoney") + (Purse.Buttons is { } held ? $"\n{Purse.Describe(held)}" : "");
            yield return Wait.RealSeconds(0.5f);
        }
    }
}
