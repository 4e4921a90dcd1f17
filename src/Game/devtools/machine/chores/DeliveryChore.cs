namespace Tovrin;

/// <summary>What the neighbours have left on the doorstep.</summary>
public sealed class DeliveryChore : Chore
{
    public override bool IsDue => SeesDot("IdleReward");

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected internal override Task? Answer(BaseUISubState popup) => popup.OwnerView is UIPopLostTreasureBoxView && Sees("Take") ? TryPress("Take") : null;

    protected override async Task Do()
    {
        await Press("IdleReward");
        await Await<UIIdleRewardPopupView>();
        await Press("Take");
    }
}
