namespace Tovrin;

/// <summary>One of the three things that a basket can show.</summary>
public abstract class UITamagotchRawView : Component
{
    protected EventPetData petData { get; private set; } = null!;

    protected PetCare Care { get; private set; } = null!;

    public void Init(EventData eData, EventPetData data)
    {
        (petData, Care) = (data, new PetCare(eData, data));
        Show();
    }

    public virtual void Exit() => StopRoutines();

    public virtual void OnRefresh() { }

    protected abstract void Show();

    /// <summary>Nothing can be pressed until the save has ended.</summary>
    protected async Task<bool> Blocking(Func<Task<bool>> save)
    {
        UIManager.SetBlock(true);
        var stands = await save();
        // The popup has released it as it closed, and the blocker may be another's by now.
        if (!IsDestroyed) UIManager.SetBlock(false);
        return stands;
    }
}
