using System.Collections;

namespace Tovrin;

public sealed partial class ResourceBuildingActor
{
    private const float CollectSeconds = 10;
    private const string Reason = "RBUILD";

    private Routine? _getHandle;

    /// <summary>A party that comes by takes the stock along without being asked.</summary>
    public override void SetActive(bool value)
    {
        base.SetActive(value);
        _getHandle?.Stop();
        if (value && Object.IsActive) _getHandle = StartRoutine(CorGetResource());
    }

    /// <summary>Gives the player the stock; what his wallet can't take stays, and still counts as made.</summary>
    public override void ActionBuilding()
    {
        if (!Produces || Stock.CurrentAmount == 0) return;
        var taken = Stock.ResourceType == RESOURCE_TYPE.NONE ? GiveItems() : GiveResource();
        if (taken == 0) return;
        Stock.CurrentAmount = Math.Max(Stock.CurrentAmount - taken, 0);
        Stock.RefreshCreateTime(APIManager.GetNowUnixTime());
        Built.UpdateBuilding(Key, Level, Stock.CreateTime);
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.INFINITY) UserDataManager.UserMainWorldBuilding.UpdateBuilding(Key, Level, Stock.CreateTime);
        if (Stock.ResourceType == RESOURCE_TYPE.NONE) ShowStock();
        else StartRoutine(CorReceive(taken));
        BuildingBody?.Bounce();
        WorldUINumText.Show(this, taken.ToString(), ColorSet.UnitHeal, 1, 1);
        UIStateManager.Send(EventMessageKeys.Update_Resource_Building);
    }

    private int GiveResource() =>
        UserDataManager.User.IsFull(Stock.ResourceType) ? 0 : UserDataManager.User.AddResource(Stock.ResourceType, Stock.CurrentAmount, Reason, false, false, false);

    private int GiveItems()
    {
        UserDataManager.UserInventory.AddInventoryItem(TableWorldBuildingData.itemID, 0, Stock.CurrentAmount, Reason, false, false, true, true);
        return Stock.CurrentAmount;
    }

    private IEnumerator CorGetResource()
    {
        var camera = CameraManager.Instance;
        if (Activate) yield return Wait.Until(() => Vector2.DistanceSquared(camera.Object.Position, Object.Position) <= camera.GetResourceDist());
        while (Activate)
        {
            ActionBuilding();
            yield return Wait.Seconds(CollectSeconds);
        }
    }

    /// <summary>Only the show: pieces fly to the counter one by one, faster and faster, then the rest at once.</summary>
    private IEnumerator CorReceive(int left)
    {
        for (var gap = 16; ; gap -= 2)
        {
            var part = gap < 0 ? left : 1;
            left -= part;
            if (UtilDunmere.GetRectTransform(Stock.ResourceType) is { } counter)
            {
                var flight = new SequenceData(Stock.ResourceType.ToString(), part, part, UIManager.ToCanvas(GetCenterPosition()), counter);
                UIStateManager.Send(EventMessageKeys.ShowSequence, flight, SEQUENCE_TYPE.STRAIGHT, (Action<int>)(_ => { }));
            }
            ShowStock(left);
            if (left == 0) yield break;
            yield return Wait.Frames(gap);
        }
    }
}
