/*
 * Takes spare gear apart by two ways in: `Do` goes through the bag, and `Answer` meets the popups
 * when they come up. Both share `TakeApart`.
 */
namespace Tovrin;

/// <summary>Before the bag is full he takes apart all that nobody wears; so he answers its question, too.</summary>
public sealed class TidyChore : Chore
{
    private const int Room = 12;

    public override bool IsDue => Sees("Bag") && !LiveField.IsAbyss && UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT && IsCramped
        && BagContents.Gear().Exists(static piece => piece.IsSpare());

    public override double Rest => 900;

    public override ChoreOrder Order => ChoreOrder.Collect;

    /// <summary>
    /// With a limit of 100, 89 items leave 11 places and count as cramped; 88 leave 12 and do not.
    /// </summary>
    private static bool IsCramped => Logic_InventoryCheck.GetLimitItemCount(FIELD_TYPE.MAIN) - Logic_InventoryCheck.GetCurItemCount(FIELD_TYPE.MAIN) < Room;

    protected internal override Task? Answer(BaseUISubState popup) => popup switch
    {
        UIOkCancelPopupState when Sees("TidyUp") => Press("TidyUp"),
        UIDismentlePopupState => TakeApart(),
        _ => null,
    };

    protected override async Task Do()
    {
        await Press("Bag", "GearTab", "TidyUp");
        await TakeApart();
    }

    private async Task TakeApart()
    {
        await Await<UIDismentlePopupView>();
        // Only toggles that are off are pressed, so none already on is switched off.
        await PressAll(static button => button is Toggle { IsOn: false }, most: 4);
        await Press("Confirm");
        // The question may not come, so this press is only tried.
        await TryPress("OkBtn", 2);
    }
}
