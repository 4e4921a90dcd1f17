namespace Tovrin;

/// <summary>The plainest view: it has no model.</summary>
public abstract class IMonoView : Component, IView
{
    public abstract void OnEnter();
}

/// <summary>Unlike <see cref="IUIBaseView{T}"/> it keeps no model and switches no canvas.</summary>
public abstract class IMonoView<T> : Component, IView<T>
{
    public abstract void OnEnter(T model);

    public virtual void OnExit() { }
}

/// <summary>The smallest model there can be, to begin one's own from.</summary>
public class GameModel : UIModel;

/// <summary>The smallest enumeration, likewise.</summary>
public enum Day
{
    A, B,
}
