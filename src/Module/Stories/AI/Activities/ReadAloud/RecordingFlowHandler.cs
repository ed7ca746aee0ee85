using Pivran.Support.PermissionService;
using PivranBase.Record;

namespace Pivran.Manager.Story.AIStory;

/// <summary>Reads a sentence to the child, and lets the child read it until it is right or the attempts are used up.</summary>
/// <param name="onBeforeStartRecording">Takes the score's colours off the sentence.</param>
sealed class RecordingFlowHandler(
    AudioRecorderController audioRecorder, RecordingActivityData data, Text sentenceText, ReadingFeedback feedback,
    float delayBeforeRecording, Action onBeforeStartRecording)
{
    const int ScoreThreshold = 60, MaxAttempts = 2, RecordSeconds = 10;
    const float RetryDelay = 0.5f;
    const string Tag = "RecordingFlowHandler:";

    static readonly TaggedLog log = new(Tag);

    /// <summary>The recordings that were begun. Once they are used up, each further run has one.</summary>
    public int RecordAttempt { get; set; }

    /// <summary>False if the child needs practice. A child who cannot be heard or scored is let through.</summary>
    public async Task<bool> StartFlowAsync(ActivityVisit visit)
    {
        await PlayInitialNarrationAsync(visit);
        await visit.Rest(delayBeforeRecording);
        if (PermissionService.IsMicrophoneRefused) return true;

        while (true)
        {
            RecordAttempt++;
            if (ScoreOf(await Utterance.Record(audioRecorder, visit, () => StartRecording(visit))) is not { } result)
            {
                visit.Show(ZurAnimationState.Idle);
                return true;
            }

            var isCorrect = result.score >= ScoreThreshold;
            sentenceText.Value = result.GetHighlight(data.SentenceToRead!);
            await feedback.PlayFeedbackAsync(isCorrect, visit).OrLog($"{Tag} Feedback flow was cancelled.");
            if (isCorrect || RecordAttempt >= MaxAttempts) return isCorrect;
            await visit.Rest(RetryDelay);
        }
    }

    static SpeechResponseData? ScoreOf(Utterance utterance)
    {
        log.Info("Processing recording result.");
        var report = $"{Tag} OnErrorRecord called with error type: {utterance.Error}";
        if (utterance.Error == RecorderErrorType.NETWORK) Log.Warning(report);
        else if (utterance.Error is not null) Log.Error(report);
        else if (utterance.Result is { } result)
            log.Info($"Score: {result.score}, Sentence: {result.sentence}");
        else log.Error("Received null response or response data from audioRecorder.");
        return utterance.Result;
    }

    async Task PlayInitialNarrationAsync(ActivityVisit visit)
    {
        await visit.GoOn();
        if (data.SampleAudio is null) return;
        visit.Show(ZurAnimationState.Play);
        await visit.Hear(data.SampleAudio);
        await visit.Until(visit.StopTalking);
    }

    void StartRecording(ActivityVisit visit)
    {
        log.Info("StartRecording called.");
        onBeforeStartRecording();
        audioRecorder.InitData(RecordSeconds, data.SentenceToRead!);
        audioRecorder.InitSession();
        audioRecorder.StartRecord();
        visit.Show(ZurAnimationState.Listen);
    }
}
