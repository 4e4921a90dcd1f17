namespace Tovrin;

/// <summary>A sweep of the Keyholes leads him to the privilege that allows it; he buys that unless he has it, and sweeps.</summary>
public sealed class SweepChore : RankedChore
{
    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.DIMENSION).HasDot && User.dMaxLv > 0;

    public override ChoreOrder Order => ChoreOrder.Collect;

    public override bool Pays => true;

    protected override async Task Do()
    {
        await OpenDoor<UIDimensionPopupView>("Keyholes");
        if (User.dLv == User.dMaxLv) await Press("Lower");
        await Press("Sweep");
        if (!Logic_Dungeon.IsSweepable()) await BuyPrivilege();
        await Await<UIDungeonSweepResultPopupView>();
    }

    private async Task BuyPrivilege()
    {
        await Await<UIShopPopupView>();
        await Press(static button => button.Name == "Buy" && button.Object.GetAbove<UIShopPrivilegeCell>()?.type == PRIVILEGE_TYPE.BATTLE, "the privilege");
        await Press("Pay");
        await Until(static () => Logic_Dungeon.IsSweepable() && !IAPManager.Instance.IsPurchasing, "the privilege is his");
        await BackTo<UIDimensionPopupView>();
        await Press("Sweep");
    }
}
