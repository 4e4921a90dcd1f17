using System.Collections;

namespace Tovrin;

/// <summary>The button of a result that gives half of the gathered resources once more, for an advertisement.</summary>
public sealed class UIADBonus : Component
{
    private const float Share = 0.5f;

    private SceneObject WoodObj = null!;
    private SceneObject OreObj = null!;
    private SceneObject FoodObj = null!;
    private SceneObject GoldObj = null!;
    private SceneObject DimensionObj = null!;

    private Dictionary<RESOURCE_TYPE, int> _rewards = [];
    private Action<bool>? _onSuccess;
    private Action? _onClick;
    private string _rsn = "";
    private bool _isArmed;

    /// <summary>It can be pressed a second from now.</summary>
    public void OnEnter(IReadOnlyDictionary<RESOURCE_TYPE, int> rewardDatas, Action<bool>? onSuccess, Action? onClick, string rsn)
    {
        _rewards = rewardDatas.Where(reward => reward.Value > 0 && UtilDunmere.IsAdBonus(reward.Key)).ToDictionary();
        (_onSuccess, _onClick, _rsn, _isArmed) = (onSuccess, onClick, rsn, false);
        WoodObj.SetActive(_rewards.ContainsKey(RESOURCE_TYPE.TREE));
        OreObj.SetActive(_rewards.ContainsKey(RESOURCE_TYPE.STONE));
        FoodObj.SetActive(_rewards.ContainsKey(RESOURCE_TYPE.MEAT));
        GoldObj.SetActive(_rewards.ContainsKey(RESOURCE_TYPE.GOLD));
        DimensionObj.SetActive(_rewards.ContainsKey(RESOURCE_TYPE.DIMENSIONAL_STONE));
        MaxApplovinAdsManager.Instance.LogImpress(rsn);
        Tween.StopAll(this);
        Tween.Wait(1, () => _isArmed = true, this);
    }

    public void OnClickBonus()
    {
        if (!_isArmed) return;
        _isArmed = false;
        _onClick?.Invoke();
        UIManager.Instance.ShowLoading();
        // The routine has no owner: the loading cover lifts, also when the popup is gone by then.
        MaxApplovinAdsManager.Instance.ShowRewarded((success, _) =>
        {
            if (success) Pay();
            Routine.Start(CorAnswer(success));
        }, _rsn);
    }

    /// <summary>In the frame in which the ticket is spent. The goods fly up from the middle of the screen, and the result's row counts them, too.</summary>
    private void Pay()
    {
        var place = CameraManager.Instance.MainCamera.Object.Position;
        var cells = IsDestroyed ? [] : Object.GetAbove<UIBasePopupView>()!.Object.GetAllBelow<UIInventoryCell>().ToList();
        foreach (var (type, amount) in _rewards)
        {
            var helping = UtilDunmere.ToIntRound(amount * Share);
            UtilDunmere.GetReward(new RewardData(REWARD_TYPE.RESOURCE, type.ToString(), helping), place, _rsn);
            cells.Find(cell => cell.resourceType == type)?.SetCount(amount + helping);
        }
        UIStateManager.Send(EventMessageKeys.Update_Resource);
    }

    private IEnumerator CorAnswer(bool success)
    {
        yield return null;
        _isArmed = !success;
        if (!IsDestroyed) _onSuccess?.Invoke(success);
        UIManager.Instance.HideLoading();
    }
}
