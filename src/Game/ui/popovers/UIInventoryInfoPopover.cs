namespace Tovrin;

/// <summary>Explains an item or a resource: its name, what it is good for, and what else there is to say.</summary>
public class UIInventoryInfoPopover : UIBasePopover
{
    private const int SymbolCategory = 199;
    private const string EventAxe = "Item009101", EventPick = "Item009102";

    private Label DescText = null!;
    private Picture GradeImg = null!;
    private Picture IconImg = null!;

    /// <summary>Without an item's row the caller fills it.</summary>
    public override void OnEnter(ITableData? tableData)
    {
        if (tableData is TableItemData item) Show(item, SymbolText(item) ?? ItemText(UtilDunmere.Localize(item.name), item));
        else PopoverManager.Instance.Close(this);
    }

    public void SetResource(RESOURCE_TYPE resourceType)
    {
        var item = TableAccess.GetResourceItemData(resourceType.ToString());
        Show(item, ItemText(TableAccess.GetResourceItemName(resourceType), item));
    }

    public void SetText(string str) => Show(null, str);

    private void Show(TableItemData? item, string text)
    {
        DescText.Text = text;
        GradeImg.Object.SetActive(item != null);
        if (item != null) (GradeImg.Sprite, IconImg.Sprite) = (ResourceManager.GetBGSprite(item.itemGrade), ResourceManager.GetSprite(item.image));
    }

    private static string ItemText(string name, TableItemData? item)
    {
        var text = Large(name);
        if (item is { uDesc.Length: > 0 }) text += "\n" + UtilDunmere.AddColor(UtilDunmere.Localize(item.uDesc), ColorSet.ItemNormalTextColor2);
        if (item is { gDesc.Length: > 0 }) text += "\n" + GetGDescText(item);
        return text;
    }

    /// <summary>An axe or a pick tells what it gathers for the event that lends it.</summary>
    private static string GetGDescText(TableItemData item) => item.Key is EventAxe or EventPick && Logic_Event.FindEventDataWithToolItemKey(item.Key) is { } lender
        ? Logic_Event.GetCurToolGDescText(item.gDesc, lender)
        : UtilDunmere.Localize(item.gDesc);

    /// <summary>The skill that a symbol strengthens, and by how much; null for all else.</summary>
    private static string? SymbolText(TableItemData item)
    {
        if (item.category != SymbolCategory) return null;
        if (TableAccess.GetTableUpgradeStatData(TableAccess.GetTableEquipData(item.itemDetailKey)?.mOption) is not { } stat) return null;
        var skill = GearTexts.SkillOf(stat.targetSkill);
        var value = UtilDunmere.ToIntRound(stat.IsShare ? stat.addValue * 100 : stat.addValue);
        return string.Join('\n',
            Large(UtilDunmere.Localize(item.name)),
            Large(UtilDunmere.AddColor($"[{(skill == null ? "" : UtilDunmere.Localize(skill.name))}]", ColorSet.LegendTextColor)),
            UtilDunmere.AddColor(UtilDunmere.LocalizeFormat(stat.descStrKey, value), ColorSet.ItemNormalTextColor2));
    }

    private static string Large(string text) => $"<size=150%>{text}</size>";
}
