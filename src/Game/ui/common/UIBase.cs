namespace Tovrin;

/// <summary>A part of a screen that its view enters, refreshes and leaves.</summary>
public abstract class UIBase : Component
{
    public abstract void OnEnter();

    public abstract void OnRenewal();

    public abstract void OnExit();
}
