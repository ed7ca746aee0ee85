using Pivran.Game.Helper;

namespace Pivran.Manager.Story.Shared;

// The cup after the story's last task, and the return that follows it by itself.
public abstract partial class BaseStoryDetailScreenController
{
    const float SHOW_CUP_NAVIGATION_DELAY_SECONDS = 2;

    [Scene] AudioClip? showCupAudio;

    CancellationTokenSource? showCupNavigationCancellationTokenSource;

    public void CancelShowCupNavigationDelay()
    {
        showCupNavigationCancellationTokenSource?.Cancel();
        showCupNavigationCancellationTokenSource?.Dispose();
        showCupNavigationCancellationTokenSource = null;
    }

    /// <summary>Goes back when the delay and the cup's sound are both over.</summary>
    protected void StartShowCupNavigationDelay()
    {
        // Inside a lesson the next activity takes the cup's place, and the cup waits for another end of the story.
        if (typePlayStory != TYPE_PLAY_STORY.STORY_IN_LESSON)
            Cup?.NoteShown();
        AfterCup(PlayShowCupAudioAsync, then: GoBack).Forget();
    }

    /// <summary>For the journey, which shows a cup of its own when Zur has come to it: only reports, and stays.</summary>
    protected void StartShowCupNavigationDelayABTest() => AfterCup(_ => Task.CompletedTask, then: PushEventLearn).Forget();

    protected virtual Task PlayShowCupAudioAsync(CancellationToken cancel) =>
        showCupAudio == null ? Task.CompletedTask : PlayAudioHelper.PlayAudio(showCupAudio, cancel);

    async Task AfterCup(Func<CancellationToken, Task> sound, Action then)
    {
        CancelShowCupNavigationDelay();
        showCupNavigationCancellationTokenSource = new();
        var cancel = showCupNavigationCancellationTokenSource.Token;

        await Task.WhenAll(Wait.Seconds(SHOW_CUP_NAVIGATION_DELAY_SECONDS, cancel), sound(cancel));
        if (!cancel.IsCancellationRequested && currentState == StoryDetailScreenState.ShowCup)
            then();
    }
}
