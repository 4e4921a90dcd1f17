namespace Tovrin;

public enum INSTANT_TOAST
{
    ITEM,
    EXP,
    POWER,
    RESOURCE,
    UPGRADE,
    HERO,
}

/// <summary>The column at the edge of the screen in which the lines about gains come and go.</summary>
public class UIInstantToastFrame : Component
{
    private const string TextLine = "UIInstantToastText";
    private const string NumberLine = "UIInstantToastNumber";
    private const string GainColor = "7BE86A";
    private const string LossColor = "FF5A5A";
    private const int LineHeight = 66, LinesInField = 4, FootInField = 244, FootBelowWindow = 8;

    private SceneObject Root = null!;
    private bool? _isCovered;

    /// <summary>While a popup is open there is room for one line, below its window.</summary>
    protected override void OnStep()
    {
        var isCovered = UIStateManager.Instance.GetCurState() is { CurPopup: not null };
        if (isCovered == _isCovered) return;
        _isCovered = isCovered;
        (Object.Layout!.Bottom, Object.Layout.Height) = isCovered ? (FootBelowWindow, LineHeight) : (FootInField, LineHeight * LinesInField);
    }

    /// <param name="key">Of an item, an upgrade or a unit, or the name of a resource.</param>
    public void Pop(INSTANT_TOAST type, string key, int value)
    {
        switch (type)
        {
            case INSTANT_TOAST.ITEM when TableAccess.GetTableItemData(key) is { } item:
                Show(TextLine, type, "LocalizeUIBag000002", item.image, Gain(UtilDunmere.Localize(item.name) + (value > 1 ? $" +{value}" : "")));
                break;
            case INSTANT_TOAST.EXP:
            case INSTANT_TOAST.RESOURCE when key == nameof(RESOURCE_TYPE.EXP):
                Show(NumberLine, INSTANT_TOAST.EXP, "LocalizeUICommon000009", "ui_099", Gain($"+{value}"));
                break;
            case INSTANT_TOAST.POWER when UnitManager.IsValid() && !UserDataManager.User.IsPrologue():
                Show(NumberLine, type, "LocalizeUIUpgradeTitle000004", "ui_033", PowerText());
                break;
            case INSTANT_TOAST.RESOURCE when TableAccess.GetResourceItemData(key) is { } resource:
                Show(NumberLine, type, resource.name, resource.image, Gain($"+{value}"));
                break;
            case INSTANT_TOAST.UPGRADE when TableAccess.GetTableUpgradeStatData(TableAccess.GetTableGlobalUpgradeData(key)?.upgradeKey) is { } stat:
                Show(TextLine, type, stat.titleStrKey, stat.icon, Gain(UtilDunmere.LocalizeFormat(stat.descStrKey, AddedValue(stat))));
                break;
            case INSTANT_TOAST.HERO when TableAccess.GetTableUnitData(key) is { } unit:
                Show(TextLine, type, unit.name, unit.icon, Gain($"+{value}"));
                break;
        }
    }

    private void Show(string prefab, INSTANT_TOAST type, string titleKey, string icon, string text) =>
        PoolManager.UIPool.Spawn<UIInstantToast>(prefab, Root)?.OnEnter(type, ResourceManager.GetSprite(icon), UtilDunmere.Localize(titleKey), text);

    private static string Gain(string text) => $"<color=#{GainColor}>{text}</color>";

    private static object AddedValue(TableUpgradeStatData stat) =>
        stat.IsShare ? $"{UtilDunmere.ToIntRound(stat.addValue * 100)}%" : stat.addValue;

    private static string PowerText()
    {
        var (before, now) = (UnitManager.Instance.PrevPower, UtilDunmere.ToIntRound(UnitManager.Instance.GetPower()));
        return $"{before} <sprite=0> <color=#{(now < before ? LossColor : GainColor)}>{now}</color>";
    }
}
