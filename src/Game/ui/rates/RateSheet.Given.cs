/*
 * Builds the sheets of chances for a Keyhole's drops and for the engraving of one piece. Both turn
 * table entries into rows of key, rate and count; the Keyhole's rates are only scaled by 100,
 * while engraving options bring weights that pass through ByWeight.
 */
namespace Tovrin;

// The sheets of draws that concern one run or one piece.
public sealed partial record RateSheet
{
    /// <summary>What a beast of each sort leaves in a Keyhole.</summary>
    public static RateSheet OfKeyhole(TableDungeonData row)
    {
        var heroes = UserDataManager.UserHero;
        heroes.SetSeasonBonus();
        // Index() numbers the tables before DistinctBy drops repeats, so each keeps the position
        // that its heading is chosen by: if the second repeats the first, the third still has
        // index 2. The heading is a row with rate and count 0, ahead of its drops.
        var rows = row.TableDropItemDatas.OfType<TableDropItemData>().Index().DistinctBy(static table => table.Item)
            .SelectMany(table => table.Item.Outcomes().OrderByDescending(static drop => drop.Rate)
                .Select(drop => new Row(drop.Key, drop.Rate * 100, drop.IsGlass ? UtilDunmere.ToIntRound(drop.Count * heroes.dimensionBonus) : drop.Count))
                .Prepend(new Row(HeadingOf((ELITE_TYPE)table.Index), 0, 0)));
        return new RateSheet(ChancesOf(Text("LocalizeUIDimension000000")), Text("LocalizeRates_Always"), [.. rows]);
    }

    /// <summary>The options that this piece may get.</summary>
    public static RateSheet OfEngraving(ENGRAVE_TYPE type, EquipmentItemData? piece)
    {
        // For added skills, a key that occurs more than once becomes one row with its weights
        // summed: twice 30 gives 60. Without a piece the sheet has no rows.
        var (title, rows) = (type, piece) switch
        {
            (ENGRAVE_TYPE.ENGRAVE, not null) => ("LocalizeUIEquipment000021", Logic_SymbolOptions.Candidates(piece).Select(static option => new Row(option.Key, option.engraveWeight, 0))),
            (ENGRAVE_TYPE.ADD_SKILL, not null) => ("LocalizeUIEquipment000027", piece.TableEquipData.FurtherAbyssStats(piece.AddMains)
                .GroupBy(static key => key, static key => TableAccess.GetTableAbsStData(key)?.weight ?? 0).Select(static option => new Row(option.Key, option.Sum(), 0))),
            _ => ("LocalizeUIEquipment000026", []),
        };
        return new RateSheet(ChancesOf(Text(title)), "", ByWeight([.. rows.OrderByDescending(static row => row.Rate)]));
    }

    private static string HeadingOf(ELITE_TYPE sort) => sort switch { ELITE_TYPE.NORMAL => "LocalizeRates_Beast", ELITE_TYPE.BOSS => "LocalizeRates_Boss", _ => "LocalizeRates_Elite" };
}
