namespace Tovrin;

/// <summary>Keeps the options of the drop-down list on its object in the player's language. Labels do the same by their key.</summary>
public class DropdownLocalize : Component
{
    /// <summary>One for each option.</summary>
    public List<string> LocalizeKeys { get; set; } = [];

    protected override void OnSwitchedOn()
    {
        LocalizeManager.Instance.onChangeLocalize += Refresh;
        Refresh();
    }

    protected override void OnSwitchedOff() => LocalizeManager.Instance.onChangeLocalize -= Refresh;

    private void Refresh() => Object.Get<DropDown>()!.Options = [.. LocalizeKeys.Select(UtilDunmere.Localize)];
}
