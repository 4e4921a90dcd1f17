/*
 * Lists a hero's clothes, previews the chosen set, and wears or buys it. OnEnter starts from what
 * is worn and spawns the cells; Select changes the choice, rebuilds the preview and refreshes.
 * Cells, texts and button all follow from _currentSelectKey and WornKey, so OnRefresh can be
 * repeated after any change. The one button goes through OnClickUpgrade, which buys when there is
 * a price and otherwise tries to equip.
 */
namespace Tovrin;

/// <summary>The fourth tab of a hero's page: the wardrobe. An empty key stands for the everyday clothes.</summary>
public sealed class UIInformationSkin : UIInfomationBase
{
    private readonly List<UISkinCell> _cells = [];
    private SceneObject Root = null!;
    private Label NameText = null!;
    private Label InfoText = null!;
    private Picture Btn = null!;
    private Label textUpgrade = null!;
    private string _currentSelectKey = "";
    /// <summary>
    /// Set once a preview has been built, so that OnRefresh doesn't build it again and OnExit knows
    /// to clear it.
    /// </summary>
    private bool _usesPreview;

    private static UserSkin Wardrobe => UserDataManager.UserSkin;

    /// <summary>
    /// Without an owned hero this is empty, which selects the everyday clothes.
    /// </summary>
    private string WornKey => Hero?.Skin ?? "";

    private TableUnitSkinData? Selected => TableAccess.GetTableUnitSkinData(_currentSelectKey);

    /// <summary>Empty for what is owned, or isn't sold at the till.</summary>
    private string Price => Selected is { available: true } skin && !Wardrobe.HasSkin(skin.Key) ? IAPManager.PriceOf(skin.iapKey) : "";

    public override void OnEnter(UIHeroInformationPopupView view)
    {
        base.OnEnter(view);
        _currentSelectKey = WornKey;
        PoolManager.UIPool.DespawnEach(_cells);
        // A hero without skins gets no cells, not even one for the everyday clothes.
        if (Wardrobe.GetSkinDatas(Key) is not { Count: > 0 } skins) return;
        // The null is the everyday set and comes first, then owned skins, then the others, each by
        // index. Owned 5 and 2 with unowned 1 give everyday, 2, 5, 1.
        foreach (var skin in (TableUnitSkinData?[])[null, .. skins.OrderByDescending(static skin => Wardrobe.HasSkin(skin.Key)).ThenBy(static skin => skin.index)])
        {
            var cell = PoolManager.UIPool.Spawn<UISkinCell>(Root)!;
            cell.Initialize(UnitData, skin, WornKey, _currentSelectKey, Select);
            _cells.Add(cell);
        }
    }

    public override void OnRefresh()
    {
        infoView.OnRefreshResHandler(UIHeroInfoResHandler.RES_TYPE.SKIN);
        infoView.ShowLook(Selected);
        if (!_usesPreview) ShowPreview();
        NameText.Text = UtilDunmere.Localize(Selected?.name ?? UnitData.name);
        InfoText.Text = UtilDunmere.Localize(Selected?.desc is { Length: > 0 } desc ? desc : "LocalizeUISkinInfo000000");
        _cells.ForEach(cell => cell.SetCurSkin(WornKey, _currentSelectKey));
        UpdateBtn();
    }

    /// <summary>
    /// The preview comes first: it sets the flag, so OnRefresh doesn't build it a second time.
    /// </summary>
    public override void Select(string key)
    {
        _currentSelectKey = key;
        ShowPreview();
        OnRefresh();
    }

    /// <summary>
    /// The order matters: a price leads to the purchase before availability is asked, and only a
    /// successful equip saves, tells the other pages and celebrates.
    /// </summary>
    public override void OnClickUpgrade()
    {
        if (_currentSelectKey == WornKey) return;
        if (Price.Length > 0) OnClickPurchase();
        else if (!Wardrobe.IsAvailableSkin(_currentSelectKey)) Toast.Show("LocalizeUIToast000012");
        else if (Hero is not { } hero) Toast.Show("LocalizeUISkinUI000003");
        else if (Wardrobe.EquipSkin(hero, _currentSelectKey))
        {
            UserDataManager.Instance.OnSaveData(UserDataType.HERO | UserDataType.SKIN);
            UIStateManager.Send(EventMessageKeys.UpdateHero, Key);
            SoundManager.OnPlay("SOUND_ETC_0008");
            OnRefresh();
            infoView.Celebrate(Color.White);
        }
    }

    public override void OnExit()
    {
        PoolManager.UIPool.DespawnEach(_cells);
        if (_usesPreview) PreviewStage.Instance.SinglePreview.Clear();
    }

    private void OnClickPurchase()
    {
        // Selected can't be null here, since a price needs a skin row. The purchase may finish
        // after this tab is gone, hence OrNull.
        if (Hero is null) Toast.Show("LocalizeUISkinUI000003");
        else SkinSale.Purchase(Selected!, RSN_KEY.SKIN, () => this.OrNull()?.OnRefresh());
    }

    private void ShowPreview()
    {
        _usesPreview = true;
        PreviewStage.Instance.SinglePreview.CreateSingleHero(Key, Selected?.skin ?? "");
        PreviewStage.Instance.SinglePreview.PlaySkinRoomAnim();
    }

    /// <summary>
    /// Yellow is for sale, green can be worn, and grey is worn already or not to be had here.
    /// </summary>
    private void UpdateBtn()
    {
        var (isWorn, isOwned) = (_currentSelectKey == WornKey, Wardrobe.HasSkin(_currentSelectKey));
        Btn.Sprite = ResourceManager.GetSprite(Price.Length > 0 ? "button-yellow" : isOwned && !isWorn ? "button-green" : "button-grey");
        textUpgrade.Text = Price.Length > 0
            ? UtilDunmere.LocalizeFormat("LocalizePackageDesc000029", Price)
            : UtilDunmere.Localize(isWorn ? "LocalizeUISkinUI000000" : isOwned ? "LocalizeUISkinUI000001" : "LocalizeUISkinUI000002");
    }
}
