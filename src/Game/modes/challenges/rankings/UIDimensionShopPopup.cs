/*
 * Lists the goods for one of two currencies, red glass or brass tokens, together with two balances
 * and the time left in the season. The param's currency decides the rest: the shop category,
 * whether goods above the player's level are held back, whose ranking entry heads the popup and
 * which resources are shown. OnEnter spawns one pooled cell for each row and OnClear gives them
 * back; in between, the state calls OnRefresh when a balance has changed. The popup closes itself
 * once the season is over.
 */
namespace Tovrin;

/// <summary>The counter at which red glass or brass tokens are spent.</summary>
public class UIDimensionShopPopupParam : UIBasePopupParam<UIDimensionShopPopupParam>
{
    private const int GlassCategory = 5, TokenCategory = 9;

    public CURRENCY_TYPE CurrencyType { get; private set; }

    /// <summary>
    /// Two-way switch: a currency other than RED_DMS is treated as the token counter.
    /// </summary>
    public bool IsDimension => CurrencyType == CURRENCY_TYPE.RED_DMS;

    /// <summary>
    /// Red glass lists the whole of category 5; tokens list category 9 without the rows that are
    /// still ahead of the player. The query runs anew on each enumeration, so the player's level at
    /// that moment counts.
    /// </summary>
    public IEnumerable<TableShopData> Rows => TableAccess.RowsOf(TableAccess.GetTableShopDictionary())
        .Where(row => row.category == (IsDimension ? GlassCategory : TokenCategory) && (IsDimension || !IsAhead(row))).OrderBy(static row => row.index);

    public static UIDimensionShopPopupParam Create(CURRENCY_TYPE currencyType)
    {
        var param = Create();
        param.CurrencyType = currencyType;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        CurrencyType = CURRENCY_TYPE.RED_DMS;
    }

    public override void Sample(SampleContent content)
    {
        RankingSamples.Load(content);
        if (content == SampleContent.Longest) CurrencyType = CURRENCY_TYPE.RAID;
    }

    /// <summary>
    /// A row with the parameter "30" is hidden at level 29 and appears at level 30. A row with
    /// another display event, or with a parameter that is no number, is not held back.
    /// </summary>
    private static bool IsAhead(TableShopData row) =>
        row.displayEvent == EventMessageKeys.SHOP_LEVEL && int.TryParse(row.displayParam, out var level) && level > UserDataManager.User.Level;
}

public class UIDimensionShopPopupModel : UIBasePopupModel<UIDimensionShopPopupParam>;

[OpenedBy(EventMessageKeys.OpenDimensionShopPopup)]
public class UIDimensionShopPopupState : UIBasePopupState<UIDimensionShopPopupModel, UIDimensionShopPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The view may not exist when the message comes, hence the null check.
        if (msg.Msg is EventMessageKeys.UpdateRaidCoin or EventMessageKeys.UpdateDimensionResource) View?.OnRefresh();
    }
}

public class UIDimensionShopPopupView : UIBasePopupView<UIDimensionShopPopupModel>
{
    private readonly List<UIDimensionShopCell> _cells = [];
    private UIUserInfo UserInfo = null!;
    private Picture DimensionImg = null!;
    private Label DimensionText = null!;
    private Picture RedImg = null!;
    private Label RedText = null!;
    private Label TimeText = null!;
    private SceneObject Root = null!;
    private Deadline _season;

    public override void OnEnter(UIDimensionShopPopupModel model)
    {
        base.OnEnter(model);
        // Held from the opening on, so OnStep measures against the season in which the popup was
        // opened.
        _season = Deadline.Season;
        UserInfo.OnEnter(model.Param.IsDimension ? APIManager.Instance.MyRanking : APIManager.Instance.RaidRanking, null, false);
        foreach (var row in model.Param.Rows)
        {
            _cells.Add(PoolManager.UIPool.Spawn<UIDimensionShopCell>(Root)!);
            _cells[^1].Initialize(row.Key);
        }
        OnRefresh();
    }

    public override void OnRefresh()
    {
        var (user, isDimension) = (UserDataManager.User, Model.Param.IsDimension);
        // The places differ: red glass stands second, beside the dimensional stone, while tokens
        // stand first, with DIA after them.
        var (first, second) = isDimension ? (RESOURCE_TYPE.DIMENSIONAL_STONE, RESOURCE_TYPE.RED_DIMENSIONAL_STONE) : (RESOURCE_TYPE.RAID, RESOURCE_TYPE.DIA);
        (DimensionImg.Sprite, RedImg.Sprite) = (TableAccess.GetResourceItemSprite(first), TableAccess.GetResourceItemSprite(second));
        DimensionText.Text = isDimension ? UtilDunmere.IntToHighstring(user.GetResource(first)) : UtilDunmere.IntToCommaString(user.GetResource(first));
        RedText.Text = UtilDunmere.IntToCommaString(user.GetResource(second));
        _cells.ForEach(static cell => cell.Refresh());
    }

    /// <summary>
    /// The cells belong to the pool that OnEnter took them from, so they must go back there.
    /// </summary>
    public override void OnClear() => PoolManager.UIPool.DespawnEach(_cells);

    protected override void OnStep()
    {
        if (_season.IsOver) CloseSelf();
        else TimeText.Text = _season.LongText();
    }
}
