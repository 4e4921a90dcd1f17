/*
 * Drives the samples by pressing their buttons, has pictures taken on the way, and throws if the
 * logged errors differ from those expected. Walk goes from scene to scene through Visit, which
 * enters by a door and leaves by Back. Inside a scene, Look presses a button and takes a picture,
 * and Popup does the same and then presses further buttons. Errors gather in one list during the
 * whole walk and are judged at its end.
 */
namespace Tovrin;

/// <summary>Walks through every scene, page and popup with the mouse.</summary>
/// <param name="keep">Takes a picture of this name.</param>
public sealed class SampleTour(Action<string> keep)
{
    /// <summary>Each packet command says once that it has no marked method.</summary>
    private const int PacketCommands = 17;

    private readonly Visitor _visitor = new();
    private readonly List<string> _complaints = [];

    /// <exception cref="TourException">It names what went wrong.</exception>
    public void Walk()
    {
        // The walk then doesn't depend on the connection of the machine.
        Device.SetReachability(static () => true);
        // Listening starts before the first frames run, so that errors at the start count too.
        Log.Listener += (level, line) =>
        {
            if (level == LogLevel.Error) _complaints.Add(line);
        };
        Frame.Run(0.5);
        keep("menu");
        Visit("Demo", WalkDemo);
        Visit("Flights", () =>
        {
            // The list is complete before the first press, so what the presses create can't
            // disturb the search.
            foreach (var button in Visitor.All<Button>().Where(static button => button.Name.StartsWith("btn", StringComparison.Ordinal)).ToList()) Look(button.Name);
            // The run ends early once the list of flyers is empty; false means that the time ran
            // out with some still in flight.
            if (!Frame.Run(10, static () => Visitor.Await<SequenceObjectDemo>().objects.Count == 0)) throw new TourException("Something never reaches the target");
        });
        Visit("LocalSave", () => _visitor.Press("Change", "Save", "Load"));
        Visit("UserData", () => _visitor.Press("Change", "Save", "Load"));
        var others = _complaints.FindAll(static line => !line.StartsWith("not found a packet-function.", StringComparison.Ordinal));
        // Both tests are needed: 16 packet errors and one other also make 17, and only the first
        // test notices. A packet error too few or too many is caught by the second.
        if (others.Count > 0 || _complaints.Count != PacketCommands) throw new TourException($"{_complaints.Count} errors, not {PacketCommands}:\n{string.Join('\n', others)}");
    }

    private void WalkDemo()
    {
        Popup("Alert", "btnConfirm", "btnCancel");
        Popup("Attendance", "Day1");
        // Popup took its picture before Day1 was pressed, so the reward needs one of its own.
        keep("attendance-reward");
        _visitor.Press("OK", "CloseButton");
        Popup("StackAttendance", "CloseButton");
        Popup("Rating", "Star3", "Submit");
        Popup("Terms", "Agree", "btnClose");
        Popup("Network", "Retry");
        Popup("NoRewards", "OK");
        Popup("Prompt", "Next");
        _visitor.Press("Tab1", "Stars", "Stars", "Day", "Save");
        Look("Load");
        _visitor.Press("Tab3", "Pass");
        Popup("Free", "CloseButton");
        Popup("Settings", "Music", "Language");
        // This goes on from where the Language button above has led, so the two lines must keep
        // their order.
        Popup("Korean", "English", "CloseButton", "CloseButton");
        Look("Toast");
        Look("Tab2");
        Popup("SaveWithCopy", "Confirm");
        Popup("LoadWithoutCopy", "CloseButton");
        Popup("Rewards", "OK");
        _visitor.Press("Tab4", "Entry", "Game");
        Look("Packet");
        Look("Tab5");
        Popup("Template", "OkBtn");
    }

    private void Visit(string door, Action walk)
    {
        _visitor.Enter(door);
        keep(door.ToLowerInvariant());
        walk();
        // The next door is looked for after this, so a walk has to leave the scene in a state
        // where Back can be pressed.
        _visitor.Enter("Back");
    }

    private void Popup(string button, params string[] then)
    {
        // The picture is taken here, before the further buttons change or close what was opened.
        Look(button);
        _visitor.Press(then);
    }

    private void Look(string button)
    {
        _visitor.Press(button);
        // The picture is named after the button, so btnCurve gives btncurve; pressing the same
        // name through Look twice would repeat a picture name.
        keep(button.ToLowerInvariant());
    }
}
