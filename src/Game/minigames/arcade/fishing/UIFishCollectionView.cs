/*
 * Draws the page of fish and takes its two kinds of gift, one from a fish's row and one from a box
 * on the score track. OnEnter builds the FishCollection from the event's record and has to come
 * before OnRefresh or HasNews, which both read it. Claims from rows and boxes alike go through
 * Save, which keeps _isClaiming set while one is under way, so that a second click starts nothing.
 */
namespace Tovrin;

/// <summary>The lobby's page of all fish, with the boxes that their grades add up to.</summary>
public sealed class UIFishCollectionView : Component
{
    private LongList Scroller = null!;
    private Label txtTotalScore = null!;
    private Bar imgFill = null!;
    private List<Label> txtAmounts = [];
    private List<Picture> imgBox = [];
    private List<SceneObject> objNotes = [];
    private FishCollection _collection = null!;
    private bool _isClaiming;

    public bool HasNews => _collection.HasNews;

    public void OnEnter(EventData record)
    {
        _collection = new FishCollection(record);
        var all = TableAccess.RowsOf(TableAccess.GetTableFishDictionary()).ToList();
        Scroller.Show = (cell, index) =>
        {
            var fish = all[index];
            cell.Get<UIFishInfoCell>()!.Init(fish, _collection.Has(fish.Key), _collection.CanClaim(fish.Key) ? () => Claim(fish, cell).Forget() : null);
        };
        Scroller.Count = all.Count;
    }

    public void OnRefresh()
    {
        var milestones = FishCollection.Milestones;
        txtTotalScore.Text = $"{_collection.Score}";
        // With no milestones the track has no scale, so the bar stays empty.
        imgFill.Value = milestones.Count == 0 ? 0 : RewardTrack.Progress(milestones.ConvertAll(static row => row.score), _collection.Score);
        // Milestones beyond the number of boxes are left out, and txtAmounts and objNotes need an
        // entry for each box that is drawn.
        foreach (var (i, row) in milestones.Take(imgBox.Count).Index())
        {
            var (isLast, isTaken) = (i == imgBox.Count - 1, _collection.IsClaimed(row));
            txtAmounts[i].Text = $"{row.score}";
            objNotes[i].SetActive(_collection.CanClaim(row));
            imgBox[i].Sprite = ResourceManager.GetSprite(isLast ? isTaken ? "ui_327" : "ui_326" : isTaken ? "ui_331" : "ui_330");
        }
        Scroller.RefreshRows();
    }

    /// <summary>
    /// An index without a milestone does nothing. A box that can't be claimed only shows its
    /// contents, and the reward popup follows only a claim that Save reports as good.
    /// </summary>
    public async Task OnBtnRewards(int idx)
    {
        if (_isClaiming || FishCollection.Milestones.ElementAtOrDefault(idx) is not { } row) return;
        if (!_collection.CanClaim(row)) PopoverManager.Instance.OpenPopover<UIFishCollectionPopover>(row).PointAt(imgBox[idx].Object);
        else if (await Save(_collection.Claim(row))) UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(row.rDatas));
    }

    private async Task Claim(TableFishData fish, SceneObject cell)
    {
        if (!_isClaiming) await Save(_collection.Claim(fish, WorldCamera.Main?.ToWorld(cell.Position) ?? default));
    }

    private async Task<bool> Save(Task<bool> claim)
    {
        _isClaiming = true;
        var stands = await claim;
        _isClaiming = false;
        // Sent whether or not the claim stood; only the returned value tells the two apart.
        UIStateManager.Send(EventMessageKeys.Update_Resource);
        return stands;
    }
}
