namespace Tovrin;

/// <summary>What one more rune level costs.</summary>
public partial class TableRuneGrowthData
{
    /// <summary>Each step asks for a rarer material; the last is that of the hero's attribute.</summary>
    public RESOURCE_TYPE GetUpgradeResourceType(string hKey) => Logic_Rune.GetRuneInterval(level) switch
    {
        < 1 => RESOURCE_TYPE.RUNE_RARE,
        1 => RESOURCE_TYPE.RUNE_UNIQUE,
        _ => Logic_Rune.GetAttributeResourceType(TableAccess.GetTableUnitData(hKey)?.attribute ?? UNIT_ATTRIBUTE.NONE),
    };
}
