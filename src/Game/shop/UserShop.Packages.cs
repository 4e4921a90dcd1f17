namespace Tovrin;

/// <summary>The packages that run for a time and are never offered twice: in steps, in steps for a hero, and over days.</summary>
public partial class UserShop
{
    public StepUpData? FindStepUpData(string key) => StepUpDatas.Find(package => package.Key == key);

    /// <returns>False when it runs already, or has had its time.</returns>
    public bool StartStepUp(TableSUGData row)
    {
        if (FindStepUpData(row.Key) is not null || ExpireStepUpDatas.Contains(row.Key)) return false;
        StepUpDatas.Add(StepUpData.Begin(row));
        return true;
    }

    public void CompleteStepup(StepUpData stepUpData)
    {
        StepUpDatas.Remove(stepUpData);
        if (!ExpireStepUpDatas.Contains(stepUpData.Key)) ExpireStepUpDatas.Add(stepUpData.Key);
    }

    public bool IsExpireHeroStepUp(string key) => heroExpireStepUpDatas.Contains(key);

    public HeroStepUpData? FindHeroStepUpData(string key) => heroStepUpDatas.Find(package => package.StepUpData.Key == key);

    public HeroStepUpData? GetHeroStepUpData(string key) => IsExpireHeroStepUp(key) ? null : FindHeroStepUpData(key);

    /// <summary>The one that has come furthest first, then the one that ends first. The saved order follows.</summary>
    public List<HeroStepUpData> SortHeroStepUps() =>
        heroStepUpDatas = [.. heroStepUpDatas.OrderByDescending(static package => package.StepUpData.Step).ThenBy(static package => package.StepUpData.Time)];

    public void AddHeroStepUpData(string key)
    {
        if (IsExpireHeroStepUp(key) || FindHeroStepUpData(key) is not null || TableAccess.GetTableSUGData(key) is not { } row) return;
        heroStepUpDatas.Add(new HeroStepUpData { StepUpData = StepUpData.Begin(row) });
    }

    /// <summary>The other heroes' packages go with it, and may come again.</summary>
    public void ExpireHeroStepUpData(string key, bool getLast)
    {
        if (IsExpireHeroStepUp(key)) return;
        hasLastHeroStepReward |= getLast;
        heroStepUpDatas.RemoveAll(package => package.StepUpData.Key == key);
        heroExpireStepUpDatas.Add(key);
        if (heroStepUpDatas.Count == 0) return;
        heroStepUpDatas.Clear();
        heroExpireStepUpDatas.Clear();
    }

    /// <summary>Ends a hero's package whose time is up or whose steps are all bought. Whoever has bought all steps of one gets its bonus.</summary>
    public void EndHeroStepUp(string key)
    {
        if (GetHeroStepUpData(key) is not { } ending) return;
        List<TableSUGData> bought = [.. heroStepUpDatas.Where(static package => package.StepUpData.IsBought).Select(static package => package.tblSUP!)];
        ExpireHeroStepUpData(key, ending.StepUpData.IsBought);
        if (bought.Count > 0) GiveHeroStepBonuses(bought);
    }

    internal void GiveHeroStepBonuses(List<TableSUGData> bought)
    {
        var bonuses = bought.ConvertAll(static package => new RewardData(package.image, 1));
        hasLastHeroStepReward = true;
        foreach (var bonus in bonuses) UserDataManager.UserInventory.AddInventoryItem(bonus.RewardID, 0, 1, RSN_KEY.SDP);
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(bonuses));
        UserDataManager.Instance.OnSaveData(UserDataType.SHOP | UserDataType.INVENTORY);
    }

    /// <summary>Nothing once it has ended.</summary>
    public DelayPackageData? FindDelayPackage(string key) => ExpireDelayPackageDatas.Contains(key) ? null : DelayPackageDatas.Find(package => package.Key == key);

    /// <returns>False when it runs already, or has had its time.</returns>
    public bool StartDelayPackage(TableDPGData row)
    {
        if (FindDelayPackage(row.Key) is not null || ExpireDelayPackageDatas.Contains(row.Key)) return false;
        DelayPackageDatas.Add(new DelayPackageData { Key = row.Key, Time = APIManager.GetNowUnixTime() + (row.purchaseTimeMinite * 60L) }.InitProduct());
        return true;
    }

    /// <summary>The offer may have run out while the player stood at the till: what is paid for comes back.</summary>
    /// <param name="known">The record that a screen still shows.</param>
    public void OnDelayPackagePaid(string key, DelayPackageData? known = null)
    {
        ExpireDelayPackageDatas.Remove(key);
        var package = FindDelayPackage(key);
        if (package is null) DelayPackageDatas.Add(package = known ?? new DelayPackageData { Key = key }.InitProduct());
        package.OnPaid();
    }

    /// <summary>Takes one instalment; the last one ends the package.</summary>
    public bool CollectDelayProduct(DelayPackageData package, int index)
    {
        var product = package.ProductDatas[index];
        if (!package.IsReceivable(product) || !product.GetReward()) return false;
        LogManager.Send(LogData.Create("Log_DELAY_PACKAGE_PURCHASE")
            .Add(ParameterKey.RESOURCE_CAT, ParameterValue.GET).Add(ParameterKey.RESOURCE_TYPE, "PURCHASE_REWARD").Add(ParameterKey.RESOURCE_ID, product.Key).Add(ParameterKey.DTL, index));
        if (package.IsComplete) CompleteDelayPackage(package);
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        return true;
    }

    public void CompleteDelayPackage(DelayPackageData package)
    {
        DelayPackageDatas.Remove(package);
        if (!ExpireDelayPackageDatas.Contains(package.Key)) ExpireDelayPackageDatas.Add(package.Key);
    }
}
