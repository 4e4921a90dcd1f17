namespace Tovrin;

/// <summary>A chest that has been practising.</summary>
public partial class TableAbyssMimicData
{
    private TableDropItemData? Drops => TableAccess.GetTableDropItemData(dropItemKey);

    /// <summary>The place of a drawn entry in the mimic's drop table, -1 for none.</summary>
    public int GerRandIdx() => UtilDunmere.RandomIndex(Drops?.DropItemDatas.ConvertAll(static entry => entry.Rate) ?? []);

    public float GetLowerWeightRewardRate() => Drops?.itemRates.DefaultIfEmpty(float.MaxValue).Min() ?? float.MaxValue;
}
