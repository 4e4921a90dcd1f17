using System.Collections;

namespace Tovrin;

/// <summary>
/// A roll that is earned with an advertisement. After one that was really shown, an offer to remove them may cover the screen:
/// then the roll waits until that is closed. Either way it starts once.
/// </summary>
/// <param name="screen">The roll lapses with it.</param>
public sealed class OwedRoll(Component screen, Action roll)
{
    /// <summary>By then the offer has opened, if there is one.</summary>
    private const int FramesUntilOffer = 6;

    private bool _isOwed;

    /// <summary>Who owns the removal of advertisements rolls at once, and has watched none.</summary>
    public void Earn(string placement)
    {
        if (UserDataManager.UserShop.AdSkip) roll();
        else MaxApplovinAdsManager.Instance.ShowRewarded((success, shown) =>
        {
            if (!success || screen.IsDestroyed) return;
            _isOwed = true;
            if (shown is null) Redeem();
            else screen.StartRoutine(RedeemWithoutOffer());
        }, placement);
    }

    /// <summary>Starts the roll, if one is owed.</summary>
    public void Redeem()
    {
        if (!_isOwed) return;
        _isOwed = false;
        roll();
    }

    private IEnumerator RedeemWithoutOffer()
    {
        yield return Wait.Frames(FramesUntilOffer);
        if (!OpenPopups.Any(EventMessageKeys.OpenRemoveAdsPopup)) Redeem();
    }
}
