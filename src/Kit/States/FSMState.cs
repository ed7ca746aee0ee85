/// <summary>One state of a machine. The same object serves every visit.</summary>
public abstract class FSMState
{
    /// <summary>Receives the state's dependency record, once, before the first visit.</summary>
    public abstract void SetUp(object data);

    public virtual void OnEnter() { }

    /// <summary>The entry with data. It does not call the one without.</summary>
    public virtual void OnEnter(object? data) { }

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnFixedUpdate() { }

    public virtual void OnExit() { }

    /// <summary>The machine is destroyed while this state is current. No exit comes.</summary>
    public virtual void OnDestroy() { }

    public virtual void OnApplicationPause(bool pause) { }
}
