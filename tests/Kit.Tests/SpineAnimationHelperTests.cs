using static Pivran.Game.Helper.SpineAnimationHelper;

namespace Pivran.Kit.Tests;

public sealed class SpineAnimationHelperTests : IDisposable
{
    readonly Stage stage = new();
    readonly SkeletonGraphic zur;

    public SpineAnimationHelperTests() => zur = stage.OpenText("""<SkeletonGraphic data="zur"/>""").Require<SkeletonGraphic>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_wait_ends_with_its_animation_at_once_for_a_loop_and_as_cancelled_when_replaced()
    {
        Assert.True(PlayAnimationAsync(zur, "idle", loop: true).IsCompletedSuccessfully);

        var replaced = PlayAnimationAsync(zur, "jump");
        stage.Advance(0.85);
        Assert.Equal("wave", stage.Await(PlayAnimationAsync(zur, "wave")).Animation.Name);
        Assert.True(replaced.IsCanceled);
    }

    [Fact]
    public void Bad_input_fails_the_task_not_the_call_and_sets_nothing()
    {
        Assert.IsType<ArgumentNullException>(PlayAnimationAsync(null, "idle").Exception?.InnerException);
        Assert.IsType<ArgumentNullException>(PlayAnimationAsync(zur, null).Exception?.InnerException);
        Assert.True(PlayAnimationAsync(zur, "idle", cancellationToken: new(canceled: true)).IsCanceled);
        Assert.Empty(stage.Errors);

        Assert.IsType<InvalidOperationException>(PlayAnimationAsync(zur, "juggle").Exception?.InnerException);
        Assert.Null(PlayAnimation(zur, "idle", loop: false, trackIndex: -1));
        Assert.Equal(2, stage.Errors.Count);
        Assert.Null(zur.CurrentAnimation);
    }

    [Fact]
    public void A_sequence_skips_what_is_missing_and_a_cancellation_ends_it_inside_the_call_while_the_animation_plays_on()
    {
        using var visit = new CancellationTokenSource();
        var sequence = PlayAnimationSequenceAsync(zur, ["nod", null, "juggle", "wave", "jump"],
            speed: 2, cancellationToken: visit.Token);
        stage.Advance(0.5);
        visit.Cancel();
        Assert.True(sequence.IsCanceled);

        stage.Advance(3);
        Assert.Equal(("wave", 2f), (zur.CurrentAnimation, zur.TimeScale));
        stage.ExpectLogged("Sequence canceled while playing 'wave'.");
        stage.ExpectNoErrors();
    }
}
