/*
 * A tab for one fund type: a press hands over the type as it stands then, and SetText shows the
 * note only while the tab isn't chosen.
 */
namespace Tovrin;

/// <summary>Chooses a fund.</summary>
public sealed class UIMilestoneContentBtn : UIShopTab
{
    private Label txtName = null!;

    public GUIDE_QUEST type { get; set; }

    public void Init(Action<GUIDE_QUEST> action) => Clicked = () => action(type);

    public void SetText(bool isOn)
    {
        ActiveTab(isOn);
        SetNote(!isOn && Logic_MilestoneFund.CheckTypeReceivableReward(type));
        txtName.Text = Logic_MilestoneFund.GetMilestoneName(type, UserDataManager.UserQuest.GetMileFund(type)?.step ?? 1);
    }
}
