/*
 * Performs a scripted scene as one asynchronous sequence, from the entrance through the question,
 * the drag and the cheering to the closing celebration. Perform awaits the steps in order under
 * the component's destroy token, so that leaving the scene ends the play at its current wait.
 * Helpers that report through callbacks are wrapped in tasks to fit in. The replay button is
 * hidden during a performance, which keeps two from running on the same actors.
 */
using Pivran.Game.Helper;
using PivranBase.EndGame;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Tools.Widgets;

/// <summary>A little play for the shared cast: Zur asks, the hand drags the apple to its place, and everybody cheers.</summary>
public sealed class TheatreScene : Component
{
    [Scene] SkeletonGraphic zur;
    [Scene] SceneObject wings, spot, branch, apple, place, word;
    [Scene] GuidingController hand;
    [Scene] FireworkController firework;
    [Scene] EndGameController celebration;
    [Scene] Button again;
    [Scene] AudioClip music, question, answer, landing, bang, right;

    protected override void OnStart()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PLAY_MUSIC, music, volume: 0.6f, loop: true));
        again.Clicked += () => Perform(DestroyToken).Forget();
        Perform(DestroyToken).Forget();
    }

    protected override void OnDestroy() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));

    async Task Perform(CancellationToken curtain)
    {
        again.Owner.SetActive(false);
        // Undoes the end of the last performance, where the word is at full size and the apple
        // lies in its place.
        word.Scale = Vector2.Zero;
        apple.Position = branch.Position;

        await Enter(curtain);
        await Say(question, curtain);
        zur.Play("pointRight", loop: true);
        // DragApple takes no token, so WaitAsync lets the play stop waiting when the scene is
        // destroyed.
        await DragApple().WaitAsync(curtain);
        await Rejoice(curtain);
        await Say(answer, curtain);
        await Celebrate().WaitAsync(curtain);

        zur.Play("end");
        zur.Queue("idle", loop: true);
        again.Owner.SetActive(true);
    }

    async Task Enter(CancellationToken curtain)
    {
        zur.Play("run", loop: true);
        await zur.Owner.MoveTo(spot.Position, 1.2f).From(wings.Position).Eased(Ease.Linear).Await(curtain);
        await SpineAnimationHelper.PlayAnimationAsync(zur, "stop", cancellationToken: curtain);
    }

    async Task Say(AudioClip line, CancellationToken curtain)
    {
        zur.Play("talk", loop: true);
        await PlayAudioHelper.PlayAudio(line, curtain);
        zur.Play("idle", loop: true);
    }

    Task DragApple()
    {
        var done = new TaskCompletionSource();
        hand.SetActive(true);
        // The task ends when the hand reports the finish. SetResult throws if called twice, so
        // each drag needs its own source.
        hand.Drag(apple.Position, place.Position, 1.6f, onProgress: at => apple.Position = at, onFinish: done.SetResult);
        return done.Task;
    }

    Task Rejoice(CancellationToken curtain)
    {
        PlayAudioHelper.PlayAudio(landing);
        PlayAudioHelper.PlayAudio(right);
        apple.PunchScale(0.3f, 0.5f, vibrato: 4);
        word.ScaleTo(1, 0.4f).Eased(Ease.OutBack);

        firework.SetPosition(place.Position);
        firework.SetActive(true);
        firework.PlayAnimation(isLoop: false, () => PlayAudioHelper.PlayAudio(bang), () => firework.SetActive(false));
        // Only Zur's animation is awaited; the sounds, the scaling and the firework run beside it.
        return SpineAnimationHelper.PlayAnimationAsync(zur, "correct", cancellationToken: curtain);
    }

    async Task Celebrate()
    {
        var done = new TaskCompletionSource();
        celebration.SetActive(true);
        celebration.PlayAnimation(null, done.SetResult);
        await done.Task;
        // Cancelling WaitAsync abandons the waiting, not this method, so it may resume after
        // destruction.
        if (!IsDestroyed) celebration.SetActive(false);
    }
}
