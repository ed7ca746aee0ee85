/// <summary>
/// The one entry of a game, and the only part that picks its next state. The other parts lie on the same object.
/// </summary>
public abstract class GameManager : Component
{
    protected FSMSystem fSMSystem;
    protected Dependency dependency;
    protected Adapter adapter;

    /// <summary>Empty in games that route no named events.</summary>
    protected Navigator navigator;

    /// <summary>Starts the game with its content. Called once, after the awaited creation of the game's object.</summary>
    public virtual void SetData<T>(T data) { }

    protected override void OnWake()
    {
        fSMSystem = Owner.Get<FSMSystem>()!;
        dependency = Owner.Get<Dependency>()!;
        adapter = Owner.Get<Adapter>()!;
        navigator = Owner.Get<Navigator>()!;
    }
}
