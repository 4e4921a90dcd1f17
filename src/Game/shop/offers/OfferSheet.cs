namespace Tovrin;

/// <summary>One package as the popups show it: picture, worth, words, goods, the time that is left, and the price.</summary>
public sealed class OfferSheet : Component
{
    /// <summary>The one parcel that shows what it would cost otherwise, and the product that has that price.</summary>
    private const string OnSale = "Shop240000", Regular = "Shop000003";

    private List<UIInventoryCell> cells = [];
    private Picture IconImg = null!;
    private Picture IllustImg = null!;
    private SceneObject ValueObj = null!;
    private Label ValueText = null!;
    private SceneObject LimitObj = null!;
    private Label DescText = null!;
    private SceneObject TimeObj = null!;
    private Label TimeText = null!;
    private Label PrevSaleText = null!;
    private Label CashText = null!;

    /// <param name="onRetired">Runs when its time is up and it was withdrawn.</param>
    public void Show(ProductData offer, Action? onRetired)
    {
        var row = offer.TableShopData!;
        ShowPicture(PictureOf(row));
        ValueText.Text = WorthOf(row);
        ValueObj.SetActive(row.displayValue > 0);
        LimitObj.SetActive(row.LimitedShop);
        DescText.Text = row.Description;
        cells.Show(row.Rewards);
        CashText.Text = ShopTexts.Price(row);
        PrevSaleText.Object.SetActive(row.Key == OnSale);
        PrevSaleText.Text = TableAccess.GetTableShopData(Regular)?.StorePrice ?? "";

        StopRoutines();
        TimeObj.SetActive(offer.HasEnd);
        if (!offer.HasEnd) return;
        StartRoutine(OfferTime.CountDown(offer.Time, left => TimeText.Text = OfferTime.EndsIn(OfferTime.DaysOrSeconds(left)), () =>
        {
            UserDataManager.UserShop.Retire(offer);
            onRetired?.Invoke();
        }));
    }

    private static string PictureOf(TableShopData row) => row switch
    {
        { Key: ShopKeys.NoAdsSale } => row.rewardKeyList.Contains(ItemKeys.Gleams) ? "Package_3" : "ui_400",
        { LimitedShop: true } when TableAccess.GetTableLimitedShopDictionary()?.Find(limited => limited.productKey == row.Key) is { image.Length: > 0 } limited => limited.image,
        _ => row.image,
    };

    private static string WorthOf(TableShopData row) => row switch
    {
        { Key: ShopKeys.NoAdsSale } => UtilDunmere.Localize("LocalizeShopCommon000007"),
        { IsLevelUpPack: true } => ShopTexts.Share(row.displayValue),
        _ => ShopTexts.Worth(row.displayValue),
    };

    /// <summary>A hero stands taller than a parcel.</summary>
    private void ShowPicture(string name)
    {
        var isHero = name.Contains("Img", StringComparison.Ordinal);
        IllustImg.Object.SetActive(isHero);
        IconImg.Object.SetActive(!isHero);
        (isHero ? IllustImg : IconImg).Sprite = ResourceManager.GetSprite(name);
    }
}
