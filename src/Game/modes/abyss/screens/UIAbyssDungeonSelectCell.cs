/*
 * Draws one stage on offer and keeps its row in data. SetInfo derives the picture, the icon and
 * the colour from the kind of boss and the buff, and UpdateUI only marks whether the cell is
 * chosen, so it can be called again without a new SetInfo.
 */
namespace Tovrin;

/// <summary>One of the two stages on offer.</summary>
public sealed class UIAbyssDungeonSelectCell : Component
{
    private static readonly Color POSITIVE = Color.Rgb(0x0C818D), NEGATIVE = Color.Rgb(0x873FC3);

    private Label text_dungeonName = null!;
    private Picture Img_TargetImage = null!;
    private Picture img_buffIcon = null!;
    private Picture img_mainImage = null!;
    private SceneObject ChosenObj = null!;

    public TableAbyssDungeonInfoData? data { get; private set; }

    public void SetInfo(TableAbyssDungeonInfoData stage, AbyssDungeonBuffs? buff)
    {
        var stat = TableAccess.GetTableUpgradeStatData(buff?.upgradeStatKey);
        // The arms are tried in order, so the boss outranks the buff: a Boss stage with
        // DIFFICULTY_UP still shows UI_Abyss_Map_02. Without a stat an ordinary stage falls to the
        // last arm and counts as positive.
        var (picture, icon, isHard) = (stage.AbyssBossType, stat?.addUpgrade) switch
        {
            (AbyssBossType.TrueBoss, _) => ("UI_Abyss_Map_01", "UI_Abyss_43", true),
            (AbyssBossType.Boss, _) => ("UI_Abyss_Map_02", "UI_Abyss_41", true),
            (_, UPGRADE_STAT.DIFFICULTY_UP) => ("UI_Abyss_Map_05", stat?.icon, true),
            (_, >= UPGRADE_STAT.GUARANTEED_0 and <= UPGRADE_STAT.INCREASED_EQUIP_LEGEND) => ("UI_Abyss_Map_03", stat?.icon, false),
            _ => ("UI_Abyss_Map_04", stat?.icon, false),
        };
        (data, text_dungeonName.Key, text_dungeonName.Color) = (stage, stage.dungonName, isHard ? NEGATIVE : POSITIVE);
        (img_mainImage.Sprite, img_buffIcon.Sprite) = (ResourceManager.GetSprite(picture), ResourceManager.GetSprite(icon));
        Img_TargetImage.Sprite = ResourceManager.GetSprite(isHard ? "UI_Abyss_negative" : "UI_Abyss_positive");
    }

    public void UpdateUI(bool isSelect)
    {
        ChosenObj.SetActive(isSelect);
        // The way that isn't chosen is dimmed.
        img_mainImage.Tint = isSelect ? Color.White : Color.Rgb(0xB0A4B0);
    }
}
