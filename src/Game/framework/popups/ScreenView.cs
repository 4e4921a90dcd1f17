namespace Tovrin;

public interface IModel;

public interface IView;

public interface IView<in T> : IView
{
    void OnEnter(T model);
}

/// <summary>The model of a screen that is no popup.</summary>
public class UIModel : IModel
{
    public virtual void OnEnter() { }

    public virtual void OnExit() { }
}

/// <summary>The view of a screen that is no popup. It stands in the scene; entering and leaving only switch its canvas.</summary>
public abstract class IUIBaseView<T> : Component, IView<T>
{
    public T Model { get; private set; } = default!;

    public Component? Canvas { get; set; }

    public virtual void OnEnter(T model)
    {
        Model = model;
        OnActive();
    }

    public virtual void OnExit() => OnInactive();

    public virtual void OnActive() => Canvas?.Object.SetActive(true);

    public virtual void OnInactive() => Canvas?.Object.SetActive(false);
}
