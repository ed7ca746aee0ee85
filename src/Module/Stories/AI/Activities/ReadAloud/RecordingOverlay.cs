namespace Pivran.Manager.Story.AIStory;

/// <summary>Reading aloud over a story page, whose last sentence flies into the one to read.</summary>
public sealed class RecordingOverlay : ActivityOverlay
{
    static readonly TaggedLog log = new("[RecordingOverlay]");

    [Scene] ReadAloudActivity activity;

    /// <summary>The panel behind the sentence.</summary>
    [Scene] SceneObject sentenceTextContainer;

    [Scene] RecordingOverlayAnimationConfig config = new();

    RecordingOverlayAnimator animator;

    public bool IsPracticeModeActive => activity.IsPracticeModeActive;

    protected override PageActivity Activity => activity;

    public override void Initialize(AIStoryPageData pageData, AIStoryBookController book, StoryPage page)
    {
        Owner.Size = page.Owner.Size;
        base.Initialize(pageData, book, page);
        animator = new(page, activity.SentenceText, activity.QuestionImage, sentenceTextContainer, config, Owner);
        activity.Entrance = Enter;
    }

    public override void OnPageWillDisappear()
    {
        animator.KillSequences();
        animator.RestoreUIState();
        base.OnPageWillDisappear();
    }

    /// <summary>An entrance that fails must not cost the activity.</summary>
    async Task Enter(CancellationToken cancel)
    {
        var hasText = StoryPage.GetLastTextBlock() is { WordData.Text.Length: > 0 };
        Log.Info($"RecordingOverlay: Using {(hasText ? "character fly animation" : "standard animation (no last text block)")}");
        try
        {
            await (hasText
                ? animator.AnimateCharacterSequenceAsync(cancel)
                    .OrLog("RecordingOverlayAnimator: Character animation sequence was cancelled")
                : animator.AnimateStandardEntry(cancel));
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            log.Error($"{(hasText ? "Character animation" : "Animation")} error: {failure.Message}");
            animator.KillSequences();
            animator.RestoreUIState();
        }

        cancel.ThrowIfCancellationRequested();
    }
}
