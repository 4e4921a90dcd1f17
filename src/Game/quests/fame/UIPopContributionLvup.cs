/*
 * Announces the level the player now has, with its privileges and gift, and starts taking that
 * gift without waiting for the answer. The level is read from the record on entering, so after a
 * climb of several levels only the last one is shown.
 */
namespace Tovrin;

/// <summary>A new level at the office. Its gift is handed over at once; those of levels passed on the way wait at the counter.</summary>
public class UIPopContributionLvupParam : UIBasePopupParam<UIPopContributionLvupParam>
{
    public override void Sample(SampleContent content) => QuestSamples.Office(content == SampleContent.Empty ? SampleContent.Usual : content);
}

public class UIPopContributionLvupModel : UIBasePopupModel<UIPopContributionLvupParam>;

[OpenedBy(EventMessageKeys.OpenContributionLvUpPopup)]
public class UIPopContributionLvupState : UIBasePopupState<UIPopContributionLvupModel, UIPopContributionLvupView>;

public class UIPopContributionLvupView : UIBasePopupView<UIPopContributionLvupModel>
{
    private List<UIInventoryCell> levelUpReward = [];

    private Label txtSpeech = null!;
    private Label txtDesc = null!;
    private Label LevelText = null!;
    private Picture Medal = null!;

    public override void OnEnter(UIPopContributionLvupModel model)
    {
        base.OnEnter(model);
        // Without a row for the level nothing is filled in and no gift is asked for.
        if (Logic_Contribution.FindRow(Logic_Contribution.GetContributionLevel()) is not { } level) return;
        txtSpeech.Text = UtilDunmere.LocalizeFormat("LocalizeUIFame000022", level.lv);
        txtDesc.Text = Logic_Contribution.GetStatLines(level.lv);
        (LevelText.Text, Medal.Sprite) = ($"{level.lv}", Logic_Contribution.GetFameIconSprite(level.lv));
        levelUpReward.Show(RewardData.FromLists(level.lvUpReward, level.lvUpAmount));
        SoundManager.OnPlay("SFX_0018");
        GetReward(level).Forget();
    }

    private static async Task GetReward(TableContributionData level)
    {
        // TakeGift tests the level again at its own turn: if the payment was rolled back by then,
        // the level is out of reach and no gift is given.
        await OfficeCounter.TakeGift(level);
        // Taking a gift sends no refresh by itself, so the views that show gifts are told here,
        // whatever the outcome.
        UIStateManager.Send(EventMessageKeys.OnRefreshContributionPopup);
    }
}
