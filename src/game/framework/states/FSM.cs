namespace Zanth;

/// <summary>One state at a time. A change that the next state does not allow is refused without a word.</summary>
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

    /// <summary>The state to give callbacks to, made when the id is new. Null if the id has a state of another kind.</summary>
    public CustomState? State(T t)
    {
        if (!mStates.TryGetValue(t, out var state))
            mStates.Add(t, state = new CustomState());
        return state as CustomState;
    }

    /// <summary>Called with the previous and the new state.</summary>
    public void OnStateChanged(Action<T, T> onStateChanged) => mOnStateChanged += onStateChanged;

    /// <summary>Asks for no condition, and leaves no state.</summary>
    public void StartState(T t)
    {
        if (!mStates.TryGetValue(t, out var state))
            return;
        (CurrentStateId, PreviousStateId, CurrentState) = (t, t, state);
        (FrameCountOfCurrentState, SecondsOfCurrentState) = (0, 0);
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
        (PreviousStateId, CurrentStateId, CurrentState) = (CurrentStateId, t, next);
        mOnStateChanged?.Invoke(PreviousStateId, t);
        (FrameCountOfCurrentState, SecondsOfCurrentState) = (1, 0);
        CurrentState?.Enter(); // a listener may have moved on
    }

    public void Update()
    {
        CurrentState?.Update();
        FrameCountOfCurrentState++;
        SecondsOfCurrentState += Engine.Clock.Step;
    }

    public void FixedUpdate() => CurrentState?.FixedUpdate();

    public void OnGUI() => CurrentState?.OnGUI();

    /// <summary>Forgets all states without leaving the current one.</summary>
    public void Clear()
    {
        (CurrentState, CurrentStateId) = (null, default!);
        mStates.Clear();
    }
}
