namespace Tovrin;

/// <summary>A frame and title that the player can wear.</summary>
public partial class TablePortraitData
{
    private const string Bullet = "<sprite=0>";

    /// <summary>Name, how long it lasts, and its bonuses; empty for a portrait that the player does not own.</summary>
    public string GetPortraitDesc()
    {
        if (UserDataManager.User.portrait.FindPortraitData(category) is not { } owned) return "";
        var lines = upGradeStat.Select(TableAccess.GetTableUpgradeStatData).OfType<TableUpgradeStatData>()
            .Select(static stat => Bullet + UtilDunmere.LocalizeFormat(stat.descStrKey, $"<color=#17FF00>{Amount(stat)}</color>"));
        return string.Concat(lines.Prepend(Bullet + UtilDunmere.Localize(name) + " " + Validity(owned.GetLeftTime())).Select(static line => line + "\n"));
    }

    private string Validity(long left)
    {
        if (expTime <= 0) return $"<color=#75B8FC>({UtilDunmere.Localize("LocalizeUIPortait000005")})</color>";
        return $"<color=#75B8FC>({OfferTime.Left(left > 86400 ? UtilDunmere.GetTimeDHMSTextLocalize(left) : UtilDunmere.GetDHSOrHMStextSplitTwoDays(left))})</color>";
    }

    private static string Amount(TableUpgradeStatData stat) => stat.IsShare
        ? $"{UtilDunmere.ToIntRound(stat.addValue * 100)}%"
        : FormattableString.Invariant($"{stat.addValue}");
}
