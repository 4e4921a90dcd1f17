namespace Tovrin;

/// <summary>Once, when he has a party worth measuring: a minute with Straw Latch, and a look at who did what.</summary>
public sealed class StrawLatchChore : Chore
{
    private const int CuriousFrom = 25;

    public override bool IsDue => Sees("Training") && User.Level >= CuriousFrom && User.maxDPS == 0;

    public override ChoreOrder Order => ChoreOrder.Fight;

    protected override async Task Do()
    {
        await Press("Training");
        await Await<UITrainingPopupView>();
        // With no step to buy, the Yard opens at its other tab.
        if (!Sees("StrawLatch")) await Press("Training");
        await Press("StrawLatch", "Strongest", "Start");
        await Fight<UIBaseResultPopupView>();
        await Press("Meter");
        await Await<UIPopDPSView>();
        await BackTo<UIBaseResultPopupView>();
        await LeaveResult();
        await Home();
    }
}
