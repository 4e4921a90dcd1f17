using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The door of a mode with a weekly ranking. It shows the player's place, and settles a week that has ended.</summary>
public abstract class RankedDoorView<TModel> : DoorView<TModel> where TModel : UIBasePopupModel
{
    private UIUserInfo UserInfo = null!;
    private ModeOffer Offer = null!;

    protected static APIManager Api => APIManager.Instance;

    protected abstract RankingEntry Mine { get; }

    protected bool IsRanked => Mine.Rank != Rankings.Unranked;

    public override void OnEnter(TModel model)
    {
        base.OnEnter(model);
        OnRefresh();
        UpdateInfo();
        // The finished week's list shows his name: he is asked for one first.
        UserInfo.OnEnter(Mine, () => CheckSeason().Forget(), true);
    }

    public virtual void UpdateInfo() => UserInfo.OnEnter(Mine, null, false);

    protected abstract Task Settle();

    protected static Task Awaited(Action<Action<bool>> settle)
    {
        var isDone = false;
        settle(_ => isDone = true);
        return isDone ? Task.CompletedTask : Delay.Until(() => isDone);
    }

    private async Task CheckSeason()
    {
        if (Api.AsynServer) await Delay.Until(static () => !Api.AsynServer);
        if (IsDestroyed) return;
        await Settle();
        if (IsDestroyed) return;
        OnRefresh();
        UpdateInfo();
        Offer.Look();
    }
}
