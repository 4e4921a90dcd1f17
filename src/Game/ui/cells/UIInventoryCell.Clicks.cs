namespace Tovrin;

public partial class UIInventoryCell
{
    /// <summary>How long the cover waits for a hero's popup that doesn't come.</summary>
    private const double LongestWait = 3;

    /// <summary>What its screen has set, else an explanation.</summary>
    public override void OnClickItem()
    {
        if (onClick != null && (TableItemData != null || resourceType != RESOURCE_TYPE.NONE)) onClick();
        else OnClickPopover();
    }

    /// <summary>A costume is shown on its hero, a piece of equipment in its popup, and all else is explained.</summary>
    public void OnClickPopover()
    {
        if (TableItemData is { itemType: ITEM_TYPE.SKIN, name.Length: > 0 } costume) InfoPopup(costume.itemDetailKey).Forget();
        else OnClickPopoverOnly();
    }

    /// <summary>Also a costume is only explained.</summary>
    public void OnClickPopoverOnly()
    {
        var hasNothingToSay = TableItemData == null ? resourceType == RESOURCE_TYPE.NONE : TableItemData.name.Length == 0;
        if (hasNothingToSay || OpenEquipment()) return;
        var popover = PopoverManager.Instance.OpenPopover<UIInventoryInfoPopover>(TableItemData);
        if (resourceType != RESOURCE_TYPE.NONE) popover.SetResource(resourceType);
        popover.PointAt(Object);
    }

    /// <summary>Opens the hero's popup at this costume.</summary>
    public static Task InfoPopup(string detailKey) =>
        TableAccess.GetTableUnitSkinData(detailKey) is { } skin && TableAccess.GetCategoryUnit(skin.category) is { } unit
            ? ShowCostume(unit, detailKey)
            : Task.CompletedTask;

    internal static async Task ShowCostume(TableUnitData unit, string detailKey)
    {
        UIStateManager.Send(EventMessageKeys.OpenHeroInfoPopup, UIHeroInformationPopupParam.Create(unit.Key, ManagementParent.Management, UIHeroInfoState.HERO));
        using var cover = UIManager.Instance.CreateBlockScope();
        var until = Clock.RealTime + LongestWait;
        await Delay.Until(() => IsOpen() || Clock.RealTime >= until);
        if (!IsOpen()) return;
        await Delay.Frames(2);
        UIStateManager.Send(EventMessageKeys.OnClickSkinTab, detailKey);

        static bool IsOpen() => UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIHeroInformationPopupState)) != null;
    }
}
