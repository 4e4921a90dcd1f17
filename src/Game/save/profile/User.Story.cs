/*
 * Keeps two flags for each chapter and works out from them and the story table what can be
 * claimed. The Receive methods only set a flag and the Rollback methods clear it again; handing
 * out the goods is left to the caller. The flags of the chapters' own rewards are also the count
 * that opens the accumulated ones.
 */
namespace Tovrin;

/// <summary>The rewards of the story: each chapter has its own, and some have one more for the number of chapters finished.</summary>
public partial class User
{
    public bool IsReceivedStoryReward(string key) => storyData.GetValueOrDefault(key)?.isClear == true;

    public void ReceiveStoryReward(string key) => Chapter(key).isClear = true;

    public void RollbackStoryReward(string key)
    {
        if (storyData.TryGetValue(key, out var chapter)) chapter.isClear = false;
    }

    public bool IsReceivedStoryAccumReward(string key) => storyData.GetValueOrDefault(key)?.isGetReward == true;

    public void ReceiveStoryAccumReward(string key) => Chapter(key).isGetReward = true;

    public void RollbacStoryAccumReward(string key)
    {
        if (storyData.TryGetValue(key, out var chapter)) chapter.isGetReward = false;
    }

    public bool IsReceivableStoryReward(string key) => TableAccess.GetTableStoryDungeonData(key)?.IsOpenStory() == true && !IsReceivedStoryReward(key);

    /// <summary>
    /// The category counts from 0: a row with category 4 needs 5 chapters whose own reward was
    /// taken.
    /// </summary>
    public bool IsReceivableAccumStoryReward(string key) =>
        TableAccess.GetTableStoryDungeonData(key) is { } row && !string.IsNullOrEmpty(row.accumReward)
        && !IsReceivedStoryAccumReward(key) && GetRecievedStoryCount() > row.category;

    public bool HasReceivableStoryReward() =>
        TableAccess.GetTableStoryDungeonDictionary()?.Keys.Any(key => IsReceivableStoryReward(key) || IsReceivableAccumStoryReward(key)) == true;

    public int GetRecievedStoryCount() => storyData.Values.Count(static chapter => chapter.isClear);

    /// <summary>
    /// Only receiving makes an entry; reading and rolling back leave an unknown chapter out of the
    /// save.
    /// </summary>
    private StoryData Chapter(string key) => storyData[key] = storyData.GetValueOrDefault(key) ?? new StoryData();
}
