namespace Tovrin.Tests;

/// <summary>Plays boards, guide and office by the names of their buttons.</summary>
public abstract class QuestScreenTest : PlayTest
{
    protected static UserQuest Quests => UserDataManager.UserQuest;

    protected void Dismiss<T>() where T : BaseUISubState
    {
        Until(() => Screen.CurPopup is T { OwnerView.IsCloseLock: false }, typeof(T).Name, 10);
        PressBack();
        Assert.Null(Popup<T>());
    }
}
