/*
 * Runs the video quiz from loading to the end. StartGameAsync loads and checks the content and
 * enters Init; from then on the states report a status, and OnMMEvent chooses the next state and
 * preloads the clip likely to follow. Wrong leads back to the same question, while Correct leads
 * through Finish to the next turn. The content, the turn index and the question counts are kept
 * here and handed to the states as data. Load and playback failures both leave through GiveUp.
 */
using Pivran.Model.EventTracking;
using Pivran.Model.Game.Play;
using PivranBase.Observer;
using static Pivran.Game.VideoInteractiveMultipleChoice.StateName;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>A film that stops to ask: the answer picks the next clip. It loads its own content, outside any lesson.</summary>
public sealed class VideoInteractiveMultipleChoiceManager
    : GameManager<StateChannel>, IInteractiveVideoGame, EventListener<InteractiveTrackingChannel>
{
    [Scene] SceneObject loadingOverlay;

    VideoInteractivePlayerController? videoPlayer;
    CancellationTokenSource? loadCts;
    InitData init;
    int currentTurnIndex, currentTurnQuestionOrder;
    int questionsAnswered;
    bool isStartPending, isPlaybackFailureHandled;

    /// <summary>Also the number of the question that was last shown for the first time: it runs over both kinds.</summary>
    int questionsSeen;

    TurnData CurrentTurn => init.Content.Turns[currentTurnIndex];
    /// <summary>
    /// Null on the last turn, which is how the end of the game is recognised.
    /// </summary>
    TurnData? NextTurn => init.Content.Turns.ElementAtOrDefault(currentTurnIndex + 1);

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case Status.InitFinish:
                ShowLoading(false);
                Goto(Name.Intro, LeadingUpTo(CurrentTurn, init.Content.FirstIntroVideo));
                Preload(CurrentTurn.CorrectVideo);
                break;
            case Status.IntroFinish:
                GotoQuestion(lockedAnswerIndex: null);
                break;
            case Status.AnswerCorrect:
                Goto(Name.Correct, CurrentTurn.CorrectVideo);
                // Preload comes after Goto because the standby player holds a single clip: asking
                // for the end clip first would throw out the correct clip that is about to be
                // played.
                Preload(CurrentTurn.EndVideo);
                break;
            case Status.AnswerWrong:
                // Data must be the index of the picked answer as a boxed int, since the cast
                // throws on null or another type.
                Goto(Name.Wrong, new WrongStateData(CurrentTurn.WrongVideo, (int)eventType.Data!));
                break;
            case Status.CorrectFinish:
                // The end clip stops where the next turn's question is due. On the last turn there
                // is none, so it plays to its end.
                Goto(Name.Finish, LeadingUpTo(NextTurn, CurrentTurn.EndVideo));
                Preload(NextTurn?.CorrectVideo);
                break;
            case Status.WrongFinish:
                GotoQuestion((int)eventType.Data!);
                break;
            // With three turns, indexes 0 and 1 move on to the next question, and index 2 ends the
            // game here.
            case Status.FinishFinish when NextTurn is null:
                End();
                break;
            case Status.FinishFinish:
                currentTurnIndex++;
                GotoQuestion(lockedAnswerIndex: null);
                break;
            case Status.InlineQuestionRequested:
                Goto(Name.InlineQuestion, new InlineQuestionStateData((InlineQuestionData)eventType.Data!, ++questionsSeen));
                break;
        }
    }

    public void OnMMEvent(InteractiveTrackingChannel eventType)
    {
        // A wrong answer, or one that did not come from the child, leaves the count as it is.
        if (eventType is { Type: InteractiveTrackingEventType.AnswerSelect, IsCorrect: true, AnswerSource: AnswerSource.Child })
            questionsAnswered++;
    }

    protected override void Begin()
    {
        // Begin may come before OnStart has fetched the player. The start is then only noted, and
        // OnStart calls Begin again.
        isStartPending = videoPlayer is null;
        if (!isStartPending) StartGameAsync().Forget();
    }

    protected override void OnStart()
    {
        base.OnStart();
        this.ObserverStartListening<InteractiveTrackingChannel>();
        videoPlayer = dependency.GetStateData<InitDependency>().VideoPlayerController;
        videoPlayer.PlaybackFailed += OnPlaybackFailed;
        if (isStartPending) Begin();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        this.ObserverStopListening<InteractiveTrackingChannel>();
        loadCts?.Cancel();
    }

    /// <summary>
    /// Works on a copy, so the loaded clip keeps its own values. A null turn gives a null pause
    /// point.
    /// </summary>
    static VideoSegmentData LeadingUpTo(TurnData? turn, VideoSegmentData clip) =>
        clip with { PauseAtSeconds = turn?.Question.GetPauseAtSeconds() };

    /// <summary>A question whose right answer is on none of the buttons would hold the child for ever.</summary>
    static void EnsureAnswerable(RemoteContentData content, InitDependency scene)
    {
        // The first intro clip belongs to no turn, so its inline questions are added separately
        // below.
        var clips = content.Turns.SelectMany(turn => new[] { turn.CorrectVideo, turn.WrongVideo, turn.EndVideo });
        var inline = clips.Append(content.FirstIntroVideo).SelectMany(clip => clip.InlineQuestions);
        if (!content.Turns.All(turn => scene.QuestionPanelController.ShowsRightAnswer(turn.Question))
            || !inline.All(scene.InlineQuestionPanelController.ShowsRightAnswer))
            throw new InvalidDataException("A question has no right answer on any of its buttons.");
    }

    async Task StartGameAsync()
    {
        // A second start cancels the load still under way, so that two loads do not both enter
        // Init.
        loadCts?.Cancel();
        loadCts = new CancellationTokenSource();
        var load = loadCts.Token;
        ShowLoading(true);
        try
        {
            await ((VideoInteractiveMultipleChoiceAdapter)adapter).PrepareContentAsync(load);
            // The load may complete although it was cancelled; without this check its result would
            // still replace init and start the game.
            load.ThrowIfCancellationRequested();
            init = adapter.GetData<InitData>(0);
            EnsureAnswerable(init.Content, dependency.GetStateData<InitDependency>());
        }
        catch (Exception failure) when (!load.IsCancellationRequested)
        {
            // Cancellation does not come here, because the filter lets it pass. Leaving the scene
            // during a load is thus not reported as a failure.
            VideoQuiz.Log.Error($"Tải nội dung lỗi: {failure.Message}");
            GiveUp(isDecoderMissing: false);
            return;
        }

        currentTurnIndex = 0;
        Goto(Name.Init, init);
    }

    /// <summary>A question that is asked again after a wrong answer keeps its number.</summary>
    void GotoQuestion(int? lockedAnswerIndex)
    {
        // If the first question is number 1 and is answered wrongly, it comes back as 1; an inline
        // question after it is 2, and the next turn's question is 3.
        if (lockedAnswerIndex is null) currentTurnQuestionOrder = ++questionsSeen;
        Goto(Name.Question, new QuestionStateData(CurrentTurn.Question, lockedAnswerIndex, currentTurnQuestionOrder));
        // Does nothing while the standby player still holds this clip, but tries again if an
        // earlier preload failed.
        Preload(CurrentTurn.CorrectVideo);
    }

    void Preload(VideoSegmentData? clip) => videoPlayer!.Preload(clip?.Path);

    void End()
    {
        StopBackgroundMusic();
        ObserverManager.TriggerEvent(new InteractiveTrackingChannel(InteractiveTrackingEventType.VideoComplete)
        {
            QuestionsSeen = questionsSeen,
            QuestionsAnswered = questionsAnswered,
        });
        GameEnd.Announce(celebrate: false);
    }

    void StopBackgroundMusic()
    {
        if (init.ShouldPlayBackgroundMusic) ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
    }

    void ShowLoading(bool isShown) => loadingOverlay.SetActive(isShown);

    void OnPlaybackFailed(VideoError error)
    {
        // One failure is enough to leave the game; further errors must not announce it and abandon
        // the game again.
        if (isPlaybackFailureHandled) return;
        isPlaybackFailureHandled = true;
        VideoQuiz.Log.Error("Phát video lỗi (stream) — thoát game về tab Video.");
        GiveUp(isDecoderMissing: error == VideoError.NoDecoder);
    }

    void GiveUp(bool isDecoderMissing)
    {
        ShowLoading(false);
        ObserverManager.TriggerEvent(new InteractiveVideoFailedChannel(isDecoderMissing));
        GameEnd.Abandon();
    }
}
