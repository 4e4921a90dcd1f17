namespace Tovrin;

public partial class UIInventoryCell
{
    /// <summary>What its screen has set, else an explanation.</summary>
    public override void OnClickItem()
    {
        if (TableItemData != null && onClick != null) onClick();
        else OnClickPopover();
    }

    public void OnClickPopover() => OnClickPopoverOnly();

    /// <summary>Also a costume is only explained.</summary>
    public void OnClickPopoverOnly()
    {
        if (TableItemData == null ? resourceType == RESOURCE_TYPE.NONE : TableItemData.name.Length == 0) return;
        var popover = PopoverManager.Instance.OpenPopover<UIInventoryInfoPopover>(TableItemData);
        if (resourceType != RESOURCE_TYPE.NONE) popover.SetResource(resourceType);
        popover.PointAt(Object);
    }
}
