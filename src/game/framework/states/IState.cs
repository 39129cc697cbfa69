/*
 * Defines what FSM calls on a state, and two ways to supply it: a subclass of AbstractState or the
 * callbacks of CustomState. ChangeState asks Condition first, then calls Exit on the old state and
 * Enter on the new one, while StartState calls only Enter.
 */
namespace Zanth;

public interface IState
{
    /// <summary>Whether the state may be entered now.</summary>
    bool Condition();
    void Enter();
    /// <summary>
    /// Runs before FSM counts the frame, so the first call after ChangeState sees a frame count of
    /// 1, and after StartState 0.
    /// </summary>
    void Update();
    void FixedUpdate();
    void OnGUI();
    /// <summary>
    /// CurrentStateId still names this state here, because FSM switches only afterwards.
    /// </summary>
    void Exit();
}

/// <summary>Base class of a state, with its state machine and the object that it controls.</summary>
public abstract class AbstractState<TStateId, TTarget>(FSM<TStateId> fsm, TTarget target) : IState
    where TStateId : notnull
{
    protected readonly FSM<TStateId> mFSM = fsm;
    protected readonly TTarget mTarget = target;

    bool IState.Condition() => OnCondition();

    void IState.Enter() => OnEnter();

    void IState.Update() => OnUpdate();

    void IState.FixedUpdate() => OnFixedUpdate();

    void IState.Exit() => OnExit();

    public virtual void OnGUI() { }

    protected virtual bool OnCondition() => true;

    protected virtual void OnEnter() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnFixedUpdate() { }

    protected virtual void OnExit() { }
}

/// <summary>A state that is built from callbacks.</summary>
public sealed class CustomState : IState
{
    /// <summary>
    /// A callback that stays null is skipped.
    /// </summary>
    Func<bool>? mOnCondition;
    Action? mOnEnter,
        mOnUpdate,
        mOnFixedUpdate,
        mOnGUI,
        mOnExit;

    [Unused]
    public CustomState OnCondition(Func<bool> onCondition)
    {
        mOnCondition = onCondition;
        return this;
    }

    [Unused]
    public CustomState OnEnter(Action onEnter)
    {
        mOnEnter = onEnter;
        return this;
    }

    /// <summary>
    /// Replaces an earlier callback instead of adding to it. Returning the state allows chains such
    /// as State(id).OnEnter(a).OnUpdate(b).
    /// </summary>
    public CustomState OnUpdate(Action onUpdate)
    {
        mOnUpdate = onUpdate;
        return this;
    }

    [Unused]
    public CustomState OnFixedUpdate(Action onFixedUpdate)
    {
        mOnFixedUpdate = onFixedUpdate;
        return this;
    }

    [Unused]
    public CustomState OnGUI(Action onGUI)
    {
        mOnGUI = onGUI;
        return this;
    }

    [Unused]
    public CustomState OnExit(Action onExit)
    {
        mOnExit = onExit;
        return this;
    }

    /// <summary>
    /// Without a condition callback the state may always be entered.
    /// </summary>
    bool IState.Condition() => mOnCondition?.Invoke() ?? true;

    void IState.Enter() => mOnEnter?.Invoke();

    void IState.Update() => mOnUpdate?.Invoke();

    void IState.FixedUpdate() => mOnFixedUpdate?.Invoke();

    void IState.OnGUI() => mOnGUI?.Invoke();

    void IState.Exit() => mOnExit?.Invoke();
}
