/*
 * Opens the windows for the bag, equipment, crafting and crests over the running game. Windows are
 * opened by messages to UIStateManager, and what lies in them is found below the popup canvas and
 * clicked through its own handlers. Several exhibits go on from an earlier one, so a change to
 * BagInTown or BagCoatStand also changes those that await it. A pause follows each opening,
 * because a view can be looked up only once it is there.
 */
namespace Tovrin;

/// <summary>The bag and the Coat Stand in the running game.</summary>
internal static class BagExhibits
{
    [Exhibit]
    private static async Task BagInTown()
    {
        await Start();
        UIStateManager.Send(EventMessageKeys.OpenInventoryPopup);
        await Delay.Seconds(1);
        // Takes the first Choice below the canvas, so no other window with tabs may be open.
        UIManager.Instance.PopupCanvas.GetBelow<Choice>()!.Chosen = (int)INVEN_TAB.Equipment;
    }

    [Exhibit]
    private static async Task BagPiece()
    {
        await BagInTown();
        // The sample bag has to hold this key, as Find gives null otherwise.
        var piece = UserDataManager.UserInventory.EquipmentItemDatas.Find(static piece => piece.Key == "Item001423")!;
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPartPopup, UIEquipmentPartPopupParam.Create((int)EQUIP_TYPE.WEAPON, piece, UIEquipPopupType.Inventory, null, FIELD_TYPE.MAIN));
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task BagCoatStand()
    {
        await Start();
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPopup);
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task BagCoatStandSums()
    {
        await BagCoatStand();
        UIManager.Instance.PopupCanvas.GetBelow<UIEquipmentPopupView>()!.OnClickInfo();
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task BagWrappedHeirloom()
    {
        await BagCoatStand();
        // The enum's number is used as an index, so the slots must lie below the canvas in the
        // order of EQUIP_TYPE.
        UIManager.Instance.PopupCanvas.GetAllBelow<UIEquipSlot>()[(int)EQUIP_TYPE.WEAPON].OnClickItem();
        // Looked up after the slot was clicked, so it is the second cell of what is listed for
        // that slot.
        UIManager.Instance.PopupCanvas.GetAllBelow<UIEquipCell>()[1].OnClickCell();
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task BagGearRecipes()
    {
        await Start();
        UIStateManager.Send(EventMessageKeys.OpenCraftPopup);
        await Delay.Seconds(1);
        // The crafting window has an INVEN_TAB of its own; the bag's enum of the same name is a
        // different type.
        UIManager.Instance.PopupCanvas.GetBelow<Choice>()!.Chosen = (int)UICraftPopupView.INVEN_TAB.Equipment;
    }

    [Exhibit]
    private static async Task BagCoatStandCrests()
    {
        // Start would load the bag sample, so this exhibit starts the game itself with crests and
        // keeps the same wait.
        await RunningGame.Start(static () => TreasureSamples.Crest(SampleContent.Usual));
        await Delay.Seconds(9);
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPopup);
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task BagCrest()
    {
        await BagCoatStandCrests();
        // The popup is opened with the piece that the inventory gives for the MAIN field, so the
        // sample has to have one there.
        var crest = UserDataManager.UserInventory.GetEquipSpecialItem(FIELD_TYPE.MAIN)!;
        UIStateManager.Send(EventMessageKeys.OpenSymbolPartPopup, UISymbolPartPopupParam.Create(crest.TableEquipData.category, crest, UISymbolPopupType.Inventory, null, FIELD_TYPE.MAIN));
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task BagCrestChances()
    {
        await BagCrest();
        // Opens the window that holds the button for the chances, so the two clicks can't change
        // places and need the pause between them.
        UIManager.Instance.PopupCanvas.GetBelow<UISymbolPartPopupBaseView>()!.OnClick_DefaultOption();
        await Delay.Seconds(1);
        UIManager.Instance.PopupCanvas.GetBelow<UIEngraveOkCancelView>()!.OnClickProbability();
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task BagCoatStandServices()
    {
        await RunningGame.Start(static () => TreasureSamples.Service(SampleContent.Usual));
        await Delay.Seconds(9);
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPopup);
        await Delay.Seconds(1);
        UIManager.Instance.PopupCanvas.GetBelow<Choice>()!.Chosen = 1;
    }

    private static async Task Start()
    {
        await RunningGame.Start(static () => BagSamples.Load(SampleContent.Usual));
        // The game has to be up, and whatever it shows at the start has to have come, before a
        // window is asked for.
        await Delay.Seconds(9);
    }
}
