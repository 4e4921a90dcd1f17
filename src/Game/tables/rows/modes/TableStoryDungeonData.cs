namespace Tovrin;

/// <summary>A chapter of the story.</summary>
public partial class TableStoryDungeonData
{
    /// <summary>A chapter that was finished once stays open.</summary>
    public bool IsOpenStory() => UserDataManager.User.IsReceivedStoryReward(Key) || UserDataManager.User.Level >= rLv;
}
