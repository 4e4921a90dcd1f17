/*
 * Fills one line of the rune list from a rune and the hero's level in it, with level and value
 * shown for stat runes only.
 */
namespace Tovrin;

/// <summary>One line in the list of a hero's runes.</summary>
public sealed class UIRuneInfoSlot : Component
{
    private Picture IconImg = null!;
    private Label NameText = null!;
    private Label DescText = null!;
    private Label LevelText = null!;
    private Label ValueText = null!;
    private SceneObject StatObj = null!;

    public void OnRefresh(TableRuneData rune, string hKey)
    {
        var (isStat, level) = (rune.runeType == RUNE_TYPE.STAT, Logic_Rune.GetRuneLevel(hKey, rune.Key));
        IconImg.Sprite = rune.GetIcon();
        // Only a locked skill rune is grey; a stat rune keeps its colour even at level 0.
        IconImg.SetGrey(!isStat && !Logic_Rune.IsUnlockSkillRune(rune.Key, hKey));
        (NameText.Text, DescText.Text) = (rune.GetName(), isStat ? rune.GetUpgradeStateDesc() : rune.GetDesc());
        StatObj.SetActive(isStat);
        // Other runes keep old texts here, hidden along with StatObj.
        if (isStat) (LevelText.Text, ValueText.Text) = ($"Lv. {level}", rune.GetDisplayUIStat(level));
    }
}
