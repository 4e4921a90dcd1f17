namespace Tovrin;

/// <summary>One option of the equipment from the Underfloor.</summary>
public partial class TableAbsStData
{
    public FIELD_TYPE UpgradeField { get; private set; }

    public override void Initialize() => UpgradeField = (FIELD_TYPE)upgradeField;
}
