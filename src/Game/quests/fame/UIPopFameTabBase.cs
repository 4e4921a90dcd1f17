namespace Tovrin;

/// <summary>A page of the office. It explains itself until the player has closed the explanation once.</summary>
public abstract class UIPopFameTabBase : Component
{
    protected SceneObject objInfo = null!;

    /// <summary>Kept on the device.</summary>
    protected abstract bool WasExplained { get; set; }

    public virtual void OnEnter() { }

    public virtual void OnTransition() => OnRefresh();

    public abstract void OnRefresh();

    public virtual void OnExit() { }

    /// <summary>Whether something waits on it.</summary>
    public abstract bool OnNote();

    public void OnOnceOpenInfo() => objInfo.SetActive(!WasExplained);

    public void OnOpenInfo() => objInfo.SetActive(true);

    public void OnExitInfo()
    {
        objInfo.SetActive(false);
        SetPlayerPrefsValue();
    }

    public void SetPlayerPrefsValue() => WasExplained = true;
}
