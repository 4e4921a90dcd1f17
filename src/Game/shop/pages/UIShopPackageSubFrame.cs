using static Tovrin.PackageShelf;

namespace Tovrin;

/// <summary>A page that lists packages, each in a pooled cell.</summary>
public abstract class UIShopPackageSubFrameBase : UIShopSubFrameBase
{
    private const string PlainLayout = "Package";

    private readonly List<UIPackageCell> Cells = [];
    private SceneObject cellHolder = null!;

    /// <summary>For the one page that is shown also when it has nothing.</summary>
    private SceneObject? EmptyObj;

    protected abstract IEnumerable<ProductData> datas { get; }

    public override void OnRefresh()
    {
        ClearCell();
        CreateCell();
        EmptyObj?.SetActive(Cells.Count == 0);
    }

    public override void OnExit() => ClearCell();

    public override bool HasProduct() => Cells.Count > 0;

    protected virtual void CreateCell()
    {
        foreach (var offer in datas.Where(offer => offer.TableShopData!.IsPriced && !IsPassTier(offer.Key)).ToList())
            Spawn(LayoutOf(offer.TableShopData!)).Initialize(offer.Key, _tableEventInfoData);
    }

    /// <summary>A layout without a file of its own is a copy of the plain one.</summary>
    protected virtual string LayoutOf(TableShopData row) => row.image.StartsWith(PlainLayout + "_", StringComparison.Ordinal) ? row.image : PlainLayout;

    protected UIPackageCell Spawn(string layout)
    {
        Cells.Add(PoolManager.UIPool.Spawn<UIPackageCell>(layout, cellHolder)!);
        Cells[^1].Object.SiblingIndex = int.MaxValue;
        return Cells[^1];
    }

    /// <summary>Only the pass itself sells these: it knows that gold is of no use without silver.</summary>
    private bool IsPassTier(string key) =>
        _tableEventInfoData is { } info && Logic_Event.GetEventData(info.Key)?.passData is { } pass && (key == pass.silverShopKey || key == pass.goldShopKey);

    private void ClearCell()
    {
        Cells.ForEach(static cell => cell.ClearCell());
        PoolManager.UIPool.DespawnEach(Cells);
    }
}

/// <summary>What comes back each day, week or month, and the skins.</summary>
public sealed class UIShopPackageSubFrame : UIShopPackageSubFrameBase
{
    public SHOP_PACKAGE type { get; set; }

    protected override IEnumerable<ProductData> datas => PackageShelf.Of(type, category);

    public override bool CheckNote() => type == SHOP_PACKAGE.DAILY && datas.Any(static offer => offer.IsGift);

    protected override void CreateCell()
    {
        if (type != SHOP_PACKAGE.SKIN) base.CreateCell();
        else
            foreach (var skin in SkinSale.OnOffer) Spawn("Package_Skin").Initialize(skin.Key);
    }
}

/// <summary>What can be bought once.</summary>
public sealed class UIShopLimitPackageSubFrame : UIShopPackageSubFrameBase
{
    public SHOP_LIMIT_PACKAGE type { get; set; }

    protected override IEnumerable<ProductData> datas => PackageShelf.Of(type, category);
}

/// <summary>The level-up packs. Those that are bought stay in their places.</summary>
public sealed class UILvUpPackFrame : UIShopPackageSubFrameBase
{
    protected override IEnumerable<ProductData> datas => Logic_LvUpPack.LvPack.Select(userShop.GetProductData).OfType<ProductData>();

    public override bool HasProduct() => Logic_LvUpPack.HasProduct();

    protected override void OnEnter() => userShop.AddProducts(Logic_LvUpPack.LvPack);

    protected override string LayoutOf(TableShopData row) => "Package_NewLevel";
}
