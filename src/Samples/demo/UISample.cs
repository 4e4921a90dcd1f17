/*
 * Runs the demo's main screen and the switching between its five pages. UISampleState listens for
 * OnMenuTab, adds a page's state on the first visit and wakes the same state on later ones, then
 * has UISampleView redraw the user's figures and bring the page to the front. The state types and
 * the view's tabs are matched by position, so their orders must agree.
 */
namespace Tovrin;

public class UISampleModel : UIModel;

/// <summary>The screen with five pages. A page that is left stays in the machine and switched on; the current one covers it.</summary>
public class UISampleState : BaseUISubState
{
    /// <summary>
    /// The order is the tab order: index 0 opens UISample1State and index 4 UISample5State.
    /// UISampleView.Pages is zipped with this list.
    /// </summary>
    public static IReadOnlyList<Type> SubStateTypes { get; } =
        [typeof(UISample1State), typeof(UISample2State), typeof(UISample3State), typeof(UISample4State), typeof(UISample5State)];

    public UISampleModel? Model { get; }

    public UISampleView? View { get; private set; }

    public BaseUISubState? prevState { get; private set; }

    /// <summary>
    /// Setting it moves the old page to prevState, unless there was none. From page 3 to page 1,
    /// prevState is page 3; OnExit then sets null and prevState becomes page 1, which stays when
    /// the next visit sets its first page.
    /// </summary>
    public BaseUISubState? CurState
    {
        get;
        private set
        {
            prevState = field ?? prevState;
            field = value;
            value?.OnActive();
        }
    }

    public override void OnEnter()
    {
        base.OnEnter();
        View = ExampleUIManager.Instance.UISampleView;
        View?.OnEnter(Model);
        Owner.AddSubStateImmediately<UISampleToastState>();
        SetLobbySubState(typeof(UISample3State));
    }

    public override void OnExit()
    {
        base.OnExit();
        Owner.RemoveSubStateImmediately<UISampleToastState>();
        // The machine hands this state out again, and it must not take the page of its last visit for shown.
        CurState = null;
    }

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // A parameter that is not an int, or an index outside 0 to 4, is ignored.
        if (msg.Msg == ExampleEventName.OnMenuTab && msg.InParams.TryCast<int>(out var index) && SubStateTypes.ElementAtOrDefault(index) is { } page) SetLobbySubState(page);
    }

    private void SetLobbySubState(Type page)
    {
        // Choosing the page that is already shown does nothing; it is neither entered nor reset
        // again.
        if (page.IsInstanceOfType(CurState)) return;
        // A page visited before is still in the machine, so it is entered and reset by hand
        // instead of being added twice.
        if (Owner.SubFSM.GetCurrState(page) is BaseUISubState known)
        {
            CurState = known;
            known.OnEnter();
            known.OnReset();
        }
        else CurState = Owner.AddSubStateImmediately(page);
        View?.OnRefresh();
        View?.OnRefreshTab(CurState);
    }
}

public class UISampleView : IMonoView<UISampleModel?>
{
    /// <summary>
    /// Used for display only: 30 points read "30 / 100".
    /// </summary>
    private const int ExpOfALevel = 100;

    public UISample1View viewSample1 = null!;
    public UISample2View viewSample2 = null!;
    public UISample3View viewSample3 = null!;
    public UISample4View viewSample4 = null!;
    public UISample5View viewSample5 = null!;

    private Label textUserLevel = null!, textUserExp = null!, textGold = null!, textGem = null!;
    private UISelectorGroupMenuTab toggleGroup = null!;
    private ExampleUIMenuTab toggleTab1 = null!, toggleTab2 = null!, toggleTab3 = null!, toggleTab4 = null!, toggleTab5 = null!;

    private (ExampleUIMenuTab Tab, Component View)[] Pages =>
        [(toggleTab1, viewSample1), (toggleTab2, viewSample2), (toggleTab3, viewSample3), (toggleTab4, viewSample4), (toggleTab5, viewSample5)];

    /// <summary>Its state draws it with the first page.</summary>
    public override void OnEnter(UISampleModel? model) { }

    public void OnRefresh()
    {
        var user = ExampleUserDataManager.User;
        (textUserLevel.Text, textUserExp.Text, textGold.Text, textGem.Text) = ($"{user.level}", $"{user.exp} / {ExpOfALevel}", $"{user.gold}", $"{user.gem}");
    }

    public void OnRefreshTab(BaseUISubState? state)
    {
        // A null state is an instance of no type, so nothing is selected then.
        foreach (var ((tab, view), _) in Pages.Zip(UISampleState.SubStateTypes).Where(page => page.Second.IsInstanceOfType(state)))
        {
            // The last sibling lies over the other pages, which stay switched on.
            view.Object.SiblingIndex = int.MaxValue;
            RefreshTab(tab, true);
        }
    }

    public void RefreshTab(IUISelector selector, bool isActive)
    {
        if (isActive) toggleGroup.OnSelect(selector);
    }

    protected override void OnStart()
    {
        foreach (var (tab, _) in Pages) toggleGroup.AddSelector(tab);
        // Agrees with the page that UISampleState.OnEnter opens; change both together.
        toggleGroup.OnSelectForce(toggleTab3);
    }
}
