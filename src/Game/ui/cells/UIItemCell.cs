/*
 * Shows one item by its key and reports a click on it. Both Init overloads go through Initialize,
 * which looks up the row, sets the pictures and resets the count's colour, and then write the
 * count themselves. The row kept from there decides whether a click does anything.
 */
namespace Tovrin;

/// <summary>A small item to choose: its icon, a count or "owned/needed", and a tick.</summary>
public class UIItemCell : UIBaseCell
{
    private UIButtonBase btnBase = null!;
    private Picture BgImg = null!;
    private Picture ItemImg = null!;
    private Label txtItemCount = null!;
    private SceneObject CheckObj = null!;
    private TableItemData? _tableItemData;

    /// <summary>
    /// An unknown key hides the icon and gives the plate of no grade. The count's text stays as it
    /// was, for the Init overloads to set.
    /// </summary>
    public override void Initialize(string key)
    {
        base.Initialize(key);
        _tableItemData = TableAccess.GetTableItemData(key);
        ItemImg.Object.SetActive(_tableItemData != null);
        ItemImg.Sprite = ResourceManager.GetSprite(_tableItemData?.image);
        BgImg.Sprite = ResourceManager.GetItemBGSprite(_tableItemData?.itemGrade ?? GRADE_TYPE.NONE);
        txtItemCount.Color = Color.White;
    }

    public void Init(string key, int rewardCount)
    {
        Initialize(key);
        txtItemCount.Text = rewardCount == 0 ? "" : $"{rewardCount}";
    }

    /// <summary>Owned of needed, red while there is too little.</summary>
    public void Init(string key, int rewardCount, int totalCount)
    {
        // Must come before the colour is chosen, since it turns the text white: 3/5 then becomes
        // red, 5/5 stays white.
        Initialize(key);
        txtItemCount.Text = $"{rewardCount}/{totalCount}";
        if (rewardCount < totalCount) txtItemCount.Color = ColorSet.Lacking;
    }

    /// <summary>
    /// Row and key are read at the click, so a cell given another item reports the new one. Even a
    /// null callback leaves onClick set, and so OnClickItem opens no popover.
    /// </summary>
    public void SetSlotClick(Action<string>? onclick) => onClick = () =>
    {
        if (_tableItemData != null) onclick?.Invoke(Key);
    };

    /// <summary>Where nothing is to be chosen, it tells what it is.</summary>
    public override void OnClickItem()
    {
        if (onClick is not null) base.OnClickItem();
        else if (_tableItemData is not null) PopoverManager.Instance.OpenPopover<UIInventoryInfoPopover>(_tableItemData).PointAt(Object);
    }

    public void SetCheck(bool value) => CheckObj.SetActive(value);

    public void SetButton(bool value) => btnBase.IsEnabled = value;

    protected override void OnSwitchedOff() => txtItemCount.Color = Color.White;
}
