namespace Tovrin;

/// <summary>One of the options that were rolled when the piece was found, in the colour of its own grade.</summary>
public sealed class UIEquipOptionCell : UIEuip
{
    private SceneObject objGradeHolder = null!;
    private SceneObject ResetObj = null!;

    /// <summary>A star for each grade above the plainest.</summary>
    private List<SceneObject> imgGrades = [];

    /// <summary>Fills a line for each option of a piece, and hides the rest.</summary>
    public static void Show(IReadOnlyList<UIEquipOptionCell> rows, EquipmentItemData piece)
    {
        var options = piece.OptionDatas.Zip(piece.GradeTypes ?? []).ToList();
        foreach (var (i, row) in rows.Index())
        {
            var (option, grade) = options.ElementAtOrDefault(i);
            row.Object.SetActive(option is not null);
            if (option is null) continue;
            row.Initialize(option.UpgradeStatDatas.ElementAtOrDefault((int)grade), grade, null, false);
            row.OnPlayAnim(piece.IsHide ? AnimState.UIEquipLock : AnimState.UIEquipOpen);
        }
    }

    public override void Initialize(TableUpgradeStatData? stat, GRADE_TYPE grade, EquipmentItemData? item, bool isAbsStat)
    {
        gradeType = grade;
        if (stat is null) return;
        Write(stat.icon, GearTexts.Title(stat), "+" + GearTexts.Value(stat));
    }

    public override void ChangeReset(bool reset)
    {
        ResetObj.SetActive(reset);
        Get<Button>()?.SwitchedOn = reset;
    }

    protected override void OnTransition(AnimState state)
    {
        TitleText.Color = ValueText.Color = UtilDunmere.GetItemTextColor(gradeType);
        objGradeHolder.SetActive(gradeType != GRADE_TYPE.NORMAL && state != AnimState.UIEquipLock);
        foreach (var (i, star) in imgGrades.Index()) star.SetActive(i < (int)gradeType);
    }
}
