/*
 * Shows a chapter's end in two steps: the opening for win or loss, then the rewards. OnEnter locks
 * the popup, starts the opening and fills the reward row; the opening's callback lifts the lock
 * and presents the row. The gift is read from the chapter's table row, not from what the user was
 * given.
 */
namespace Tovrin;

/// <summary>How a chapter has ended, with its gift. It only shows.</summary>
public class UIStoryResultPopupParam : UIBasePopupParam<UIStoryResultPopupParam>
{
    public string storyKey { get; private set; } = "";

    public bool Win { get; private set; }

    public static UIStoryResultPopupParam Create(string storyKey, bool win)
    {
        var param = Create();
        (param.storyKey, param.Win) = (storyKey, win);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (storyKey, Win) = ("", false);
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        if (content != SampleContent.Empty) (storyKey, Win) = ("StoryDungeon000007", true);
    }
}

public class UIStoryResultPopupModel : UIBasePopupModel<UIStoryResultPopupParam>;

[OpenedBy(EventMessageKeys.OpenPopStoryResult)]
[NothingOpens("a chapter ends in its list")]
public class UIStoryResultPopupState : UIBasePopupState<UIStoryResultPopupModel, UIStoryResultPopupView>;

public class UIStoryResultPopupView : UIBasePopupView<UIStoryResultPopupModel>
{
    private ResultOpening Opening = null!;
    private RewardRow Rewards = null!;

    public override void OnEnter(UIStoryResultPopupModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        WorldBehind.ReleaseJoystick();
        // The callback presents the row that Show fills further down, so it counts on running
        // after OnEnter is through.
        Opening.Play(model.Param.Win, "LocalizeUICommon000007", () =>
        {
            IsCloseLock = false;
            Rewards.Present();
        });
        var chapter = TableAccess.GetTableStoryDungeonData(model.Param.storyKey);
        // Pairs each item with the count at the same place; three items with two counts give two
        // rewards. A key without a chapter gives an empty row.
        Rewards.Show(chapter?.reward.Zip(chapter.rewardCount, static (item, count) => new RewardData(item, count)) ?? []);
    }

    public override void OnClear() => Rewards.Clear();
}
