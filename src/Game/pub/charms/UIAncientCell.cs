/*
 * Draws one keepsake as a pooled list cell. Spawn takes a cell from the pool and adds it to the
 * caller's list, and Init puts it into a plain state, after which the caller switches on the marks
 * that it needs. Release gives the whole list back. Levels and wearers are read from
 * UserDataManager.UserCharm at the moment of the call, so a cell shows a later change only when
 * its owner calls it again.
 */
namespace Tovrin;

/// <summary>One keepsake with its name, and all that lists have to say about it.</summary>
public sealed class UIAncientCell : UIBaseCell
{
    /// <summary>Its height for each pixel of its width, where five stand abreast.</summary>
    public const float Ratio = 1.5f;

    private GroupTint Colours = null!;
    private Picture imgIcon = null!;
    private Picture imgBg = null!;
    private Picture imgAttribute = null!;
    private Picture imgRes = null!;
    private Label txtName = null!;
    private SceneObject objEquip = null!;
    private SceneObject objEquipText = null!;
    private SceneObject objCheck = null!;
    private SceneObject objSelect = null!;
    private SceneObject objNew = null!;
    private SceneObject objLv = null!;
    private Label txtBeforeLv = null!;
    private Label txtAfterLv = null!;
    private SceneObject objMile = null!;
    private Label txtMile = null!;

    /// <summary>Takes one from the pool into a list.</summary>
    public static UIAncientCell Spawn(List<UIAncientCell> cells, SceneObject root, string key, Action<string>? onClick)
    {
        cells.Add(PoolManager.UIPool.Spawn<UIAncientCell>(root)!);
        cells[^1].Init(key, onClick);
        return cells[^1];
    }

    public static void Release(List<UIAncientCell> cells)
    {
        // Emptying the list after the despawns keeps a second Release from handing the same cells
        // back twice.
        cells.ForEach(static cell => cell.OnExit());
        cells.Clear();
    }

    public void Init(string key, Action<string>? clicked)
    {
        Initialize(key);
        // Reads Key at the click, not now. A null callback leaves a cell that does nothing when
        // clicked.
        onClick = () => clicked?.Invoke(Key);
    }

    public override void Initialize(string key)
    {
        base.Initialize(key);
        // A pooled cell may still carry the marks, the hidden name and the grey of its last use,
        // so these are undone before the new key is drawn.
        foreach (var mark in (SceneObject[])[objEquip, objSelect, objNew, objLv, objMile]) mark.SetActive(false);
        txtName.Object.SetActive(true);
        SetGreyScale(false);
        OnRefresh();
    }

    public void OnRefresh()
    {
        // A key without a row in the table leaves pictures and texts as they were.
        if (TableAccess.GetTableCharmData(Key) is not { } charm) return;
        Get<UIFocusKey>()!.DetailKey = Key;
        (imgIcon.Sprite, imgBg.Sprite, txtName.Text) = (charm.GetIcon(), ResourceManager.GetItemBGSprite(charm.gradeType), charm.GetName());
        (imgRes.Sprite, imgAttribute.Sprite) = (ResourceManager.GetResourceSprite(RESOURCE_TYPE.CHARM_MILEAGE), ResourceManager.GetAttributeIcon(charm.attribute));
        imgAttribute.Object.SetActive(charm.attribute != UNIT_ATTRIBUTE.NONE);
    }

    public void OnActiveNew(bool isNew) => objNew.SetActive(isNew);

    /// <summary>
    /// Level and name are switched against each other. The second number is the level owned now, so
    /// the batch must have been granted before this call.
    /// </summary>
    public void OnActiveLv(bool isActive, int beforeLv)
    {
        objLv.SetActive(isActive);
        txtName.Object.SetActive(!isActive);
        (txtBeforeLv.Text, txtAfterLv.Text) = ($"{beforeLv}", $"{UserDataManager.UserCharm.GetData(Key)?.Lv}");
    }

    public void SetGreyScale(bool isGrey) => Colours.SetGrey(isGrey);

    /// <summary>It was turned into mileage.</summary>
    public void OnActiveMile(int value)
    {
        objLv.SetActive(false);
        txtName.Object.SetActive(false);
        SetGreyScale(true);
        objMile.SetActive(true);
        txtMile.Text = $"{value}";
    }

    /// <summary>
    /// Any wearer lights the equip mark. The check shows if the wearer is curHero, and the text
    /// shows in the other case.
    /// </summary>
    public void OnCheckEquip(string curHero)
    {
        var charms = UserDataManager.UserCharm;
        objEquip.SetActive(charms.IsEquip(Key));
        objCheck.SetActive(charms.GetEquipHeroKey(Key) == curHero);
        objEquipText.SetActive(!objCheck.IsSwitchedOn);
    }

    public void OnSelect(string? itemKey) => objSelect.SetActive(itemKey == Key);

    public void OnExit()
    {
        // Drops the callback first, so that the pooled cell does not hold on to its former list.
        onClick = null;
        PoolManager.UIPool.Despawn(this);
    }
}
