namespace Tovrin;

/// <summary>The older way of popups: components on a stack, without states, messages, blur or lock.</summary>
public class UIPopupManager : MonoSingletonWithCreateDontDestory<UIPopupManager>
{
    public const string Folder = "Prefab/UI/";

    private readonly Stack<UIBasePopup> stack = new();

    public void OpenPopup<TPopup, TParam>(TParam context) where TPopup : UIBasePopup
    {
        var name = typeof(TPopup).Name;
        Log.Info(name);
        var popup = Util.LoadInstantiate<TPopup>(Folder + name, UIManager.Instance.PopupCanvas) ?? throw new InvalidOperationException($"{Folder}{name}.xml is missing or no {name}");
        popup.SetParams(EventParam.Create(context));
        popup.OnEnter();
        stack.Push(popup);
    }

    /// <summary>A popup that somebody else has made stays his: it isn't put on the stack.</summary>
    public void OpenPopup<TPopup>(TPopup popup) where TPopup : UIBasePopup { }

    /// <summary>Always the top one, whichever asked.</summary>
    public void ClosePopup()
    {
        if (!stack.TryPop(out var popup)) return;
        popup.OnExit();
        popup.Object.Destroy();
    }

    public void CloseAllPopup()
    {
        while (stack.Count > 0) ClosePopup();
    }
}
