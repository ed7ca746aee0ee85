namespace Pivran.Engine.Tests;

/// <summary>A stage made in the constructor sets the frame loop's synchronization context before the test's body runs.</summary>
public sealed class StageAsFieldTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_test_can_end_while_the_result_of_a_worker_waits_for_the_next_frame()
    {
        Assert.Equal(1, stage.Await(Worker.Run(() => 1)));
        stage.Step();

        var job = Worker.Run(() => 2);
        MainThread.WaitForPost(TimeSpan.FromSeconds(30));
        Assert.False(job.IsCompleted);
    }

    [Fact]
    public void A_test_can_end_while_a_foreign_task_that_the_program_awaits_has_just_ended()
    {
        stage.Step();
        var resumed = false;
        var download = Download();

        MainThread.WaitForPost(TimeSpan.FromSeconds(30));
        Assert.False(resumed);

        async Task Download()
        {
            await Task.Run(() => Thread.Sleep(20));
            resumed = true;
        }
    }
}
