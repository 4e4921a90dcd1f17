using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tovrin.Tests.Impatience;

/// <summary>Presses every button that he sees once in each window, also the grey ones, and names those that changed nothing and said nothing.</summary>
internal sealed class Presser(Action<double> play, Hand hand)
{
    private const double AnswerSeconds = 0.8, SavingSeconds = 2.5;

    private readonly HashSet<string> _pressed = [];

    /// <summary>The buttons of each window, and where those that open another lead.</summary>
    private readonly Dictionary<string, HashSet<string>> _known = [];
    private readonly Dictionary<string, string> _leadsTo = [];

    /// <summary>How many were opened in the browser.</summary>
    private int _addresses;

    public List<string> Silent { get; } = [];

    public int Count => _pressed.Count;

    private static string Window => Eyes.Popup?.GetType().Name ?? "field";

    /// <returns>False when there is nothing left to press here.</returns>
    public bool PressNext()
    {
        UtilDunmere.AddressOpener = _ => _addresses++;
        var window = Window;
        // What closes the window comes last.
        var seen = Reachable().OrderBy(static button => button.Name.Contains("Close") || button.Name.Contains("Cancel")).DistinctBy(NameOf).ToDictionary(NameOf);
        _known.TryAdd(window, []);
        _known[window].UnionWith(seen.Keys);
        var name = seen.Keys.FirstOrDefault(key => !_pressed.Contains(key)) ?? seen.Keys.FirstOrDefault(key => LeadsOn(key, [window]));
        if (name is null) return false;
        var isNew = _pressed.Add(name);

        var first = Look();
        play(AnswerSeconds / 2);
        var before = Look();
        // It may have gone in the meantime, or something lies over it.
        if (!seen[name].IsActive || !Covers(seen[name])) return true;
        hand.Click(seen[name].Object);
        play(AnswerSeconds);
        if (Same(first, before, Look())) play(SavingSeconds);
        if (Same(first, before, Look()) && isNew) Silent.Add(name);
        // What has not led there again never will, or he would go round for ever.
        if (isNew && Window != window && Window != "field") _leadsTo[name] = Window;
        else if (!isNew && Window != _leadsTo[name]) _leadsTo.Remove(name);
        return true;
    }

    /// <summary>Whether windows with buttons that he hasn't pressed lie behind it.</summary>
    private bool LeadsOn(string name, HashSet<string> passed) => _leadsTo.TryGetValue(name, out var window) && passed.Add(window)
        && _known.TryGetValue(window, out var buttons) && buttons.Any(button => !_pressed.Contains(button) || LeadsOn(button, passed));

    private static IEnumerable<Button> Reachable() => Canvases.All
        .SelectMany(static canvas => canvas.Object.GetAllBelow<Button>(alsoInactive: false))
        .Where(static button => !IsFinal(button) && !IsChosen(button) && Covers(button));

    /// <summary>What is chosen already has nothing more to do.</summary>
    private static bool IsChosen(Button button) => button is Toggle { IsOn: true }
        || button.Object.GetAllBelow<Picture>(alsoInactive: false).Exists(static picture => picture.Sprite?.Name == "check" || picture.Name == "CheckObj" || picture.Object.Parent?.Name == "CheckObj"
            || picture is { Name: "imgInner", Sprite.Name: "button-yellow" });

    private static bool IsFinal(Button button) => button is UIWaitBtn
        || (button.Name == "OkBtn" && Eyes.Popup is UIOkCancelPopupState question && question.Model!.Param.DescStr == UtilDunmere.Localize("LocalizeUICommon000043"));

    private static bool Covers(Button button) => button.Object.Layout?.CanvasBox.Middle is { X: > 0 and < GameView.Width, Y: > 0 and < GameView.Height } middle
        && Touches.Find(middle)?.GetAbove<Button>() == button;

    private static string NameOf(Button button) => $"{Window}: {button.Object.Parent?.Parent?.Name}/{button.Object.Parent?.Name}/{button.Name}{(button.IsEnabled ? "" : " (grey)")}";

    /// <summary>All that is shown. What moves by itself is told from the rest by two looks.</summary>
    private Dictionary<int, string> Look()
    {
        var seen = new Dictionary<int, string> { [0] = $"{Window} {Clock.Scale} {_addresses}", [1] = Eyes.Here.ToString() };
        foreach (var canvas in Canvases.All.Where(static canvas => canvas.Layer != CanvasLayer.WorldLabels))
            foreach (var widget in canvas.Object.GetAllBelow<Widget>(alsoInactive: false))
                seen[RuntimeHelpers.GetHashCode(widget)] = widget switch
                {
                    Label label => label.Text,
                    Picture picture => $"{picture.Sprite?.Name} {picture.Look is null}",
                    _ => "",
                } + Round(widget.Object.LocalPosition) + Round(widget.Object.LocalScale * 100) + widget.Object.Get<GroupTint>()?.Tint;
        return seen;
    }

    private static string Round(Vector2 place) => $" {place.X:0} {place.Y:0}";

    private static bool Same(Dictionary<int, string> first, Dictionary<int, string> before, Dictionary<int, string> after)
    {
        bool Rests(int key) => first.GetValueOrDefault(key) == before.GetValueOrDefault(key);
        return before.Keys.Union(after.Keys).Where(Rests).All(key => before.GetValueOrDefault(key) == after.GetValueOrDefault(key));
    }
}
