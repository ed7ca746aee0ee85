using PivranBase.Observer;

/// <summary>
/// A state machine. It holds the current state and passes the frame on to it; its manager asks for every transition.
/// </summary>
public abstract class FSMSystem : Component
{
    /// <summary>An update of the current state has failed. It gets no more frames, and is left like any other.</summary>
    bool hasFailed;

    public FSMState? currentState { get; protected set; }

    /// <summary>The machine has left its last state and enters no other.</summary>
    public bool IsHalted { get; private set; }

    FSMState? Running => hasFailed ? null : currentState;

    /// <summary>Hands every state its record from the <see cref="Dependency"/> given.</summary>
    public abstract void SetupStateData<T>(T data);

    /// <summary>The transition by name; each machine knows its own names.</summary>
    public virtual void GotoState(string eventName, object? data) { }

    /// <summary>Leaves the current state and enters the new one, also when they are the same.</summary>
    public void GotoState(FSMState newState) => Switch(newState)?.OnEnter();

    /// <inheritdoc cref="GotoState(FSMState)"/>
    public void GotoState(FSMState newState, object? data) => Switch(newState)?.OnEnter(data);

    /// <summary>Leaves the current state for good.</summary>
    public void Halt()
    {
        var last = currentState;
        IsHalted = true;
        currentState = null;
        last?.OnExit();
    }

    protected virtual void OnSystemUpdate() { }

    protected virtual void OnSystemLateUpdate() { }

    protected virtual void OnSystemFixedUpdate() { }

    protected sealed override void OnFrame()
    {
        try
        {
            Running?.OnUpdate();
        }
        catch (Exception failure) when (currentState is IGivesUpOnFailure state)
        {
            Log.Exception(failure);
            hasFailed = true;
            state.GiveUp();
        }

        OnSystemUpdate();
    }

    protected sealed override void OnLateFrame()
    {
        Running?.OnLateUpdate();
        OnSystemLateUpdate();
    }

    protected sealed override void OnFixedStep()
    {
        Running?.OnFixedUpdate();
        OnSystemFixedUpdate();
    }

    protected override void OnDestroy() => currentState?.OnDestroy();

    protected override void OnPause(bool paused) => currentState?.OnApplicationPause(paused);

    FSMState? Switch(FSMState newState)
    {
        if (IsHalted) return null;
        currentState?.OnExit();
        hasFailed = false;
        return currentState = newState;
    }
}
