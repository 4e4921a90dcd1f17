/*
 * Picks the pass's coloured title and its description by index: 0 takes the first text of each
 * pair, any other value the second.
 */
namespace Tovrin;

/// <summary>A monthly pass, whose rewards come by mail.</summary>
public partial class TableMFPData
{
    public string GetTitleText() => index == 0
        ? $"<color=#004AFF>{UtilDunmere.Localize("LocalizeMailTitle000005")}</color>"
        : $"<color=#B735FF>{UtilDunmere.Localize("LocalizeMailTitle000006")}</color>";

    public string GetDescriptionText() => UtilDunmere.Localize(index == 0 ? "LocalizeMailDesc000030" : "LocalizeMailDesc000031");
}
