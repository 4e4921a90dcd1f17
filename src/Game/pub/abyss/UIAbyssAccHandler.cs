/*
 * Shows how far the season's draws have come along the reward track. OnRefresh reads the track and
 * the count afresh and fills the cells, the bars and the next reward. A press on that reward opens
 * or closes the panel, whose countdown runs only while it is open.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The rewards for the number of the season's draws: the next one below the stage, all of them on a panel over it.</summary>
public sealed class UIAbyssAccHandler : Component
{
    private const string Full = "MAX";

    private List<UIAbyssAccRewardCell> cells = [];
    private Bar slider = null!;
    private Bar stretchFill = null!;
    private Label txtGetRewardCnt = null!;
    private Label txtAccCnt = null!;
    private Label txtLeftTime = null!;
    private SceneObject objHolder = null!;
    private UIInventoryCell uiInvenCell = null!;

    public void OnRefresh()
    {
        var (track, draws) = (Logic_PubAbyss.GetAccRewardItemList(), UserDataManager.UserAbyss.pubData.GetCount());
        // An empty track has no last row, and the lookups below would throw on it.
        if (track.Count == 0) return;
        foreach (var (i, cell) in cells.Index())
        {
            cell.Object.SetActive(i < track.Count);
            if (i >= track.Count) continue;
            cell.OnRefresh(track[i].Key);
            // Places a cell by its share of the last row's draws: 50 of 200 gives 0.25 - 0.5 =
            // -0.25, and the last row 0.5. The cast prevents integer division.
            cell.Object.Layout!.CenterX = new Length(0, ((float)track[i].drawWeight / track[^1].drawWeight) - 0.5f);
        }
        var next = Logic_PubAbyss.GetAbyssGachaRewardItem(Logic_PubAbyss.GetNextRewardKey(track));
        uiInvenCell.Initialize(next.RewardID, next.RewardAmount);
        // Lit when a reward anywhere on the track can be claimed, not just the one shown.
        uiInvenCell.SetNote(track.Exists(Logic_PubAbyss.IsReceivable));
        uiInvenCell.onClick = OnBtnAccReward;
        // With 50 claimed, 100 next and 70 draws, the stretch reads 20/50. When everything is
        // claimed its length is 0, but isFull then holds and the division is skipped.
        var (isFull, (done, length)) = (Logic_PubAbyss.IsMaxCount(track), Logic_PubAbyss.GetStretch(track));
        (txtAccCnt.Text, txtGetRewardCnt.Text) = isFull ? (Full, Full) : ($"{draws}", $"{done}/{length}");
        (slider.Value, stretchFill.Value) = ((float)draws / track[^1].drawWeight, isFull ? 1 : (float)done / length);
    }

    public void OnBtnAccReward()
    {
        if (objHolder.IsSwitchedOn) OnDisableHolder();
        else OnActiveHolder();
    }

    public void OnActiveHolder()
    {
        OnRefresh();
        objHolder.SetActive(true);
        StartRoutine(CorTimer());
    }

    public void OnDisableHolder()
    {
        // Without this a further countdown would be added at each opening.
        StopRoutines();
        objHolder.SetActive(false);
    }

    private IEnumerator CorTimer()
    {
        // Ends when there is no season or less than 1 is left; the label keeps its last text.
        while (UserDataManager.UserAbyss.Season?.GetLeftSeasonTime() is >= 1 and { } left)
        {
            txtLeftTime.Text = UtilDunmere.LocalizeFormat("LocalizeUIAbyssPub000001", OfferTime.DaysOrHours(left));
            yield return Wait.Seconds(1);
        }
    }
}
