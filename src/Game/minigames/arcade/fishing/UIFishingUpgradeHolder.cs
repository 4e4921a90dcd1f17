/*
 * Shows one upgrade of the fishing tackle from the event's record, reading level, value, price and
 * availability anew on each OnRefresh. Stat picks the figures and NameKey the title, so both
 * should be set before the first refresh.
 */
namespace Tovrin;

/// <summary>One piece of tackle in the lobby: its level, what it does now and next, and the price.</summary>
public sealed class UIFishingUpgradeHolder : Component
{
    private Label txtTitle = null!;
    private Label txtValue = null!;
    private Label txtCost = null!;
    private SceneObject objNote = null!;

    public FISHING_STAT Stat { get; set; }

    public string NameKey { get; set; } = "";

    public void OnRefresh(EventData record)
    {
        var (level, isMax) = (Logic_Fishing.LevelOf(record, Stat), Logic_Fishing.IsMax(record, Stat));
        // Levels count from 0 in the record but from 1 on screen, so level 0 reads as 1.
        txtTitle.Text = UtilDunmere.LocalizeFormat("LocalizeArcade_Tackle", level + 1, UtilDunmere.Localize(NameKey));
        // The next value is looked up only below the maximum, as the list has no entry to offer at
        // level + 1 after that.
        txtValue.Text = GetValueText(Logic_Fishing.ValueOf(record, Stat))
            + (isMax ? "" : UtilDunmere.AddColor($" › {GetValueText(Logic_Fishing.GetStat(Stat)[level + 1])}", ColorSet.UPGRADE_TEXT));
        txtCost.ShowPrice(isMax ? UtilDunmere.Localize("LocalizeTrack_Max") : $"{Logic_Fishing.GetUpgradeCost(level)}", isMax || Logic_Fishing.IsEnoughAsset(Stat, record));
        objNote.SetActive(Logic_Fishing.IsUpgradeable(Stat, record, toast: false));
    }

    private string GetValueText(int value) => Stat == FISHING_STAT.BAIT ? $"×{value}" : UtilDunmere.LocalizeFormat("LocalizeArcade_Metres", value);
}
