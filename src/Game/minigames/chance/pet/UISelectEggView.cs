/*
 * Shows how many eggs of each grade the player holds and how long they take, and lays the chosen
 * one through PetCare. It doesn't switch to the egg itself, but asks the popup to rebuild the tab.
 */
namespace Tovrin;

/// <summary>An empty basket, and the eggs that could lie in it.</summary>
public sealed class UISelectEggView : UITamagotchRawView
{
    private List<Label> textAmount = [];
    private List<Label> textHatchTime = [];
    private bool isSelecting;

    public override void OnRefresh()
    {
        foreach (var (grade, text) in textAmount.Index()) text.Text = $"{Eggs(grade)}";
    }

    public void OnBtnSelectEgg(int idx)
    {
        // The flag stops a second tap while the first save is under way, and the check of the
        // basket stops one that comes after it.
        if (isSelecting || !petData.IsEmpty()) return;
        if (Eggs(idx) < 1) Toast.Show("LocalizeUIToast000001");
        else Choose(idx).Forget();
    }

    protected override void Show()
    {
        foreach (var (grade, text) in textHatchTime.Index()) text.Text = UtilDunmere.GetTimeMSText(Logic_Tamagotchi.GetEggHatchTime(grade));
        OnRefresh();
    }

    private static int Eggs(int grade) => UserDataManager.UserInventory.GetInventoryItemCount(Logic_Tamagotchi.EGG_ITEM_KEYS[grade]);

    private async Task Choose(int grade)
    {
        isSelecting = true;
        var stands = await Blocking(() => Care.ChooseEgg(grade));
        isSelecting = false;
        if (stands) SoundManager.OnPlay("SOUND_EVENT_CARD_0003");
        // Sent after a failed save as well, so that the screen shows what the basket really holds.
        UIStateManager.Send(EventMessageKeys.PetRefreshView);
    }
}
