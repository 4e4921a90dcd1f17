/*
 * Turns the wheel's buttons into spins, which all go through Spin. A first spin starts directly, a
 * reroll through AdvertRoll, and a bought one after its confirmation.
 */
namespace Tovrin;

// The buttons of the wheel.
public partial class UITreasureRoulettePopupView
{
    private bool _isSpinning;

    public OwedRoll AdvertRoll => field ??= new OwedRoll(this, () => Spin(TreasureSpin.Reroll).Forget());

    public void OnClickRolling() => Spin(TreasureSpin.First).Forget();

    public void OnClickReset() => AdvertRoll.Earn(RSN_KEY.TREASURE_BOX);

    public void OnClickDiaRetry()
    {
        // Only decides whether to ask; the price is checked again and paid inside the save.
        if (!UserDataManager.User.CheckResource(RESOURCE_TYPE.DIA, TreasureSpins.RetryPrice, openPopup: true)) return;
        if (_spins.BoughtLeft < 1)
        {
            Toast.Show("LocalizeUITreasuerBox000009");
            return;
        }
        var title = UtilDunmere.Localize("LocalizeUIIdleReward000012");
        var question = UtilDunmere.LocalizeFormat("LocalizeUITreasuerBox000008", UtilDunmere.Localize(_ring.IsJackpot ? "LocalizeUITreasuerBox000011" : "LocalizeUITreasuerBox000010"));
        UIStateManager.Send(EventMessageKeys.OpenDiaCheckPopup,
            UIDiaCheckPopupParam.Create(title, question, TreasureSpins.RetryPrice, useForce: false, RSN_KEY.TREASURE_BOX, () => Spin(TreasureSpin.Bought).Forget()));
    }

    /// <summary>
    /// _isSpinning is set before the await, so a second press during the save is turned away. After
    /// a won cell CorAnim clears it; after a refused draw it is cleared here.
    /// </summary>
    private async Task Spin(TreasureSpin spin)
    {
        if (IsDestroyed || _isSpinning || !_spins.CanSpin(spin)) return;
        _isSpinning = true;
        OnRefresh();
        var won = await _spins.Draw(spin);
        if (IsDestroyed) return;
        if (won is { } cell)
        {
            StartRoutine(CorAnim(cell));
            return;
        }
        _isSpinning = false;
        OnRefresh();
    }
}
