namespace Zanth;

/// <summary>A finite state machine. A transition is silently ignored when the next state's condition is false.</summary>
public sealed class FSM<T>
    where T : notnull
{
    readonly Dictionary<T, IState> mStates = [];
    event Action<T, T>? mOnStateChanged;

    public IState? CurrentState { get; private set; }
    public T CurrentStateId { get; private set; } = default!;
    public T PreviousStateId { get; set; } = default!;
    public long FrameCountOfCurrentState { get; private set; } = 1;
    public float SecondsOfCurrentState { get; private set; }

    public void AddState(T id, IState state) => mStates.Add(id, state);

    /// <summary>
    /// Returns the callback state of this id, and creates it if the id is new. Returns null if the id has a state of another class.
    /// </summary>
    public CustomState? State(T t)
    {
        if (!mStates.TryGetValue(t, out var state))
            mStates.Add(t, state = new CustomState());
        return state as CustomState;
    }

    /// <summary>Adds a listener that receives the previous and the new state id.</summary>
    public void OnStateChanged(Action<T, T> onStateChanged) => mOnStateChanged += onStateChanged;

    /// <summary>Enters a state without checking its condition and without exiting the current one.</summary>
    public void StartState(T t)
    {
        if (!mStates.TryGetValue(t, out var state))
            return;
        CurrentStateId = t;
        PreviousStateId = t;
        CurrentState = state;
        FrameCountOfCurrentState = 0;
        SecondsOfCurrentState = 0;
        state.Enter();
    }

    public void ChangeState(T t)
    {
        if (
            EqualityComparer<T>.Default.Equals(t, CurrentStateId)
            || !mStates.TryGetValue(t, out var next)
            || CurrentState == null
            || !next.Condition()
        )
            return;
        CurrentState.Exit();
        PreviousStateId = CurrentStateId;
        CurrentStateId = t;
        CurrentState = next;
        mOnStateChanged?.Invoke(PreviousStateId, t);
        FrameCountOfCurrentState = 1;
        SecondsOfCurrentState = 0;
        CurrentState?.Enter(); // A listener may have changed the state again.
    }

    public void Update()
    {
        CurrentState?.Update();
        FrameCountOfCurrentState++;
        SecondsOfCurrentState += Engine.Clock.Step;
    }

    [Unused]
    public void FixedUpdate() => CurrentState?.FixedUpdate();

    [Unused]
    public void OnGUI() => CurrentState?.OnGUI();

    /// <summary>Removes all states without calling Exit on the current one.</summary>
    public void Clear()
    {
        CurrentState = null;
        CurrentStateId = default!;
        mStates.Clear();
    }
}
