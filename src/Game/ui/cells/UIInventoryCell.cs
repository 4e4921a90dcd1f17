namespace Tovrin;

/// <summary>
/// The one cell for whatever the player owns, gets or pays: an item, a resource, a piece of equipment, a hero's card or a bare
/// picture, on the plate of its grade. One initialiser first, then marks, count and <see cref="UIBaseCell.onClick"/>.
/// </summary>
public partial class UIInventoryCell : UIBaseCell
{
    private const int SymbolCategory = 199;

    /// <summary>Shares of the cell that stay free on each side of the icon.</summary>
    private const float EquipmentInset = 0.12f;

    private const float ItemInset = 0.17f;
    private const float PortraitInset = 0.07f;

    private Picture TitleImg = null!;
    private Picture BgImg = null!;
    private Label CountText = null!;
    private SceneObject ItemObj = null!;

    public TableItemData? TableItemData { get; private set; }

    public RESOURCE_TYPE resourceType { get; private set; }

    /// <summary>The grade of the plate; none for an empty cell.</summary>
    public GRADE_TYPE Grade { get; private set; } = GRADE_TYPE.NONE;

    /// <summary>With what the player has of it.</summary>
    public override void Initialize(string key)
    {
        if (!ShowItem(key) || resourceType != RESOURCE_TYPE.NONE) return;
        if (OwnedCount() is not { } owned) SetCount(-1);
        else if (CountForOneUse() is { } needed) SetMinMaxCount($"{owned}/{needed}");
        else SetCount(owned);
    }

    /// <summary>With this count, written in full.</summary>
    public override void Initialize(string key, int itemCount)
    {
        if (ShowItem(key)) SetMinMaxCount($"{itemCount}");
    }

    /// <summary>With what the wallet holds. Key, click and row stay as they were.</summary>
    public void Initialize(RESOURCE_TYPE type)
    {
        InitObj();
        resourceType = type;
        var row = TableAccess.GetResourceItemData(type.ToString());
        Show(ResourceManager.GetSprite(row?.image), row?.itemGrade ?? GRADE_TYPE.NORMAL, ItemInset);
        objSeason.SetActive(type == RESOURCE_TYPE.SEASON_EVENT_ASSET);
        SetCount(UserDataManager.User.GetResource(type));
    }

    /// <summary>A reward of any kind, with its amount.</summary>
    public void Initialize(RewardData reward)
    {
        Reset();
        var id = reward.RewardID;
        var detail = TableAccess.GetTableItemData(id)?.itemDetailKey;
        switch (reward.RewardType)
        {
            case REWARD_TYPE.RESOURCE:
                Initialize(ResourceNamed(id) is not RESOURCE_TYPE.NONE and var type ? type : ResourceNamed(detail));
                break;
            case REWARD_TYPE.HERO:
                InitializeHero(TableAccess.GetTableUnitData(id) == null && TableAccess.GetTableUnitData(detail) != null ? detail! : id);
                break;
            default:
                Initialize(id);
                break;
        }
        SetCount(reward.RewardAmount);
    }

    /// <summary>The card of the hero with this unit key, without a count.</summary>
    public void InitializeHero(string key)
    {
        InitObj();
        resourceType = RESOURCE_TYPE.NONE;
        TableItemData = null;
        SetCount(-1);
        if (TableAccess.GetTableUnitData(key) is not { } unit)
        {
            ShowEmpty();
            return;
        }
        TableItemData = TableAccess.GetResourceItemData(key);
        objSeason.SetActive(IsSeasonItem(key));
        Show(ResourceManager.GetSprite(unit.icon), unit.gradeType, PortraitInset);
    }

    /// <summary>A bare picture by its name; the count is the caller's.</summary>
    public void SetIcon(string key)
    {
        InitObj();
        (TableItemData, resourceType) = (null, RESOURCE_TYPE.NONE);
        Show(ResourceManager.GetSprite(key), GRADE_TYPE.NORMAL, ItemInset);
    }

    /// <summary>Shortened from 1,000 on; below 0 there is none.</summary>
    public void SetCount(int count) => SetMinMaxCount(count < 0 ? null : UtilDunmere.IntToHighstring(count));

    /// <summary>A ready-made text in place of the count.</summary>
    public void SetMinMaxCount(string? count)
    {
        CountText.Object.SetActive(!string.IsNullOrEmpty(count));
        CountText.Text = count ?? "";
    }

    public void Reset()
    {
        (TableItemData, onClick) = (null, null);
        InitObj();
    }

    /// <summary>Goes back to the pool, if it came from there.</summary>
    public void OnExit()
    {
        Reset();
        if (PoolManager.UIPool.Owns(this)) PoolManager.UIPool.Despawn(this);
    }

    /// <returns>False when the key names no item: then the cell is empty.</returns>
    private bool ShowItem(string key)
    {
        base.Initialize(key);
        InitObj();
        resourceType = RESOURCE_TYPE.NONE;
        TableItemData = TableAccess.GetTableItemData(key);
        if (TableItemData is not { } row)
        {
            if (!string.IsNullOrEmpty(key)) Log.Warning($"An item cell can't show \"{key}\": Item has no such row");
            ShowEmpty();
            return false;
        }
        if (row.itemType == ITEM_TYPE.RESOURCE) Initialize(ResourceNamed(row.itemDetailKey));
        else Show(ResourceManager.GetSprite(row.image), row.itemGrade, InsetOf(row));
        objSeason.SetActive(IsSeasonItem(key));
        return true;
    }

    private void Show(Sprite? icon, GRADE_TYPE grade, float inset)
    {
        ItemObj.SetActive(true);
        (Grade, TitleImg.Sprite, BgImg.Sprite) = (grade, icon, ResourceManager.GetItemBGSprite(grade));
        TitleImg.Layout.Width = TitleImg.Layout.Height = new Length(0, 1 - (2 * inset));
    }

    private void ShowEmpty() => (Grade, BgImg.Sprite) = (GRADE_TYPE.NONE, ResourceManager.GetItemBGSprite(GRADE_TYPE.NONE));

    private static float InsetOf(TableItemData row) => row switch
    {
        { itemType: ITEM_TYPE.ITEM, category: not SymbolCategory } => EquipmentInset,
        { itemType: ITEM_TYPE.HERO } => PortraitInset,
        _ => ItemInset,
    };

    private static RESOURCE_TYPE ResourceNamed(string? name) => Enum.TryParse<RESOURCE_TYPE>(name, ignoreCase: true, out var type) ? type : RESOURCE_TYPE.NONE;

    private bool IsSeasonItem(string key) =>
        TableItemData != null && (TableItemData.itemDetailKey == nameof(RESOURCE_TYPE.SEASON_EVENT_ASSET) || key is "Item009101" or "Item009102");

    /// <summary>Null without a stack in the bag.</summary>
    private int? OwnedCount() => UserDataManager.UserInventory.GetItem(Key)?.count;

    /// <summary>Null for all but the items of which several are used up together.</summary>
    private int? CountForOneUse() =>
        TableItemData is { itemType: ITEM_TYPE.ITEM_EX } row ? TableAccess.GetTableEX_ItemData(row.itemDetailKey)?.rCnt : null;
}
