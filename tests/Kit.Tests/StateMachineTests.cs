namespace Pivran.Tests.Core;

public sealed class StateMachineTests : IDisposable
{
    readonly Stage stage = new();
    readonly Machine machine = new SceneObject("game").Add<Machine>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Entering_the_current_state_again_ends_the_old_visit_quietly_and_only_the_new_one_finishes()
    {
        var state = new SlowState();
        machine.GotoState(state);
        stage.Advance(0.5);
        machine.GotoState(state);
        stage.Advance(2);

        Assert.Equal(1, state.Finished);
        stage.ExpectLogged("SlowState: Async task canceled by state token.");
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Destroying_the_machine_ends_the_visit()
    {
        var state = new SlowState();
        machine.GotoState(state);
        machine.Owner.Destroy();
        stage.Advance(2);

        Assert.Equal(0, state.Finished);
    }

    [Fact]
    public void A_step_that_the_end_of_a_visit_sets_off_lasts_no_longer_than_the_next_visit()
    {
        var state = new SlowState();
        machine.GotoState(state);
        CancellationToken late = default;
        state.Run(token =>
        {
            token.Register(() => state.Run(next => Wait.Seconds(9, late = next)).Forget());
            return Task.CompletedTask;
        }).Forget();

        machine.GotoState(state);
        Assert.False(late.IsCancellationRequested);
        machine.GotoState(new SlowState());

        Assert.True(late.IsCancellationRequested);
    }

    [Fact]
    public void A_cancellation_by_another_token_is_passed_on()
    {
        var step = new SlowState().Run(_ => Task.FromCanceled(new CancellationToken(canceled: true)));

        Assert.True(step.IsCanceled);
    }

    sealed class Machine : FSMSystem
    {
        public override void SetupStateData<T>(T data) => throw new NotSupportedException();
    }

    sealed class SlowState : AsyncFSMState
    {
        public int Finished { get; private set; }

        public Task Run(Func<CancellationToken, Task> step) => RunAsyncTask(step);

        public override void OnEnter()
        {
            base.OnEnter();
            Enter(StateCancellationToken).Forget();
        }

        async Task Enter(CancellationToken visit)
        {
            await RunAsyncTask(token => Wait.Seconds(1, token)).AwaitWithCancellationCheck(visit);
            Finished++;
        }
    }
}
