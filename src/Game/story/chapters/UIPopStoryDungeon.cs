/*
 * Lists the chapters, one pooled cell for each, together with the gifts for several chapters and a
 * progress bar. OnRefresh builds all of it anew. The OnRefreshStoryPopup event, sent by a
 * chapter's cell when its claim has stood, only reaches OnRefreshAccumRewardCell, so the list
 * itself stays as it is.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

/// <summary>The chapters, and what they give together.</summary>
public class UIPopStoryDungeonParam : UIBasePopupParam<UIPopStoryDungeonParam>
{
    public override void Sample(SampleContent content)
    {
        HeroSamples.Load(content);
        if (content == SampleContent.Empty) return;
        UserDataManager.User.Level = content == SampleContent.Usual ? 50 : 80;
        // The usual sample has two chapters taken and the longest up to eight; the empty one has
        // left above.
        foreach (var chapter in UIPopStoryDungeonView.Chapters.Take(content == SampleContent.Usual ? 2 : 8)) UserDataManager.User.ReceiveStoryReward(chapter.Key);
    }
}

public class UIPopStoryDungeonModel : UIBasePopupModel<UIPopStoryDungeonParam>;

[OpenedBy(OpenPopStory)]
public class UIPopStoryDungeonState : UIBasePopupState<UIPopStoryDungeonModel, UIPopStoryDungeonView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == OnRefreshStoryPopup) View?.OnRefreshAccumRewardCell();
    }
}

public class UIPopStoryDungeonView : UIBasePopupView<UIPopStoryDungeonModel>
{
    private readonly List<UIStoryDungeonCell> cells = [];

    private SceneObject cellHolder = null!;
    private Bar imgProgress = null!;
    private List<UIPopStoryDungeonRewardCell> rewardCells = [];

    /// <summary>
    /// Makes a new list on each read, in the order of the table's dictionary.
    /// </summary>
    public static List<TableStoryDungeonData> Chapters => [.. TableAccess.GetTableStoryDungeonDictionary()!.Values];

    public override void OnEnter(UIPopStoryDungeonModel model)
    {
        UIStateManager.Send(ShowCanvas);
        base.OnEnter(model);
        OnRefresh();
        if (UserDataManager.UserTutorial.IsPlaying()) UIStateManager.Send(COMPLETE_POPUP);
    }

    public override void OnRefresh()
    {
        // Gives the old cells back first, or a second refresh would show each chapter twice.
        OnClear();
        foreach (var chapter in Chapters)
        {
            cells.Add(PoolManager.UIPool.Spawn<UIStoryDungeonCell>(cellHolder)!);
            cells[^1].Initialize(chapter.Key);
        }
        OnRefreshAccumRewardCell();
    }

    public void OnRefreshAccumRewardCell()
    {
        // Pairs the first cell with the first chapter that has an accumReward, and so on; whatever
        // is left over on either side is passed by.
        foreach (var (cell, chapter) in rewardCells.Zip(Chapters.Where(static chapter => chapter.accumReward.Length > 0))) cell.OnEnter(chapter.Key);
        // The cast keeps the fraction: 3 taken of 12 chapters give 0.25.
        imgProgress.Value = (float)UserDataManager.User.GetRecievedStoryCount() / Chapters.Count;
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(cells);

    public override void OnExit()
    {
        UIStateManager.Send(Update_Map_Note);
        base.OnExit();
    }
}
