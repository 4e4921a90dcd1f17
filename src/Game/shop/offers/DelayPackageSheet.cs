/*
 * Draws one package and runs its button, with everything about the chosen instalment read through
 * Current. Show has to come first, as it stores the package and the callback. OnClickGet then
 * chooses between buying, a toast and collecting. Buying, collecting and running out of time all
 * end in the callback, and the owner is expected to answer it by calling Show again, which redraws
 * the tabs, goods and button.
 */
namespace Tovrin;

/// <summary>A package that comes in instalments, on its page and in its popup: a tab for each, and one button that buys, waits or takes.</summary>
public sealed class DelayPackageSheet : Component
{
    private List<UIShopTab> Tabs = [];
    private List<Label> TabText = [];
    private List<UIInventoryCell> cells = [];
    private Picture MainImg = null!;
    private Label RateText = null!;
    private SceneObject TimeObj = null!;
    private Label TimeText = null!;
    private Picture BtnImg = null!;
    private Label BtnText = null!;
    private Particles UIParticle = null!;

    private DelayPackageData _package = null!;
    private Action _changed = null!;
    private int _idx;

    /// <summary>The player stands at the till.</summary>
    public bool IsBusy { get; private set; }

    /// <summary>
    /// Needs an index inside ProductDatas; Show returns before reading this when the index is
    /// negative.
    /// </summary>
    private DelayProductData Current => _package.ProductDatas[_idx];

    /// <param name="changed">Runs when it was bought, collected or has ended.</param>
    public void Show(DelayPackageData package, Action changed)
    {
        // Only a different package object resets the tab, so a refresh of the same one keeps the
        // player's choice.
        if (package != _package) _idx = package.GetFirstIdx();
        (_package, _changed) = (package, changed);
        // Ends the countdown of the previous Show, which would otherwise keep writing to the same
        // labels.
        StopRoutines();
        if (_idx < 0 || package.TableDpgData is not { } row) return;
        (MainImg.Sprite, RateText.Text) = (ResourceManager.GetSprite(row.image), ShopTexts.Worth(row.displayValue));
        foreach (var (i, tab) in Tabs.Index())
        {
            // With more tabs than instalments the rest get null and are hidden: for 3 instalments,
            // tabs 0 to 2 stay.
            var product = package.ProductDatas.ElementAtOrDefault(i);
            tab.Object.SetActive(product is not null);
            tab.ActiveTab(i == _idx);
            tab.SetNote(product is not null && package.IsReceivable(product));
            TabText[i].Key = product?.TableDPPData?.tab;
        }
        cells.Show(Current.Rewards);
        foreach (var cell in cells) cell.SetCheck(Current.Get);
        TimeObj.SetActive(!package.Purchase);
        if (!package.Purchase) CountDown(package.Time, left => TimeText.Text = OfferTime.EndsIn(OfferTime.DaysOrSeconds(left)), Expire);
        ShowButton(row);
    }

    public void OnClickTab(int idx)
    {
        if (!UtilDunmere.IsValid(_package.ProductDatas, idx)) return;
        _idx = idx;
        Show(_package, _changed);
    }

    public void OnClickGet()
    {
        if (IsBusy) return;
        // The order matters: a taken instalment is answered first, then an unbought package, and
        // only a paid one is tested for its lock.
        if (Current.Get) Toast.Show("LocalizeUIToast000031");
        else if (!_package.Purchase) Buy();
        else if (Current.IsLock())
        {
            UIParticle.Play();
            Toast.Show("LocalizeShop_NothingYet");
        }
        else Collect();
    }

    private void ShowButton(TableDPGData row)
    {
        // True only for a paid instalment that can't be taken yet. If it is also delayed, the
        // button counts down to its Value and the callback then redraws it.
        var waits = _package.Purchase && Current.IsLock();
        MainImg.Object.Get<Sway>()!.SwitchedOn = waits;
        BtnImg.Sprite = ResourceManager.GetSprite(waits || Current.Get ? "button-grey" : "button-green");
        if (!_package.Purchase) BtnText.Text = IAPManager.PriceOf(row.iapKey);
        else if (waits && Current.IsDelayed)
            CountDown(Current.Value, left => BtnText.Text = UtilDunmere.LocalizeFormat(Current.TableDPPData!.desc, UtilDunmere.GetTimeHMMText(left)), _changed);
        else BtnText.Text = UtilDunmere.Localize(Current.Get ? "LocalizeUIButton000007" : "LocalizeUICompensation000002");
    }

    /// <summary>
    /// At most one countdown runs per Show: the end of the offer before the purchase, the wait for
    /// an instalment after it.
    /// </summary>
    private void CountDown(long end, Action<long> show, Action onEnd) => StartRoutine(OfferTime.CountDown(end, show, onEnd), runsWhileOff: true);

    private void Expire()
    {
        // Only an unbought package is closed when the offer ends; a bought one still has
        // instalments to give.
        if (!_package.Purchase) UserDataManager.UserShop.CompleteDelayPackage(_package);
        _changed();
    }

    private void Buy()
    {
        // Blocks further clicks, and closing the popup, until the purchase is answered either way.
        IsBusy = true;
        _package.PurchasePackage(isBought =>
        {
            IsBusy = false;
            if (!isBought) return;
            _idx = 0;
            LogManager.Send(LogData.Create("Log_ET_BUY_KIARA"));
            _changed();
        });
    }

    private void Collect()
    {
        // Read before _idx moves on, because Current then points to another instalment.
        var rewards = Current.Rewards;
        if (!UserDataManager.UserShop.CollectDelayProduct(_package, _idx)) return;
        _idx = _package.GetFirstIdx();
        _changed();
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(rewards));
    }
}
