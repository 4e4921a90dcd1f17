/*
 * Writes the chapter's title on entering and keeps the errand line up to date. OnStep compares the
 * errand and the number left with what it showed last, and leaves the texts alone while both are
 * the same.
 */
namespace Tovrin;

/// <summary>The head of the screen in a chapter: its title, and what the story waits for.</summary>
public sealed class UIStoryTop : ModeTop
{
    private Label TitleText = null!;
    private Label ErrandText = null!;
    private SceneObject ErrandObj = null!;

    private (TableStoryTriggerData? Step, int Left) _shown;

    public override FIELD_TYPE Field => FIELD_TYPE.STORY;

    public override void OnEnter() => TitleText.Key = (DungeonManager.CurrentSystem as StorySystem)?.tblStory?.TitleKey ?? "LocalizeStoryPopup000005";

    protected override void OnStep()
    {
        var story = StorySubState.Running;
        // Never below 1 while there is a count: with 5 of 5 done it still reads 1 until the errand
        // changes. Without a count it is 0.
        var now = (Step: story?.Errand, Left: story?.Count is { } count ? Math.Max(1, count.targetCount - count.curCount) : 0);
        if (now == _shown) return;
        _shown = now;
        ErrandObj.SetActive(now.Step is not null);
        if (now.Step is null) return;
        ErrandText.Text = UtilDunmere.LocalizeFormat(now.Step.type switch
        {
            PROCESS_TYPE.KILL_MONSTER => "LocalizeStory_Beat",
            PROCESS_TYPE.GET_RESOURCE => now.Step.detailKey == nameof(RESOURCE_TYPE.TREE) ? "LocalizeStory_Fell" : "LocalizeStory_Quarry",
            PROCESS_TYPE.COMPLETE_BULDING => "LocalizeStory_Help",
            _ => "LocalizeStory_Walk",
        }, now.Left);
    }
}
