/*
 * Shows the outings as a scrolling list of cells. The state passes two messages on to the view:
 * one moves the list to a fixed offset, the other, a change of day, fills the cells again. The
 * view orders the cells once on entering and later only refills them, and on leaving it lets each
 * cell clear its rewards and sends word for the challenge note.
 */
namespace Tovrin;

/// <summary>The list of outings: every mode has its door here.</summary>
public class UIChallengePopupParam : UIBasePopupParam<UIChallengePopupParam>
{
    public override void Sample(SampleContent content) => ModeExhibits.Sample(content);
}

public class UIChallengePopupModel : UIBasePopupModel<UIChallengePopupParam>;

[OpenedBy(EventMessageKeys.OpenChallengePopup, blur: true)]
public class UIChallengePopupState : UIBasePopupState<UIChallengePopupModel, UIChallengePopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.ScrollDimension) View?.ScrollDimension();
        else if (msg.Msg == EventMessageKeys.ChangeDay) View?.OnRefresh();
    }
}

public class UIChallengePopupView : UIBasePopupView<UIChallengePopupModel>
{
    /// <summary>A card's ticket reaches above it.</summary>
    private const float TicketRise = 10;

    private List<UIChallengeCell> cells = [];
    private ScrollView ScrollRect = null!;

    public override void OnEnter(UIChallengePopupModel model)
    {
        base.OnEnter(model);
        WorldBehind.ReleaseJoystick();
        OnRefresh();
        // Each cell goes behind those placed before it, so walking them by rising Order leaves the
        // highest at the end.
        foreach (var cell in cells.OrderBy(static cell => Challenge.Of(cell.type).Order)) cell.Object.SiblingIndex = int.MaxValue;
    }

    /// <summary>The doors keep their places: the player may be about to press one.</summary>
    public override void OnRefresh() => cells.ForEach(static cell => cell.Initialize(""));

    public override void OnExit()
    {
        base.OnExit();
        cells.ForEach(static cell => cell.OnExit());
        UIStateManager.Send(EventMessageKeys.Update_Challenge_Note);
    }

    /// <summary>Brings an outing into sight.</summary>
    public void ScrollTo(string focusKey)
    {
        if (cells.Find(cell => Challenge.Of(cell.type).FocusKey == focusKey) is not { } door) return;
        // The boxes read below are only right once the layout has been worked out.
        Layouts.Refresh();
        // The distance is in canvas units, and the scale turns it into the list's own: a door 300
        // below the top at scale 2 gives 300 / 2 - 10 = 140.
        ScrollRect.Offset = new Vector2(0, ((door.Object.Layout!.CanvasBox.Y - ScrollRect.Content.CanvasBox.Y) / ScrollRect.Object.WorldScale.Y) - TicketRise);
    }

    public void ScrollDimension() => ScrollRect.Offset = ScrollRect.Offset with { Y = 400 };
}
