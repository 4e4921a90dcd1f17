/*
 * Shows one level of a hero's skill table and whether it is reached. Initialize must come first,
 * as it finds the row that SetColor, OnRefresh and SetDesc read. SetColor also refreshes the lock,
 * and OnRefresh alone is enough when only the hero's level has changed.
 */
namespace Tovrin;

/// <summary>One line on a hero's page: a level, and what it brings.</summary>
public sealed class UISkillSlotCell : UIBaseCell
{
    private Label LevelText = null!;
    private Label DescText = null!;
    private SceneObject LockObj = null!;
    private SceneObject CheckImg = null!;
    private Particles particle = null!;
    private TableUnitSkillData _row = null!;

    public override void Initialize(string key)
    {
        base.Initialize(key);
        _row = TableAccess.GetTableUnitSkillData(key) ?? throw new InvalidDataException($"Table UnitSkill has no row {key}");
    }

    public void SetColor(bool contract, bool abyss, int level)
    {
        var kind = LevelKind.Of(contract, abyss);
        (LevelText.Text, LevelText.Color) = (kind.Text(_row.level), kind.Color);
        OnRefresh(level);
    }

    public void OnRefresh(int level)
    {
        // Reaching the row's level exactly opens it.
        var isLocked = level < _row.level;
        LockObj.SetActive(isLocked);
        CheckImg.SetActive(!isLocked);
        DescText.Tint = Color.White.Faded(isLocked ? 0.6f : 1);
        if (!isLocked) particle.Play();
    }

    /// <summary>
    /// A stat bonus comes before a skill change. The previous row tells a new skill from a grown
    /// one; a row with neither gives an empty text.
    /// </summary>
    public void SetDesc(TableUnitSkillData? prevSkillData, bool contract, bool abyss) => DescText.Text = _row.TableUpgradeStatData is { } stat
        ? UtilDunmere.LocalizeFormat("LocalizeUIUISkillSlotCell000002", UtilDunmere.Localize(stat.UpgradeTarget), stat.Description())
            + $" ({UtilDunmere.Localize("LocalizeUICommon000053")})"
        : SkillTexts.Change(prevSkillData, _row, withDefault: true, contract, abyss) ?? "";
}
