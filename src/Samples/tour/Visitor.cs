namespace Tovrin;

public sealed class TourException(string message) : Exception(message);

/// <summary>Somebody with a mouse, for the tour and the tests. Each of his moves runs the frames that it takes.</summary>
public sealed class Visitor
{
    private const double Patience = 10, Settling = 0.45;

    private readonly Hand _hand = Hand.Take();

    public static IEnumerable<T> All<T>() where T : class => Canvases.All.SelectMany(static canvas => canvas.Object.GetAllBelow<T>(alsoInactive: false));

    public static bool Sees(string text) => All<Label>().Any(label => label.Text == text);

    public static T Await<T>() where T : class =>
        Frame.Run(Patience, static () => Scene.Find<T>() is not null) ? Scene.Find<T>()! : throw new TourException($"No {typeof(T).Name} came");

    /// <summary>The buttons of these names, one after the other; of namesakes the one that nothing covers.</summary>
    public void Press(params string[] names)
    {
        foreach (var name in names)
        {
            Layouts.Refresh();
            Press(All<Button>().FirstOrDefault(button => button.Name == name && Touches.Find(button.Object.Layout!.CanvasBox.Middle)?.GetAbove<Button>() == button)?.Object
                ?? throw new TourException($"No button \"{name}\" is in reach"));
        }
    }

    public void Press(SceneObject widget)
    {
        _hand.Click(widget);
        Frame.Run(Settling);
    }

    /// <summary>Presses a door, and waits until the scene behind it stands.</summary>
    public void Enter(string door)
    {
        Press(door);
        if (!Frame.Run(Patience, static () => Scene.Find<SceneCurtain>() is null)) throw new TourException($"The scene behind \"{door}\" doesn't come");
        Frame.Run(Settling);
    }
}
