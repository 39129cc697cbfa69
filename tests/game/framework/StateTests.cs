/*
 * Drives a state machine over the Place keys and checks the order of its callbacks and what it
 * refuses. Home is a state class of its own, while Road and Closed are set up through callbacks;
 * they write to one shared diary, whose order is the evidence.
 */
namespace Pelvane.Tests;

public class StateTests
{
    enum Place
    {
        Home,
        Road,
        Closed,
        Nowhere,
    }

    sealed class Home(FSM<Place> fsm, List<string> diary) : AbstractState<Place, List<string>>(fsm, diary)
    {
        protected override void OnExit() => mTarget.Add("leave home");

        protected override void OnUpdate() => mFSM.ChangeState(Place.Road);
    }

    [Fact]
    public void A_change_leaves_tells_and_enters_and_refusals_change_nothing()
    {
        using var game = new GameWorld();
        var diary = new List<string>();
        var machine = new FSM<Place>();
        machine.AddState(Place.Home, new Home(machine, diary));
        machine.State(Place.Road)!.OnEnter(() => diary.Add("enter road"));
        machine.State(Place.Closed)!.OnCondition(() => false);
        machine.OnStateChanged((from, to) => diary.Add($"{from} to {to}"));
        Assert.Throws<ArgumentException>(() => machine.AddState(Place.Home, new CustomState()));
        // Road had no state and got one that takes callbacks; Home is already held by its own
        // class, so the same call gives null.
        Assert.Null(machine.State(Place.Home));

        // Until StartState has run, a change is ignored.
        machine.ChangeState(Place.Road);
        Assert.Null(machine.CurrentState);

        machine.StartState(Place.Home);
        // Three refusals: the state that is already current, one whose condition says no, and one
        // that was never added.
        foreach (var refused in (Place[])[Place.Home, Place.Closed, Place.Nowhere])
            machine.ChangeState(refused);
        Assert.Equal((Place.Home, Place.Home, 0), (machine.CurrentStateId, machine.PreviousStateId, machine.FrameCountOfCurrentState));
        Assert.Empty(diary);

        machine.Update();
        Assert.Equal(["leave home", "Home to Road", "enter road"], diary);
        Assert.Equal((Place.Road, Place.Home, 2), (machine.CurrentStateId, machine.PreviousStateId, machine.FrameCountOfCurrentState));

        // Clear runs no exit callback, so the diary stays at three entries, and Home can no longer
        // be entered.
        machine.Clear();
        machine.ChangeState(Place.Home);
        Assert.Null(machine.CurrentState);
        Assert.Equal(3, diary.Count);
    }
}
