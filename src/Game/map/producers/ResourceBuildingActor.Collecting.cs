/*
 * Moves a producer's stock to the player. SetActive starts a routine that waits until the camera
 * is near and then calls ActionBuilding every ten seconds while the building is active.
 * ActionBuilding takes the stock through HandOver, records the new creation time and only then
 * shows the result.
 */
using System.Collections;

namespace Tovrin;

public sealed partial class ResourceBuildingActor
{
    private const float CollectSeconds = 10;

    private Routine? _getHandle;

    /// <summary>A party that comes by takes the stock along without being asked.</summary>
    public override void SetActive(bool value)
    {
        base.SetActive(value);
        _getHandle?.Stop();
        if (value && Object.IsActive) _getHandle = StartRoutine(CorGetResource());
    }

    public override void ActionBuilding()
    {
        // Read before HandOver, which lowers the amount that IsFull looks at.
        var wasFull = Stock.IsFull();
        var taken = Stock.HandOver(TableWorldBuildingData);
        if (taken == 0) return;
        if (wasFull) SoundManager.OnPlay("SOUND_BUILD_0000", place: Object.Position);
        NoteStock();
        // An item changes the figure at once. For a resource, Fly passes ShowStock what is still
        // to fly, so the label counts down with the pieces.
        if (Stock.ResourceType == RESOURCE_TYPE.NONE) ShowStock();
        else StartRoutine(StockFlight.Fly(Stock.ResourceType, taken, () => UIManager.ToCanvas(GetCenterPosition()), ShowStock));
        BuildingBody?.Bounce();
        WorldUINumText.Show(this, taken.ToString(), Color.Green, 1, 1);
        UIStateManager.Send(EventMessageKeys.Update_Resource_Building);
    }

    /// <summary>From when on the save counts it.</summary>
    private void NoteStock()
    {
        Built.UpdateBuilding(Key, Level, Stock.CreateTime);
        if (UserDataManager.GetCurWorldType() == WORLD_TYPE.INFINITY) UserDataManager.UserMainWorldBuilding.UpdateBuilding(Key, Level, Stock.CreateTime);
    }

    private IEnumerator CorGetResource()
    {
        var camera = CameraManager.Instance;
        if (Activate) yield return Wait.Until(() => Vector2.DistanceSquared(camera.Object.Position, Object.Position) <= camera.GetResourceDist());
        while (Activate)
        {
            if (!LiveField.IsStill) ActionBuilding();
            yield return Wait.Seconds(CollectSeconds);
        }
    }
}
