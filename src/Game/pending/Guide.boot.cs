/*
 * Declares the main view with its HUD parts, the popup parameters, and the tutorial and quest
 * members that guide the player. The Create methods pass one argument through as the popup's
 * parameter. Lookups answer null, which callers have to handle.
 */
namespace Tovrin;

public partial class UIManager { public UIWorldMainView MainView { get; set; } = null!; }
public partial class UIWorldMainView : Component
{
    public const string PrefabPath = "Prefab/UI/UIWorldMainView";
    public UITitle? UITitle { get; set; }
    public UIBottomTab UIBottomTab { get; } = null!;
    public HudPart UIMainQuest { get; } = null!;
    public HudPart UISpeedUp { get; } = null!;
    public HudPart UIRightTab { get; } = null!;
    public HudPart UIResource { get; } = null!;
    public SceneObject WarnObj { get; } = null!;
    /// <summary>
    /// Has no setter or initial value, so it reads false.
    /// </summary>
    public bool isSkipProlouge { get; }
    public void ClearQuestDirect() { }
}
/// <summary>
/// One type serves the quest, speed-up, right tab and resource parts of UIWorldMainView, so a
/// member added here appears on all four.
/// </summary>
public class HudPart : Component
{
    /// <summary>
    /// Returns the part itself, so a call through UIPackage lands on the same object as a direct
    /// one.
    /// </summary>
    public HudPart UIPackage => this;
    public void SetTouch() { }
    public void OnEnter() { }
    public void UpdateBtn() { }
    public void SetTrainingObj() { }
    public void ResetNote() { }
    public void ResetGuideNote() { }
}
public partial class UIBottomTab
{
    public SceneObject BonfireRect { get; } = null!;
    public void OnClickReturn() { }
    public void SetManageBtn(bool set) { }
    public void SetBonfireBtn(bool set) { }
}
public class UIWorldMainState : BaseUISubState;
public class PrologueManager : MonoSingletonWithCreate<PrologueManager>
{
    public void OnEvent(EventMessage msg) { }
    public void PrologueLog(int index) { }
}
public class UIProloguePopupState;
public class UIDialogPopupState;
/// <summary>
/// The parameter is the talk string itself and speaker isn't carried along; a receiver has to cast
/// the object to string.
/// </summary>
public static class UIProloguePopupParam { public static object Create(string talk, string speaker) => talk; }
public static class UIDialogPopupParam { public static object Create(string talk, string speaker) => talk; }
/// <summary>
/// Passes the same Button on, not a wrapper, so a receiver casts to Button.
/// </summary>
public static class UIFocusPopupParam { public static object Create(Button button) => button; }
public class UIFocusKey
{
    public Button? UIButtonBase { get; }
    /// <summary>
    /// Null means that no key was found, whichever detailKey is given.
    /// </summary>
    public static UIFocusKey? Find(string key, string? detailKey) => null;
}
public partial class UserTutorial
{
    public void CheckTutorial(TUTORIAL_CONDITION condition) { }
    public void PlayNextStep() { }
    public void OnEvent(EventMessage msg) { }
}
public partial class UserQuest { public QuestData? CurrentQuest => null; }
public partial class QuestData
{
    public int value { get; set; }
    /// <summary>
    /// Doesn't depend on value: setting that leaves the quest incomplete.
    /// </summary>
    public bool IsComplete => false;
    public TableQuestData? TableQuestData => null;
}
