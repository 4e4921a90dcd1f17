/*
 * Carries the stored state of Toggler over to scene objects. A change of state runs Apply, which
 * first passes it to the child togglers and then shows or hides the group. Access by index goes
 * through GetElement, which gives null outside the list, so such calls do nothing or answer false.
 */
namespace Tovrin;

/// <summary>Shows a group of objects while it is on; or one of them while it is on, and the others while it is off.</summary>
public class ActiveToggler : Toggler
{
    public List<SceneObject> group { get; private set; } = [];

    public SceneObject? exclusive { get; set; }

    public override void Apply()
    {
        base.Apply();
        exclusive?.SetActive(_Toggle);
        // With A, B and C grouped and B exclusive, a true _Toggle shows B alone; false hides B and
        // shows A and C.
        foreach (var member in group) member.SetActive(exclusive == null || member == exclusive ? _Toggle : !_Toggle);
    }

    /// <summary>
    /// Leaves the stored state as it is, so the next Apply overrides it.
    /// </summary>
    public virtual void SetToggle(int idx, bool isOn) => GetElement(idx)?.SetActive(isOn);

    public virtual bool GetToggle(int idx) => GetElement(idx)?.IsActive == true;

    public virtual void SetToggleEx(SceneObject target, bool isOn)
    {
        exclusive = target;
        SetToggle(isOn);
    }

    public virtual void SetToggleEx(int idx, bool isOn)
    {
        if (GetElement(idx) is { } target) SetToggleEx(target, isOn);
    }

    public virtual void SetToggleAll(bool isOn) => group.ForEach(member => member.SetActive(isOn));

    public void AddGroup(SceneObject target)
    {
        if (!group.Contains(target)) group.Add(target);
    }

    public void RemoveGroup(SceneObject target) => group.Remove(target);

    public void ClearGroup() => group.Clear();

    public SceneObject? GetElement(int idx) => group.ElementAtOrDefault(idx);
}
