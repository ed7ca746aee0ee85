using Pivran.Course;
using Pivran.Support.NativeBridge;
using PivranBase.Guiding;
using PivranBase.Record;

namespace Pivran.Manager.Story.Shared;

public enum DraggableMicButtonState { ReadyToRecord, ReadyToRecordWithReplayButton, Recording }

/// <summary>
/// The microphone panel of the speaking mode, which the child can drag about. It records one sentence at a tap,
/// shows the score, and is ready for the next attempt.
/// </summary>
public sealed class SpeakingInteractionController : Component, IDragHandler
{
    const string Tag = "DraggableMicButton:";

    /// <summary>Seconds between the end of an attempt and what follows from it.</summary>
    const float AnswerDelay = 0.5f;

    /// <summary>Before the hand comes.</summary>
    const float IdleSeconds = 7;

    /// <summary>The child may take this many times as long as the narrator.</summary>
    const float Patience = 2;

    /// <summary>Seconds. A child who takes a breath first needs them even for "Hello!".</summary>
    const int LeastTime = 3;

    /// <summary>In screen units. So far the finger of a child may slip who holds the microphone while speaking.</summary>
    const float SpeakingSlip = 4 * Input.TapSlip;

    static readonly TaggedLog log = new(Tag);

    [Scene] AudioRecorderController recorderController;
    [Scene] CanvasGroup canvasGroup;
    [Scene] float fadeDuration = 0.2f;
    [Scene] ReplayRecordedAudioButton replayRecordedAudioButton;

    /// <summary>Covers all of the screen but the panel.</summary>
    [Scene] CanvasGroup inputBlocker;

    [Scene] SpeakButton recordPlayButton;
    [Scene] ScoredSentence scoredSentence;

    /// <summary>Taps the microphone for a child who waits for more after the narrator.</summary>
    [Scene] GuidingController hand;

    /// <summary>Where it taps, in shares of the microphone's width and height.</summary>
    [Scene] Vector2 handPlace = new(0.22f, 0.62f);

    readonly IdleTimer idle = new(IdleSeconds);

    string currentText = "";
    float currentAudioDuration;

    /// <summary>For the present sentence.</summary>
    float? earnedScore;

    /// <summary>Waits to show how the last attempt ended. A new sentence or a new attempt makes that void.</summary>
    Routine? pendingAnswer;

    public event Action<float>? OnScoreReceived;

    /// <summary>Runs when the microphone has really begun to listen.</summary>
    public Action? OnRecordStartAction { get; set; }

    /// <summary>Runs before the child's recording is played back.</summary>
    public Action? OnReplayRequest { get; set; }

    /// <summary>A film speaks. The hand waits for it as for any other narrator.</summary>
    public bool IsFilmPlaying { get; set; }

    public DraggableMicButtonState CurrentState { get; private set; }
    public AudioClip? LastRecordedClip => recorderController.GetAudioClip();

    /// <summary>Connects to the scoring server.</summary>
    public void InitializeAudioRecorderControlelr() => recorderController.Initialize();

    public void EnableAudioRecorder(string? text, float audioDuration)
    {
        earnedScore = null;
        SetState(DraggableMicButtonState.ReadyToRecord);
        PrepareForNewRecording(text, audioDuration);
    }

    /// <summary>Gets ready for a sentence, and shows what the child has earned for it already.</summary>
    public void OfferSentence(string? text, float audioDuration, TextBlockRecord? earlier)
    {
        if (earlier is null)
        {
            EnableAudioRecorder(text, audioDuration);
            return;
        }

        SetReplayAudioClip(earlier.RecordedClip);
        ShowScoreResult(earlier.Score, animationOnly: true);
        PrepareForNewRecording(text, audioDuration);
    }

    /// <param name="audioDuration">How long the narrator takes for the text, in seconds.</param>
    public void PrepareForNewRecording(string? text, float audioDuration)
    {
        if (string.IsNullOrEmpty(text))
        {
            log.Error("Cannot prepare for recording without text.");
            return;
        }

        pendingAnswer?.Stop();
        currentText = text;
        currentAudioDuration = audioDuration;
        recorderController.InitData(Math.Max(LeastTime, (int)MathF.Ceiling(Patience * audioDuration)), text);
        recorderController.InitSession();
        recorderController.EnableManualRecording();
        recordPlayButton.Owner.SetActive(true);
    }

    /// <summary>Where there is nothing to say: the panel goes, and gives up what it was doing for the sentence before.</summary>
    public void DisableAudioRecorder()
    {
        pendingAnswer?.Stop();
        recorderController.ResetSession();
        SetState(DraggableMicButtonState.ReadyToRecord);
        SetVisibility(false);
    }

    public void SetState(DraggableMicButtonState state)
    {
        CurrentState = state;
        inputBlocker.BlocksTouches = state == DraggableMicButtonState.Recording;
        if (state != DraggableMicButtonState.Recording)
            SetVisibility(true);
        if (state != DraggableMicButtonState.ReadyToRecordWithReplayButton)
            HideScore();
    }

    public void SetVisibility(bool visible)
    {
        canvasGroup.KillTweens();
        SetTouchable(false);
        canvasGroup.FadeTo(visible ? 1 : 0, fadeDuration).Eased(Ease.Linear).OnComplete(() => SetTouchable(visible));
        if (!visible)
            scoredSentence.Hide();
    }

    public void HideImmediately()
    {
        canvasGroup.KillTweens();
        canvasGroup.Alpha = 0;
        SetTouchable(false);
        HideScore();
    }

    /// <summary>Shows a score that was earned earlier; only the sentence that was just read has its words coloured.</summary>
    public void ShowScoreResult(float score, bool animationOnly)
    {
        earnedScore = score;
        scoredSentence.Hide();
        replayRecordedAudioButton.ShowWithScore(score, animationOnly);
        SetState(DraggableMicButtonState.ReadyToRecordWithReplayButton);
    }

    public void CancelCurrentFeedback() => replayRecordedAudioButton.CancelFeedbackPlayback();

    public void SetReplayAudioClip(AudioClip? clip) => replayRecordedAudioButton.SetAudioClip(clip);

    public void OnDragBegin(PointerEvent pointer) => recordPlayButton.LetGo();

    public void OnDrag(PointerEvent pointer)
    {
        if (Vector2.Distance(pointer.PressPosition, pointer.Position) > SpeakingSlip)
            GiveUpHeldAttempt();
        if (Owner.GetInParents<Canvas>() is not { } canvas || Owner.Parent is not { Rect: var area })
            return;

        var wanted = Owner.LocalPosition + pointer.Movement / canvas.ScaleFactor;
        Owner.LocalPosition = Vector2.Clamp(wanted, area.Min - Owner.Rect.Min, area.Max - Owner.Rect.Max);
    }

    // At wake and not at start: a mode may arm or hide the panel in the very frame in which it is first shown.
    protected override void OnWake()
    {
        recorderController.RecordReadyAction = HandleRecordReady;
        recorderController.RecordResultRecevicedAction = OnResultReceived;
        recorderController.RecordErrorAction = OnErrorRecord;
        replayRecordedAudioButton.OnPlayButtonClicked += HandleReplayButtonClicked;
        recordPlayButton.Clicked += HandleRecordPlayButtonClicked;
        SetState(DraggableMicButtonState.ReadyToRecord);
    }

    /// <summary>Time stands still behind another window, where an attempt would keep the microphone open for ever.</summary>
    protected override void OnFrame()
    {
        if (AppVisibilityState.IsHidden && Microphone.IsRecording) GiveUpAttempt();
        ShowHandInTime();
    }

    protected override void OnDestroy()
    {
        recorderController.RecordReadyAction = null;
        recorderController.RecordResultRecevicedAction = null;
        recorderController.RecordErrorAction = null;
    }

    void ShowHandInTime()
    {
        var isWaiting = CurrentState == DraggableMicButtonState.ReadyToRecord && canvasGroup.Interactable && !ControlMenu.IsOpen
            && recordPlayButton.Owner.ActiveSelf && !IsFilmPlaying && SoundManager.Existing?.isFxPlaying() != true;
        if (!isWaiting) idle.Reset();

        if (!isWaiting || Input.IsFingerActive) hand.SetActive(false);
        else if (!hand.Owner.ActiveSelf && idle.Tick())
        {
            hand.SetActive(true);
            hand.Tap(recordPlayButton.Owner.WorldBounds.PointAt(handPlace));
        }
    }

    /// <summary>Who drags the panel away does not mean to speak, even if the finger lay on the microphone for a moment.</summary>
    void GiveUpHeldAttempt()
    {
        var isStarting = !recordPlayButton.Owner.ActiveSelf && CurrentState != DraggableMicButtonState.Recording;
        if (recordPlayButton.IsHeld && (isStarting || Microphone.IsRecording))
            GiveUpAttempt();
    }

    /// <summary>Gets ready for the next one. It takes no stars away that were earned before.</summary>
    void GiveUpAttempt()
    {
        if (earnedScore is { } score)
            ShowScoreResult(score, animationOnly: true);
        else
            SetState(DraggableMicButtonState.ReadyToRecord);
        PrepareForNewRecording(currentText, currentAudioDuration);
    }

    void SetTouchable(bool isTouchable) => canvasGroup.Interactable = canvasGroup.BlocksTouches = isTouchable;

    void HideScore()
    {
        replayRecordedAudioButton.Hide();
        scoredSentence.Hide();
    }

    void HandleRecordPlayButtonClicked()
    {
        pendingAnswer?.Stop();
        CancelCurrentFeedback();

        // Hidden first, since a missing microphone is reported inside the call.
        recordPlayButton.Owner.SetActive(false);
        recorderController.StartRecord();
    }

    void HandleRecordReady()
    {
        OnRecordStartAction?.Invoke();
        SetState(DraggableMicButtonState.Recording);
    }

    void HandleReplayButtonClicked() => OnReplayRequest?.Invoke();

    void OnResultReceived()
    {
        var result = recorderController.GetResult<WebsocketAudioRecoderResponse<SpeechResponseData>>()?.data;
        if (result is null)
            log.Error("Received null response or response data from audioRecorder.");
        else
            log.Info($"Score {result.score}, Sentence {result.sentence}");

        var score = result?.score ?? 0;
        OnScoreReceived?.Invoke(score);
        AnswerSoon(() =>
        {
            SetReplayAudioClip(LastRecordedClip);
            ShowScoreResult(score, animationOnly: false);
            if (result is not null)
                scoredSentence.Show(result.GetHighlight(currentText));
            PrepareForNewRecording(currentText, currentAudioDuration);
        });
    }

    void OnErrorRecord(RecorderErrorType type)
    {
        string Report() => $"{Tag} OnErrorRecord called with error type: {type}";

        if (type == RecorderErrorType.NETWORK)
            DebugPivran.LogWarning(Report);
        else
            DebugPivran.LogError(Report);

        // The socket can also break while the panel merely waits: then the child is not told, and keeps the stars.
        if (recordPlayButton.Owner.ActiveSelf)
        {
            AnswerSoon(() => PrepareForNewRecording(currentText, currentAudioDuration));
            return;
        }

        SpeakingNotice.Show(type);
        AnswerSoon(GiveUpAttempt);
    }

    void AnswerSoon(Action answer)
    {
        pendingAnswer?.Stop();
        pendingAnswer = StartRoutine(AfterDelay());

        IEnumerator<Yield> AfterDelay()
        {
            yield return Yield.Seconds(AnswerDelay);
            pendingAnswer = null;
            answer();
        }
    }
}
