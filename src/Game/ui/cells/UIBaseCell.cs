namespace Tovrin;

/// <summary>A cell of a list, a grid or a row of rewards. Cells are used again, so every initialisation forgets the click.</summary>
public class UIBaseCell : Component
{
    /// <summary>Set it after initialising.</summary>
    public Action? onClick { get; set; }

    public string Key { get; protected set; } = "";

    public virtual void Initialize(string key) => Bind(key);

    public virtual void Initialize(string key, int count) => Bind(key);

    public virtual void OnClickItem() => onClick?.Invoke();

    private void Bind(string key) => (Key, onClick) = (key, null);
}
