/*
 * Shows the fame level and its progress, and leads to the Office. OnRefresh calls ShowFame, so the
 * values are read anew with each redraw of the page.
 */
namespace Tovrin;

/// <summary>The player's standing at the Office, and the way there.</summary>
public partial class UIPortraitPopupView
{
    private Picture FameImg = null!;
    private Label FameLevelText = null!;
    private Label FameValueText = null!;
    private Bar FameBar = null!;

    public void OnClickFame()
    {
        // The lock is on while OnClickSave waits for the server; leaving then would close the page
        // before the looks are worn.
        if (IsCloseLock) return;
        if (!QuestEx.IsClearFameCondiQuest())
        {
            Toast.Show("LocalizeInfoGuidedesc000127");
            return;
        }
        CloseSelf();
        UIStateManager.Send(EventMessageKeys.OpenFamePopup, UIPopFameUpgradeParam.Create(UIFameTabType.Office));
    }

    private void ShowFame()
    {
        var (level, key) = (Logic_Contribution.GetContributionLevel(), Logic_Contribution.GetCurContributionKey());
        (FameImg.Sprite, FameLevelText.Text) = (Logic_Contribution.GetFameIconSprite(level), UtilDunmere.LocalizeFormat("LocalizeProfile_Standing", level));
        (FameValueText.Text, FameBar.Value) = (Logic_Contribution.GetDisplayContributionExp(key), Logic_Contribution.GetSliderValue(key));
    }
}
