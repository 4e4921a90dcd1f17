/*
 * Ties four kinds of event to their arcade games. Open sends the message for the game's popup with
 * a param built from the event's record, and OnEnd calls the clearing method of that game's own
 * logic class. The classes keep no state, so the record must bring a non-null eventKey: the
 * exclamation mark only silences the compiler.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin;

public sealed class FishingGame : EventGame
{
    public override EVENT_TYPE Kind => EVENT_TYPE.Fishing;

    /// <summary>
    /// Only the key goes along here; the other three games hand their param the record as well.
    /// </summary>
    public override void Open(EventData record) => UIStateManager.Send(OpenEnterFishingPopup, UIPopEnterFishingParam.Create(record.eventKey!));

    public override void OnEnd(EventData record) => Logic_Fishing.ClearFishingEventItem();
}

public sealed class StairsGame : EventGame
{
    public override EVENT_TYPE Kind => EVENT_TYPE.Infinity_Stairs;

    public override void Open(EventData record) => UIStateManager.Send(OpenInfinityStairsPopup, UIInfinityStairsPopupParam.Create(record.eventKey!, record));

    public override void OnEnd(EventData record) => Logic_Infinity.ClearInfinityEventItem();
}

public sealed class LumberjackGame : EventGame
{
    public override EVENT_TYPE Kind => EVENT_TYPE.LumberJack;

    public override void Open(EventData record) => UIStateManager.Send(OpenLumberjackPopup, UILumberjackPopupParam.Create(record.eventKey!, record));

    public override void OnEnd(EventData record) => Logic_Lumberjack.ClearLumberjackItem();
}

public sealed class PinballGame : EventGame
{
    public override EVENT_TYPE Kind => EVENT_TYPE.Pinball;

    public override void Open(EventData record) => UIStateManager.Send(OpenPinballPopup, UIPinballPopupParam.Create(record.eventKey!, record));

    public override void OnEnd(EventData record) => Logic_Pinball.ClearPinballItem();
}
