using Pivran.Course;
using PivranBase.Observer;

namespace Pivran.Tests.App;

/// <summary>The module's real scene, boot and manager, with probes in place of the homes and the content states.</summary>
public abstract class AppTest : IDisposable
{
    protected readonly Stage stage = new();

    /// <summary>What happened to the probes, such as "enter HomeStory".</summary>
    protected readonly List<string> visits = [];

    /// <summary>The data with which a probe was last entered.</summary>
    protected object? enteredWith;

    protected ScriptedHost Host => stage.Host;
    protected StateName Current => stage.App.CurrentStateName;

    public virtual void Dispose() => stage.Dispose();

    protected static void Request(StateName name, StateStatus status = StateStatus.Start, object? data = null) =>
        ObserverManager.TriggerEvent(new StateChannel(name, status, data));

    protected void Start(TestServer? server = null)
    {
        stage.StartModule(server);
        StateName[] real = [StateName.None, StateName.CheckInitSystem, StateName.GetDataFlutter, StateName.CheckUpdateData];
        foreach (var name in Enum.GetValues<StateName>().Except(real))
            stage.App.Add(name, () => new Probe(this, name));
    }

    sealed class Probe(AppTest test, StateName name) : FSMState
    {
        public override void SetUp(object data) { }

        public override void OnEnter(object? data)
        {
            test.visits.Add($"enter {name}");
            test.enteredWith = data;
        }

        public override void OnExit() => test.visits.Add($"exit {name}");

        public override void OnDestroy() => test.visits.Add($"destroy {name}");
    }
}
