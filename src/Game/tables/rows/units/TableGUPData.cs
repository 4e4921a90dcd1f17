/*
 * Decides whether a step of the growth fund can be completed, judged by the player's level.
 */
using System.Globalization;

namespace Tovrin;

/// <summary>One step of the growth fund.</summary>
public partial class TableGUPData
{
    private const string Level = "LEVEL";

    /// <summary>
    /// The stored level counts from zero, so 9 meets a parameter of "10"; another condition or an
    /// unreadable number gives false.
    /// </summary>
    public bool IsCompleteable() =>
        rewardCondi == Level && int.TryParse(rewardParam, CultureInfo.InvariantCulture, out var needed) && UserDataManager.User.Level + 1 >= needed;
}
