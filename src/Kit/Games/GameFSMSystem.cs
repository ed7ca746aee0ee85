/// <summary>
/// A game's machine as a table: each state under its name, with the type of the dependency record that it needs.
/// </summary>
public abstract class GameFSMSystem : FSMSystem, INeedsFullFrameRate
{
    TaggedLog log => field ??= new($"[{GetType().Name}]");

    readonly OrderedDictionary<string, (FSMState State, Func<Dependency, object?> Record)> states = [];

    /// <summary>Tells scenery the name of each state, just before it is entered.</summary>
    public event Action<string>? Entering;

    /// <summary>The name under which the current state was entered.</summary>
    public string? CurrentStateName { get; private set; }

    /// <summary>The machine that plays a game: the one on its root, or that of the layout which the root has spawned.</summary>
    public static GameFSMSystem? Of(SceneObject? game) =>
        game.OrNull()?.GetAllInChildren<GameFSMSystem>(includeInactive: true).LastOrDefault();

    public override void SetupStateData<T>(T data)
    {
        if (data is not Dependency dependency) return;
        foreach (var (state, record) in states.Values) state.SetUp(record(dependency)!);
    }

    /// <summary>A name without a state leaves the machine where it is. Some games use that; a misspelt name is an error.</summary>
    public override void GotoState(string eventName, object? data)
    {
        if (IsHalted) return;
        if (!states.TryGetValue(eventName, out var entry))
        {
            if (states.Keys.FirstOrDefault(name => Spelling.IsSlipFor(eventName, name)) is { } meant)
                log.Error($"There is no state '{eventName}'. Did you mean '{meant}'?");
            else
                log.Info($"There is no state '{eventName}' to enter.");
            return;
        }

        CurrentStateName = eventName;
        Entering?.Invoke(eventName);
        GotoState(entry.State, data);
    }

    /// <summary>Call it when waking. The name is a text or a member of the game's own enumeration.</summary>
    protected void Add<TDependency>(object name, GameState<TDependency> state) =>
        states.Add($"{name}", (state, dependency => dependency.GetStateData<TDependency>()));
}
