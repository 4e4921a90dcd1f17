/*
 * Sets up the surroundings shared by the tests of single popups and gives them short ways to open,
 * find, read and click things. The constructor prepares text, mouse, context and player before it
 * puts up the empty screen, and adds the listener last, so messages sent during the setup are not
 * in the list. Helpers that open or click also let frames run, so a test can look at the result
 * straight away.
 */
namespace Tovrin.Tests.Ui;

/// <summary>A new player before an empty screen, with a mouse in his hand. The screen notes every message.</summary>
public abstract class ShellTest : GameTest
{
    protected ShellTest()
    {
        TextMaker.Teach();
        Hand = Hand.Take();
        QuenrikContext.Initialize();
        // Set after Initialize, so that the texts the tests compare do not depend on the machine's
        // language.
        QuenrikContext.SystemLanguage = SystemLanguage.English;
        SampleGame.NewPlayer();
        Device.SetReachability(() => true);
        UIStateManager.Instance.SetNextStateImmediately<EmptyScreen>();
        Messages = UIStateManager.Instance.AddSubStateImmediately<Listener>()!.Heard;
    }

    protected Hand Hand { get; }

    /// <summary>
    /// The listener's own list and no copy: clearing it in a test starts the count afresh.
    /// </summary>
    protected List<(string Name, IEventParam? Values)> Messages { get; }

    protected static User User => UserDataManager.User;

    protected static BaseUIState Screen => UIStateManager.Instance.GetCurState()!;

    protected static SceneObject PopupCanvas => UIManager.Instance.PopupCanvas;

    /// <summary>
    /// Read from the log at each use, so it holds the toasts of the whole test and not just those
    /// on the screen.
    /// </summary>
    protected IEnumerable<string> Toasts => Logged.Where(line => line.Contains("Toast: ")).Select(line => line.Split("Toast: ")[1]);

    /// <summary>Waits until the popup has its full size.</summary>
    protected static TView Open<TView>(string message, IEventParam param) where TView : UIBasePopupView
    {
        UIStateManager.Send(message, param);
        Frame.Run(0.3);
        // The type has to match exactly, so this fails as well if another popup lies on top or
        // none has opened.
        return Assert.IsType<TView>(Screen.CurPopup?.OwnerView);
    }

    /// <summary>
    /// Hidden parts are found too, so a test has to ask IsActive itself.
    /// </summary>
    protected static SceneObject Part(Component of, string name) => Util.FindChild(of.Object, name) ?? throw new InvalidOperationException($"{of.Name} has no {name}");

    protected static string TextOf(Component of, string name) => Part(of, name).Get<Label>()!.Text;

    /// <summary>
    /// Replaces the amount and does not add to it.
    /// </summary>
    protected static void Own(RESOURCE_TYPE type, int amount) => User.GetResourceData(type).value = amount;

    /// <summary>A prefab that only this test has, on the screen.</summary>
    protected T Make<T>(string markup) where T : Component
    {
        // The file has to be written before the prefab is loaded by its path without the
        // extension.
        WriteContent("Prefab/Trial.xml", markup);
        var made = Util.LoadInstantiate("Prefab/Trial", PopupCanvas)!.GetBelow<T>()!;
        Steps(1);
        return made;
    }

    protected void Click(SceneObject widget)
    {
        Hand.Click(widget);
        // Gives what the click has opened or closed time to settle.
        Frame.Run(0.3);
    }

    private sealed class Listener : BaseUISubState
    {
        public List<(string, IEventParam?)> Heard { get; } = [];

        public override void OnEvent(EventMessage msg) => Heard.Add((msg.Msg, msg.InParams));
    }
}
