namespace Tovrin.Tests;

/// <summary>Plays boards, guide and office by the names of their buttons.</summary>
public abstract class QuestScreenTest : PlayTest
{
    protected static UserQuest Quests => UserDataManager.UserQuest;

    /// <summary>The uppermost of that name that a click can reach.</summary>
    protected void Press(string name)
    {
        Until(() => Eyes.Named(name) is not null, $"the button {name}", 5);
        Play(0.4);
        Click(Eyes.Named(name)!.Object);
        Play(0.4);
    }

    protected void Dismiss<T>() where T : BaseUISubState
    {
        Until(() => Screen.CurPopup is T { OwnerView.IsCloseLock: false }, typeof(T).Name, 10);
        PressBack();
        Assert.Null(Popup<T>());
    }
}
