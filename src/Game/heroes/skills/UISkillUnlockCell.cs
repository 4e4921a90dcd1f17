namespace Tovrin;

/// <summary>One line of the advancement popup: what a level brings.</summary>
public sealed class UISkillUnlockCell : UIBaseCell
{
    private Label LevelText = null!;
    private Label TitleText = null!;
    private Picture CheckImg = null!;
    private TableUnitSkillData _row = null!;

    /// <summary>Shown by the owner, before it initialises the cell, while the level is not reached.</summary>
    public SceneObject BlockObj { get; set; } = null!;

    /// <summary>Set by the owner, before it initialises the cell.</summary>
    public LevelKind Kind { get; set; } = LevelKind.Own;

    public override void Initialize(string key)
    {
        base.Initialize(key);
        _row = TableAccess.GetTableUnitSkillData(key) ?? throw new InvalidDataException($"Table UnitSkill has no row {key}");
        LevelText.Text = Kind.Text(_row.level);
        LevelText.Color = BlockObj.IsSwitchedOn ? ColorSet.NormalColor : ColorSet.ActiveLine;
        CheckImg.Sprite = ResourceManager.GetSprite(BlockObj.IsSwitchedOn ? "ui_057" : "ui_032");
    }

    public void SetDesc(TableUnitSkillData? prevSkillData) => TitleText.Text =
        _row.TableUpgradeStatData?.Description()
        ?? (SkillTexts.Change(prevSkillData, _row, withDefault: false, contract: false, abyss: false) is { } change
            ? UtilDunmere.LocalizeFormat("LocalizeUIAdvancementUp000003", _row.level + 1, change)
            : "");
}
