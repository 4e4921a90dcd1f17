namespace Tovrin;

/// <summary>What the neighbours have left on the doorstep, and the gifts for the floors that he has lit.</summary>
public sealed class DeliveryChore : Chore
{
    private const int MostGifts = 30;

    public override bool IsDue => SeesDot("IdleReward");

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected internal override Task? Answer(BaseUISubState popup) => popup.OwnerView is UIPopLostTreasureBoxView && Sees("Take") ? TryPress("Take") : null;

    protected override async Task Do()
    {
        await Press("IdleReward");
        await Await<UIIdleRewardPopupView>();
        for (var gifts = 0; gifts < MostGifts && Doorstep.HasLevelReward; gifts++) await Press("FloorGift");
        await Press("Take");
    }
}
