namespace Tovrin;

/// <summary>Asks for the popup that tells where an item can be found.</summary>
public class UIPopItemNavigationParam : UIBasePopupParam<UIPopItemNavigationParam>
{
    /// <summary>A row of table ItemNavigation.</summary>
    public string naviKey { get; set; } = "";

    /// <summary>All that is needed, not what is missing.</summary>
    public int needAmount { get; set; }

    /// <summary>Whose pieces are wanted; empty for an item.</summary>
    public string heroKey { get; set; } = "";

    public static UIPopItemNavigationParam Create(string naviKey, int needCount, string? heroKey)
    {
        var param = Create();
        (param.naviKey, param.needAmount, param.heroKey) = (naviKey, needCount, heroKey ?? "");
        return param;
    }
}
