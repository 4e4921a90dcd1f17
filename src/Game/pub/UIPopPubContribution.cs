/*
 * Shows which contribution levels add calling cards to a pub pick. The state opens on its message
 * and passes later refresh messages to the view, which reads the privileges from the tables again
 * and spreads them over its cells in order of level. A click leads on to buying contribution until
 * the top level is reached.
 */
namespace Tovrin;

/// <summary>What the levels of the office are worth in the pub.</summary>
public class UIPopPubContributionParam : UIBasePopupParam<UIPopPubContributionParam>
{
    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        if (content != SampleContent.Empty) UserDataManager.User.contributionData.contributionLevel = 4;
    }
}

public class UIPopPubContributionModel : UIBasePopupModel<UIPopPubContributionParam>;

[OpenedBy(EventMessageKeys.OpenPubContribution)]
public class UIPopPubContributionState : UIBasePopupState<UIPopPubContributionModel, UIPopPubContributionView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The view may not exist when the message arrives; then the refresh is skipped, and
        // OnEnter does it later.
        if (msg.Msg == EventMessageKeys.OnRefreshContributionPopup) View?.OnRefresh();
    }
}

public class UIPopPubContributionView : UIBasePopupView<UIPopPubContributionModel>
{
    private List<UIFamePubCardCell> cells = [];

    /// <summary>The levels that add calling cards to a pick, each with its bonus.</summary>
    public static List<(int Level, string StatKey)> Privileges =>
    [
        .. from row in TableAccess.RowsOf(TableAccess.GetTableContributionDictionary())
           from stat in TableAccess.GetUpgradeStats(row.upgradeStat)
           where stat.addUpgrade is >= UPGRADE_STAT.PUB_H_CARD_NORMAL and <= UPGRADE_STAT.PUB_H_CARD_LEGEND
           orderby row.lv
           select (row.lv, stat.Key),
    ];

    public override void OnEnter(UIPopPubContributionModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        // Read once, because each access runs the table query again. A row with two matching stats
        // takes two cells.
        var privileges = Privileges;
        for (var i = 0; i < cells.Count; i++)
        {
            // Spare cells are hidden, and privileges beyond the last cell aren't shown: with 4
            // cells and 6 privileges, the last two drop out.
            cells[i].Object.SetActive(i < privileges.Count);
            if (i < privileges.Count) cells[i].OnRefresh(privileges[i].Level, privileges[i].StatKey);
        }
    }

    public void OnClickContribution()
    {
        // At the top level there is nothing to buy, so a toast replaces the popup.
        if (Logic_Contribution.IsMaxLevel()) Toast.Show("LocalizeUICommon000011");
        else UIStateManager.Send(EventMessageKeys.OpenBuyContributionPopup);
    }
}
