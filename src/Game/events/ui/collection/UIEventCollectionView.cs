/*
 * Runs the collection popup: a scrolling list of pets and a score bar with reward steps.
 * OnEnterEvent builds one PetCollection from the event's record, and the pet cells and the steps
 * both read it. Update_Resource redraws the score and the steps only; a pet's cell redraws itself
 * after its own claim.
 */
namespace Tovrin;

/// <summary>All pets of the event, raised or not, and the steps of their score.</summary>
public class UIEventCollectionViewParam : UIEventPopupParam<UIEventCollectionViewParam>
{
    public override void Sample(SampleContent content) => eventKey = EventSamples.Collection(content);
}

public class UIEventCollectionModel : UIBasePopupModel<UIEventCollectionViewParam>;

[OpenedBy(EventMessageKeys.OpenEventCollectionPopup)]
public class UIEventCollectionState : UIEventPopupState<UIEventCollectionModel, UIEventCollectionView>
{
    protected override void OnEvent(UIEventCollectionView view, EventMessage msg)
    {
        if (msg.Msg == EventMessageKeys.Update_Resource) view.OnRefresh();
    }
}

public class UIEventCollectionView : UIEventPopupView<UIEventCollectionModel>
{
    private LongList Scroller = null!;
    private Label txtTotalScore = null!;
    private Bar imgFill = null!;
    private List<SceneObject> StepObjs = [];
    private List<Label> txtAmounts = [];
    private List<Picture> imgBox = [];
    private List<SceneObject> objNotes = [];
    private PetCollection _pets = null!;

    public override void OnRefresh()
    {
        (txtTotalScore.Text, imgFill.Value) = ($"{_pets.GetTotalScore()}", _pets.GetFillAmount());
        foreach (var (i, mark) in StepObjs.Index())
        {
            mark.SetActive(i < _pets.Steps.Count);
            // Marks beyond the last step were hidden just above and have nothing more to show.
            if (_pets.Steps.ElementAtOrDefault(i) is not { } step) continue;
            // The last step has its own pair of box pictures: with 5 steps, index 4 uses ui_326
            // and ui_327, and indices 0 to 3 the other pair.
            var (closed, open) = i == _pets.Steps.Count - 1 ? ("ui_326", "ui_327") : ("ui_330", "ui_331");
            (txtAmounts[i].Text, imgBox[i].Sprite) = ($"{step.score}", ResourceManager.GetSprite(_pets.IsTaken(step) ? open : closed));
            objNotes[i].SetActive(_pets.CanClaim(step));
        }
    }

    public void OnBtnRewards(int idx)
    {
        var step = _pets.Steps[idx];
        // A step that can't be claimed, whether taken or not yet reached, shows its contents
        // beside its box instead.
        if (_pets.CanClaim(step)) Claim(step).Forget();
        else PopoverManager.Instance.OpenPopover<UIEventCollectionPopover>(step).PointAt(imgBox[idx].Object);
    }

    public void OnBtnRateView() => UIStateManager.Send(EventMessageKeys.OpenEventCollectionRatePopup);

    public override void OnClear() => PopoverManager.Instance.Close();

    protected override void OnEnterEvent()
    {
        // The collection must exist before the rows and OnRefresh read it.
        _pets = new PetCollection(Record);
        var all = TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary()).ToList();
        Scroller.Show = (card, index) => card.Get<UICollectionInfoCell>()!.Init(_pets, all[index]);
        Scroller.Count = all.Count;
        OnRefresh();
    }

    private async Task Claim(TableCoRewardData step)
    {
        await _pets.Claim(step);
        if (!IsDestroyed) OnRefresh();
    }
}
