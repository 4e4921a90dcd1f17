namespace Tovrin;

// A spin is drawn and saved, with all that it costs, before the light moves. A refused one has never happened.
public partial class UITreasureRoulettePopupView
{
    private const int Retries = 3;
    private const int RetryPrice = 20;

    /// <summary>The cells whose prizes the player holds, in the order of the spins.</summary>
    private readonly List<int> _won = [];

    private int _rerollsLeft = Retries;
    private int _boughtLeft = Retries;
    private bool _isSpinning;
    private bool _isSettled;

    private enum Spin
    {
        First,

        /// <summary>For gleams, on top of what is won.</summary>
        Bought,

        /// <summary>For an advertisement, in the place of what is won.</summary>
        Reroll,
    }

    public OwedRoll AdvertRoll => field ??= new OwedRoll(this, () => CorSaveWait(Spin.Reroll).Forget());

    public void OnClickRolling() => CorSaveWait(Spin.First).Forget();

    public void OnClickReset() => AdvertRoll.Earn(RSN_KEY.TREASURE_BOX);

    public void OnClickDiaRetry()
    {
        if (!UserDataManager.User.CheckResource(RESOURCE_TYPE.DIA, RetryPrice, openPopup: true)) return;
        if (_boughtLeft < 1)
        {
            Toast.Show("LocalizeUITreasuerBox000009");
            return;
        }
        var title = UtilDunmere.Localize("LocalizeUIIdleReward000012");
        var question = UtilDunmere.LocalizeFormat("LocalizeUITreasuerBox000008", UtilDunmere.Localize(_ring.IsJackpot ? "LocalizeUITreasuerBox000011" : "LocalizeUITreasuerBox000010"));
        UIStateManager.Send(EventMessageKeys.OpenDiaCheckPopup,
            UIDiaCheckPopupParam.Create(title, question, RetryPrice, useForce: false, RSN_KEY.TREASURE_BOX, () => CorSaveWait(Spin.Bought).Forget()));
    }

    private async Task CorSaveWait(Spin spin)
    {
        List<int> kept = spin == Spin.Reroll ? [] : [.. _won];
        if (IsDestroyed || _isSpinning || kept.Count >= _ring.Prizes.Count) return;
        _isSpinning = true;
        OnRefresh();
        var cell = _ring.Draw(kept);
        var stands = await CorSave(spin, _ring.Prizes[cell]);
        if (IsDestroyed) return;
        if (stands)
        {
            if (spin == Spin.Bought) _boughtLeft--;
            else if (spin == Spin.Reroll) _rerollsLeft--;
            _won.Clear();
            _won.AddRange([.. kept, cell]);
            StartRoutine(CorAnim(cell));
            return;
        }
        _isSpinning = false;
        OnRefresh();
    }

    private Task<bool> CorSave(Spin spin, RewardData prize)
    {
        var user = UserDataManager.User;
        var givenBack = spin == Spin.Reroll ? _won.ConvertAll(cell => _ring.Prizes[cell]) : [];
        return ServerSave.Run("TREASUREBOX_ROULETTE", () => spin != Spin.Bought || user.CheckResource(RESOURCE_TYPE.DIA, RetryPrice), () =>
        {
            if (spin == Spin.Bought) user.UseResource(RESOURCE_TYPE.DIA, RetryPrice, RSN_KEY.TREASURE_BOX);
            foreach (var reward in givenBack) Logic_Inventory.RollbackUserItem(reward.RewardID, reward.RewardAmount);
            UserDataManager.UserInventory.AddInventoryItem(prize.RewardID, 0, prize.RewardAmount, RSN_KEY.TREASURE_BOX, force: true, show: false, showNewHero: false);
            if (!_isSettled) SettleBox();
        });
    }

    private void SettleBox()
    {
        _isSettled = true;
        UserDataManager.UserShop.BoxTime = APIManager.GetNowUnixTime();
        if (!LiveField.Kind.HasFlag(FIELD_TYPE.ABYSS)) LiveField.Map?.TreasureBuilding?.ClearBoxOnly();
        UserDataManager.UserQuest.AddInstantQuest(INSTANT_QUEST.TREASURE);
    }
}
