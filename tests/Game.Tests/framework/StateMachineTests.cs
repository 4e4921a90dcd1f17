/*
 * Pins down the order in which the single and the multi state machine enter, step and leave their
 * states. Both machines own a Diary, and the states A, B and C write a line into it at each of
 * these moments, so a test compares the whole sequence at once. Queued changes wait for Tick,
 * while the Immediately variants act during the call.
 */
namespace Tovrin.Tests.Framework;

public class StateMachineTests
{
    private sealed class Diary
    {
        public List<string> Lines { get; } = [];
    }

    private abstract class Noted : FiniteState<Diary>
    {
        /// <summary>
        /// Lets a test act from inside a step, after the step has been noted.
        /// </summary>
        public Action? Update { get; set; }

        public override void OnEnter() => Note("in");

        public override void OnExit()
        {
            Note("out");
            base.OnExit();
        }

        public override void OnUpdate()
        {
            Note("step");
            Update?.Invoke();
        }

        /// <summary>
        /// Reaches the diary through the machine, so a state can note only while Machine is set.
        /// </summary>
        private void Note(string what) => Machine!.Owner.Lines.Add($"{GetType().Name} {what}");
    }

    private sealed class A : Noted;

    private sealed class B : Noted;

    private sealed class C : Noted;

    private readonly Diary _diary = new();

    [Fact]
    public void A_queued_state_that_is_replaced_never_hears_of_it()
    {
        var machine = new SingleFiniteStateMachine<Diary>(_diary, false);
        machine.SetNextState(typeof(A));
        machine.SetNextState(typeof(B));
        // The queue holds one state: B overwrites A, which neither enters nor leaves. The same
        // tick enters B and gives it its first step.
        machine.Tick();
        Assert.Equal(["B in", "B step"], _diary.Lines);
        Assert.False(machine.Rollback(true));
    }

    [Fact]
    public void The_way_back_leads_to_the_state_with_its_parameters()
    {
        var machine = new SingleFiniteStateMachine<Diary>(_diary, true);
        var first = machine.SetNextStateImmediately(typeof(A));
        machine.SetNextStateImmediately(typeof(B), EventParam.Create(7));
        machine.SetNextStateImmediately(typeof(C));

        Assert.True(machine.Rollback(true));
        Assert.Equal(7, machine.CurrentState!.StateParams.Cast<int>().item1);
        // Going back from C to B takes B off the history, so the state before it is now A and not
        // C.
        Assert.Equal(typeof(A), machine.GetPrevState());

        machine.SetNextStateImmediately(typeof(A));
        Assert.Same(first, machine.CurrentState);
        // A state that has been left is stored and used again, hence the same object above. Asking
        // for A while A is current needs a second object, because the first is still in use.
        machine.SetNextStateImmediately(typeof(A));
        Assert.NotSame(first, machine.CurrentState);
    }

    [Fact]
    public void Removals_come_before_additions()
    {
        var machine = new MultiFiniteStateMachine<Diary>(_diary);
        machine.SetNextStateImmediately(typeof(A));
        machine.SetNextState(typeof(B));
        machine.SetRemoveState(typeof(A));
        // Between the request and the tick the two queries differ: GetCurrState already hides a
        // state marked for removal, while IsCurrentState still counts it.
        Assert.Null(machine.GetCurrState(typeof(A)));
        Assert.True(machine.IsCurrentState(typeof(A)));

        machine.Tick();

        Assert.Equal(["A in", "A out", "B in", "B step"], _diary.Lines);
    }

    [Fact]
    public void A_state_removed_twice_leaves_once_and_is_stored_once()
    {
        var machine = new MultiFiniteStateMachine<Diary>(_diary);
        var a = machine.SetNextStateImmediately(typeof(A));
        machine.SetRemoveState(a);
        // The immediate removal overtakes the queued one, and the tick must then find nothing left
        // to do; otherwise A would note a second exit or be stored twice.
        machine.SetRemoveStateImmediately(a);
        machine.Tick();

        Assert.Equal(["A in", "A out"], _diary.Lines);
        Assert.Single(machine.StoredStates);
    }

    [Fact]
    public void A_state_that_goes_during_the_walk_still_gets_its_step()
    {
        var machine = new MultiFiniteStateMachine<Diary>(_diary);
        var a = (Noted)machine.SetNextStateImmediately(typeof(A));
        // A removes B in the middle of the tick. B leaves at once, yet its step still follows, so
        // an update can run after OnExit.
        a.Update = () => machine.SetRemoveStateImmediately(typeof(B));
        machine.SetNextStateImmediately(typeof(B));
        machine.Tick();
        Assert.Equal(["A in", "B in", "A step", "B out", "B step"], _diary.Lines);
    }
}
