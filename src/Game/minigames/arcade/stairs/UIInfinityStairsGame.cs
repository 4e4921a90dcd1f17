/*
 * Ties a run to its screen. The param brings the event record and the type of stairs, and Begin
 * hands both to Game, which plays the run. The state listens meanwhile: an item update renews the
 * coin count, and a message that ends the event makes the run leave. When the view is closed,
 * BookTable lets Game pay what is still owed.
 */
namespace Tovrin;

/// <summary>The screen of a run on the stairs.</summary>
[ExhibitedInPlay]
public class UIInfinityStairsGameParam : ArcadeParam<UIInfinityStairsGameParam>
{
    /// <summary>
    /// A StairsType as its number.
    /// </summary>
    public int stairsType { get; set; }

    protected override EVENT_TYPE Kind => EVENT_TYPE.Infinity_Stairs;

    public static UIInfinityStairsGameParam Create(string key, EventData eData, int type)
    {
        var param = Create(key, eData);
        param.stairsType = type;
        return param;
    }
}

public class UIInfinityStairsGameModel : UIBasePopupModel<UIInfinityStairsGameParam>;

[OpenedBy(EventMessageKeys.OpenInfinityStairsGameView)]
public class UIInfinityStairsGameState : UIBasePopupState<UIInfinityStairsGameModel, UIInfinityStairsGameView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_Item) View?.OnRefresh();
        else if (Model?.Param.IsEndedBy(msg) == true) View?.EndEvent();
    }
}

public class UIInfinityStairsGameView : ArcadeGameView<UIInfinityStairsGameModel>
{
    private InfinityStairsManager Game = null!;
    private Label txtRes = null!;

    protected override string Lobby => EventMessageKeys.OpenInfinityStairsPopup;

    protected override string OpeningSound => "SOUND_EVENT_JUMP_0002";

    public override void OnRefresh() => txtRes.Text = $"{ArcadeGoods.Count(Logic_Infinity.upgradeItem)}";

    public void EndEvent()
    {
        if (Game.IsActive) Game.EndEvent();
    }

    /// <summary>
    /// The task finishes only after an owed reward has been tried, so whoever awaits it waits for
    /// the save.
    /// </summary>
    protected override Task BookTable() => Game.Book();

    protected override void Begin()
    {
        OnRefresh();
        Game.Initialize(Model.Param.eData, Model.Param.stairsType);
        // The event can end on the way here. Initialize still has to come first, because leaving
        // needs the record it stores.
        if (!Model.Param.eData.IsRunning()) Game.EndEvent();
    }
}
