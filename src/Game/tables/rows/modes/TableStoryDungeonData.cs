namespace Tovrin;

/// <summary>A chapter of the story.</summary>
public partial class TableStoryDungeonData
{
    public string TitleKey => $"LocalizeStory_Title{category}";

    public string NumberText => $"{category + 1}{UtilDunmere.Localize("LocalizeStoryPopup000000")}";

    /// <summary>A chapter that was finished once stays open.</summary>
    public bool IsOpenStory() => UserDataManager.User.IsReceivedStoryReward(Key) || UserDataManager.User.Level >= rLv;
}
