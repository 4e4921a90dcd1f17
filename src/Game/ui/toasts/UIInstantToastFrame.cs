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
    private const string GainColor = "59FF59";
    private const string LossColor = "FF5A5A";
    private const int LineHeight = 66, LinesInField = 4, FootInField = 244, FootBelowWindow = 8;

    /// <summary>Pixels between two places that are tried, and steps between two looks at what has come beneath.</summary>
    private const int Stride = 10, StepsBetweenLooks = 6;

    private SceneObject Root = null!;
    private bool? _isCovered;

    /// <summary>A popup that presents a button of the HUD brings it home while lines may stand: it counts as the field.</summary>
    private static bool IsCovered => OpenPopups.Window is not (null or UIBtnAnimPopupState);

    private bool HasLines => Root.Children.Any(static line => line.IsSwitchedOn);

    /// <summary>While a window is open there is room for one line, below it. No line stands on a button that could be pressed, or on what is left of a stock.</summary>
    protected override void OnStep()
    {
        if (IsCovered != _isCovered) Place();
        else if (Clock.Frame % StepsBetweenLooks == 0 && HasLines) KeepClear();
    }

    private void Place()
    {
        _isCovered = IsCovered;
        var (foot, lines) = IsCovered ? (FootBelowWindow, 1) : (FootInField, LinesInField);
        (Object.Layout!.Left, Object.Layout.Bottom, Object.Layout.Height) = (0, foot, LineHeight * lines);
        Layouts.Refresh();
    }

    private void KeepClear()
    {
        var layout = Object.Layout!;
        if (!Controls(layout.CanvasBox).Any()) return;
        var place = FreePlace(IsCovered ? FootBelowWindow : FootInField, layout.Size);
        (layout.Left, layout.Bottom) = (place.X, place.Y);
        Layouts.Refresh();
    }

    /// <summary>Beside the window if there is room, else over something in it that isn't pressed; the usual one where buttons stand everywhere.</summary>
    private static Vector2 FreePlace(int foot, Vector2 size)
    {
        var controls = Controls(new Box(0, 0, GameView.Width, GameView.Height)).ToList();
        var window = OpenPopups.Window?.OwnerView?.InnerRect?.Layout?.CanvasBox ?? default;
        return Lowest([.. controls, window]) ?? Lowest(controls) ?? new Vector2(0, foot);

        // And there the leftmost.
        Vector2? Lowest(List<Box> taken)
        {
            for (var bottom = foot; bottom + size.Y <= GameView.Height; bottom += Stride)
                for (var left = 0; left + size.X <= GameView.Width; left += Stride)
                    if (!taken.Exists(new Box(left, GameView.Height - bottom - size.Y, size.X, size.Y).Meets)) return new Vector2(left, bottom);
            return null;
        }
    }

    /// <summary>What a window says is left of a stock.</summary>
    private static IEnumerable<Box> Stocks =>
        OpenPopups.Window?.OwnerView.OrNull()?.Object.GetAllBelow<UIResourceBar>(alsoInactive: false).Select(static bar => bar.Object.Layout!.CanvasBox) ?? [];

    private static IEnumerable<Box> Controls(Box within) => Buttons(within).Concat(Stocks.Where(within.Meets));

    /// <summary>As far as a click would reach them. Those over buildings wander with the land, and one over half the screen is no place.</summary>
    private static IEnumerable<Box> Buttons(Box within) =>
        from canvas in Canvases.All
        where canvas.Layer != CanvasLayer.WorldLabels
        from button in canvas.Object.GetAllBelow<Button>(alsoInactive: false)
        let box = button.Object.Layout!.CanvasBox
        where box.Meets(within) && box.Height < GameView.Height / 2 && button.Object.GetAbove<WorldMark>() is null && Touches.Find(box.Middle)?.GetAbove<Button>() == button
        select box;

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

    private void Show(string prefab, INSTANT_TOAST type, string titleKey, string icon, string text)
    {
        if (!HasLines)
        {
            Place();
            KeepClear();
        }
        PoolManager.UIPool.Spawn<UIInstantToast>(prefab, Root)?.OnEnter(type, ResourceManager.GetSprite(icon), UtilDunmere.Localize(titleKey), text);
    }

    private static string Gain(string text) => $"<color=#{GainColor}>{text}</color>";

    private static object AddedValue(TableUpgradeStatData stat) =>
        stat.IsShare ? $"{UtilDunmere.ToIntRound(stat.addValue * 100)}%" : stat.addValue;

    private static string PowerText()
    {
        var (before, now) = (UnitManager.Instance.PrevPower, UtilDunmere.ToIntRound(UnitManager.Instance.GetPower()));
        return $"{before} <sprite=0> <color=#{(now < before ? LossColor : GainColor)}>{now}</color>";
    }
}
