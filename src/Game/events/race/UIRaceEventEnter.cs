/*
 * Fills one box for each stage of the race table and marks it as over, at hand or still to come.
 * OnEnter gets the race and its stage from the popup and redraws everything. The start button only
 * asks for the matching page, and the race itself begins there.
 */
namespace Tovrin;

/// <summary>All stages with their prizes and how they went, and the button that starts the one at hand.</summary>
public sealed class UIRaceEventEnter : UIRaceEventFrame
{
    private List<Picture> objBox = [];
    private List<Label> txtAreas = [];
    private List<Label> txtWays = [];
    private List<Label> txtProgress = [];
    private List<SceneObject> objIcon = [];
    private List<UIInventoryCell> Prizes = [];
    private Bar imgFill = null!;
    private Label txtLeftTime = null!;

    public override void OnEnter(EventLTVRankData race, TableRaceEventData stage)
    {
        var stages = TableAccess.RowsOf(TableAccess.GetTableRaceEventDictionary()).ToList();
        foreach (var (i, box) in objBox.Index())
        {
            // Boxes beyond the table's rows are hidden.
            box.Object.SetActive(i < stages.Count);
            if (stages.ElementAtOrDefault(i) is not { } row) continue;
            // isWon is false for a stage without a result too, so only together with isOver does
            // it mean lost.
            var isOver = UserDataManager.UserEvent.ltvSuccess.TryGetValue(row.category, out var isWon);
            box.Sprite = ResourceManager.GetSprite(isOver ? "card-done" : row == stage ? "card-hot" : "card");
            (txtAreas[i].Text, txtWays[i].Text) = (StageName(row.category), UtilDunmere.LocalizeFormat("LocalizeEvents_RaceWay", UtilDunmere.Localize(row.startName), UtilDunmere.Localize(row.endName)));
            txtProgress[i].Text = isOver ? UtilDunmere.Localize(isWon ? "LocalizeEvents_RaceWon" : "LocalizeEvents_RaceLost") : "";
            txtProgress[i].Color = isWon ? ColorSet.Check : ColorSet.Lacking;
            objIcon[i].SetActive(!isOver && row == stage);
            Prizes[i].Initialize(new RewardData(row.rewardKey, row.rewardAmount));
            Prizes[i].SetCheck(isWon);
        }
        // The first stage gives 0 and the last 1: with five stages, index 2 gives 2 / 4 = 0.5. Max
        // keeps a single stage from dividing by zero.
        imgFill.Value = (float)race.eventIdx / Math.Max(1, stages.Count - 1);
        // leftTime is in minutes.
        txtLeftTime.Text = UtilDunmere.GetTimeHMSTextLocalizeSplit(stage.leftTime * 60);
    }

    public void OnBtnStartMatching()
    {
        if (APIManager.IsInternetConnected(true)) UIStateManager.Send(EventMessageKeys.ChangeState, UIRaceEventPopupParamType.MATCHING);
    }
}
