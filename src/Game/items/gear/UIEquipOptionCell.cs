namespace Tovrin;

/// <summary>One of the options that were rolled when the piece was found, in the colour of its own grade.</summary>
public sealed class UIEquipOptionCell : UIEuip
{
    private SceneObject objGradeHolder = null!;
    private SceneObject ResetObj = null!;

    /// <summary>A star for each grade above the plainest.</summary>
    private List<SceneObject> imgGrades = [];

    public override void Initialize(TableUpgradeStatData? stat, GRADE_TYPE grade, EquipmentItemData? item, bool isAbsStat)
    {
        gradeType = grade;
        if (stat is null) return;
        Write(stat.icon, GearTexts.Title(stat), "+" + GearTexts.Value(stat));
    }

    public override void ChangeReset(bool reset) => ResetObj.SetActive(reset);

    protected override void OnTransition(AnimState state)
    {
        TitleText.Color = ValueText.Color = UtilDunmere.GetItemTextColor(gradeType);
        objGradeHolder.SetActive(gradeType != GRADE_TYPE.NORMAL && state != AnimState.UIEquipLock);
        foreach (var (i, star) in imgGrades.Index()) star.SetActive(i < (int)gradeType);
    }
}
