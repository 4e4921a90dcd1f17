using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A contract lends a hero the player's level for as long as what grants it lasts.</summary>
public partial class UserHero
{
    /// <summary>Whether dungeons may play by themselves.</summary>
    [JsonIgnore] public bool IsAuto => UserDataManager.UserShop.AdSkip || APIManager.GetNowUnixTime() < AutoTime;

    public bool IsActiveType(CONTRACT_TYPE type) => type switch
    {
        CONTRACT_TYPE.PASS => UserDataManager.UserShop.CurrentPassActive,
        CONTRACT_TYPE.CONTRIBUTION => UserDataManager.User.contributionData.contributionLevel >= UtilDunmere.DefineOrMax("Define_CONTRIBUTION_CONTRACT_LEVEL"),
        _ => false,
    };

    /// <summary>Whether the hero may be changed now; if not, tells the player how long to wait.</summary>
    public bool IsAvailableTime(CONTRACT_TYPE type)
    {
        if (!ContractDatas.TryGetValue(type, out var contract)) return true;
        var left = contract.Time + UtilDunmere.DefineOrMax("Define_CONTRACT_COOLTIME") - APIManager.GetNowUnixTime();
        if (left > 0) UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizeUISeasonPass000018", UtilDunmere.GetTimeHMMText(left)));
        return left <= 0;
    }

    /// <param name="clearTime">Neither waits for a cooldown nor starts one.</param>
    public void ContractHero(CONTRACT_TYPE type, string key, bool clearTime)
    {
        if (!IsActiveType(type) || (!clearTime && !IsAvailableTime(type))) return;
        var contract = ContractDatas.Entry(type);
        contract.Key = key;
        contract.Time = clearTime ? 0 : APIManager.GetNowUnixTime();
        UserDataManager.UserInventory.UpdatePassive(true);
        UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
    }

    /// <summary>Ends the contract; its cooldown runs on.</summary>
    public void TerminationHero(CONTRACT_TYPE type)
    {
        if (ContractDatas.TryGetValue(type, out var contract)) contract.Key = null;
    }

    public bool IsContractHero(string key)
    {
        foreach (var (type, contract) in ContractDatas)
            if (!string.IsNullOrEmpty(contract.Key) && contract.Key == key && IsActiveType(type)) return true;
        return false;
    }

    public string? GetContractHero(CONTRACT_TYPE type) => IsActiveType(type) ? ContractDatas.GetValueOrDefault(type)?.Key : null;

    public void ClearCotnractTime(CONTRACT_TYPE type)
    {
        if (ContractDatas.TryGetValue(type, out var contract)) contract.Time = 0;
    }
}
