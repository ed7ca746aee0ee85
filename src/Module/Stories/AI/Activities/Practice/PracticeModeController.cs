using PivranBase.Record;

namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// The lights go out, and Zur shines his torch on the hard words of a sentence, one by one. The child hears each and says it;
/// a word is done when it is right, or has failed twice.
/// </summary>
public sealed class PracticeModeController : Component, IDragHandler
{
    const float RECORDING_DURATION_MULTIPLIER = 4, SCORE_THRESHOLD = 60;
    const float DELAY_BEFORE_PLAY_AUDIO = 0.5f, DELAY_BEFORE_RECORDING = 0.5f;
    const int MAX_FAIL_COUNT = 2, SecondsWithoutAudio = 12;
    const string Tag = "PracticeModeController:";

    static readonly TaggedLog log = new(Tag);

    [Scene] SceneObject practiceContainer;
    [Scene] Text practiceText;
    [Scene] Button skipButton;
    [Scene] PracticeSpotlight spotlight;
    [Scene] AudioRecorderController recordingController;
    [Scene] ReadingFeedback feedback;
    [Scene] TextAsset practiceAnimationJson;

    AIStoryBookController bookController;
    List<AIWord> criticalWords = [];

    /// <summary>Of the words, or of the leave-taking that a skip puts in their place.</summary>
    ActivityVisit? run;

    /// <summary>The last word is done, or the child has skipped the rest.</summary>
    public event Action? OnPracticeCompleted;

    public bool IsActive => run is not null;
    public AIWord? CurrentWord { get; private set; }

    public static int RecordSecondsFor(AIWord word) =>
        word.MainAudio is { } clip ? (int)MathF.Ceiling(clip.Length * RECORDING_DURATION_MULTIPLIER) : SecondsWithoutAudio;

    public void Initialize(AIStoryBookController book, List<AIWord> words)
    {
        bookController = book;
        criticalWords = words;
        skipButton.Clicked += Skip;
        practiceContainer.SetActive(false);
        log.Info($"Initialized with {words.Count} critical words");
    }

    public void StartPracticeMode()
    {
        if (criticalWords is [])
        {
            log.Warning("No critical words to practice, skipping practice mode");
            OnPracticeCompleted?.Invoke();
            return;
        }

        practiceContainer.SetActive(true);
        skipButton.Owner.SetActive(true);
        bookController.ShowZur(bookController.PracticeZurController);
        bookController.ZurAnimator.LoadAnimationData(practiceAnimationJson);
        spotlight.HandTo(bookController.PracticeZurController);
        recordingController.Initialize();
        recordingController.RecordReadyAction = () => log.Info("Recording ready - microphone started");
        Practise(NewRun()).OrLog($"{Tag} Practice flow cancelled").Forget();
    }

    /// <summary>Closes the practice at once, without completing it.</summary>
    public void EndPracticeMode()
    {
        run?.End();
        run = null;
        CurrentWord = null;
        recordingController.ResetSession();
        spotlight.TakeBack();
        practiceContainer.SetActive(false);
    }

    public void SetPaused(bool isPaused)
    {
        if (run is null) return;
        run.IsPaused = isPaused;
        if (isPaused) recordingController.ResetSession();
    }

    /// <summary>Drags end here, so that the book cannot be turned in the dark.</summary>
    public void OnDrag(PointerEvent pointer) => pointer.Used = true;

    protected override void OnDestroy() => run?.End();

    ActivityVisit NewRun()
    {
        run?.End();
        return run = new ActivityVisit(bookController.ZurAnimator)
        {
            Waiting = ZurAnimationState.PracticeIdle, Talking = ZurAnimationState.Pronounce,
        };
    }

    async Task Practise(ActivityVisit visit)
    {
        await visit.Watch(ZurAnimationState.Intro);
        foreach (var (index, word) in criticalWords.Index())
        {
            if (index > 0)
            {
                log.Info("Playing EndPractice animation before next word");
                await visit.Watch(ZurAnimationState.EndPractice);
                log.Info("Playing StartPractice animation");
            }

            await visit.Watch(ZurAnimationState.StartPractice);
            log.Info($"Showing word {index + 1}/{criticalWords.Count}: '{word.Text}'");
            CurrentWord = word;
            await PractiseWord(word, visit);
            HidePracticeElements();
        }

        await CompletePractice(visit);
    }

    async Task PractiseWord(AIWord word, ActivityVisit visit)
    {
        for (var currentWordFailCount = 1; currentWordFailCount <= MAX_FAIL_COUNT; currentWordFailCount++)
        {
            log.Info(currentWordFailCount == 1 ? "Step 1 - Showing practice text" : "Retrying current word");
            practiceText.Value = word.Text;
            visit.Show(ZurAnimationState.PracticeIdle);
            ShowPracticeElements();

            log.Info("Step 2 - Playing word audio");
            await PlayCurrentWordAudio(word, visit);
            await visit.Rest(DELAY_BEFORE_RECORDING);

            log.Info("Step 3 - Starting recording");
            var utterance = await Utterance.Record(recordingController, visit, () => StartRecording(word));
            var isCorrect = Judge(utterance, word);
            if (utterance.Error is not null)
                log.Info($"Recording error counted as fail {currentWordFailCount}/{MAX_FAIL_COUNT}");
            if (utterance.Result is not null)
                await feedback.PlayFeedbackAsync(isCorrect, visit).OrLog($"{Tag} Feedback flow was cancelled");
            if (isCorrect) return;
            log.Info($"Word failed {currentWordFailCount}/{MAX_FAIL_COUNT} times");
        }

        log.Info("Max fail count reached, moving to next word");
    }

    static async Task PlayCurrentWordAudio(AIWord word, ActivityVisit visit)
    {
        if (word.MainAudio is null)
        {
            log.Warning("No audio for current word");
            return;
        }

        await visit.Rest(DELAY_BEFORE_PLAY_AUDIO);
        await visit.Hear(word.MainAudio);
        log.Info($"Audio playback completed ({word.MainAudio.Length}s)");
    }

    void StartRecording(AIWord word)
    {
        var seconds = RecordSecondsFor(word);
        recordingController.InitData(seconds, word.Text);
        recordingController.InitSession();
        recordingController.EnableManualRecording();
        recordingController.StartRecord();
        log.Info($"Recording started for '{word.Text}' (duration: {seconds}s)");
    }

    /// <summary>A recording that brings no score counts as a failed attempt, so that the practice always moves on.</summary>
    bool Judge(Utterance utterance, AIWord word)
    {
        if (utterance.Result is not { } result)
        {
            log.Error(utterance.Error is { } error
                ? $"Recording error: {error}"
                : "Received null response from recorder");
            return false;
        }

        log.Info("Recording result received");
        log.Info($"Recording score: {result.score}, Sentence: {result.sentence}");
        practiceText.Value = result.GetHighlight(word.Text);
        return result.IsCorrect(SCORE_THRESHOLD);
    }

    void Skip()
    {
        log.Info("Skip button clicked, completing practice");
        var farewell = NewRun();
        bookController.ReadingModeController.Resume();
        recordingController.ResetSession();
        log.Info("Recording stopped due to skip");
        HidePracticeElements();
        CompletePractice(farewell).Forget();
    }

    async Task CompletePractice(ActivityVisit visit)
    {
        log.Info("All critical words completed!");
        skipButton.Owner.SetActive(false);
        await visit.Watch(ZurAnimationState.End);
        EndPracticeMode();
        bookController.HideZur();
        log.Info("Invoking OnPracticeCompleted event");
        OnPracticeCompleted?.Invoke();
    }

    void ShowPracticeElements()
    {
        log.Info("ShowPracticeElements called");
        spotlight.SetLit(true);
    }

    void HidePracticeElements()
    {
        log.Info("HidePracticeElements called");
        spotlight.SetLit(false);
    }
}
