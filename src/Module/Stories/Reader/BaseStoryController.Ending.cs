using Pivran.Course;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

// The ways out of a story, and the popups on those ways.
public abstract partial class BaseStoryController
{
    Phase phase;
    PopupBase? openPopup;
    PopupData? lastRequest;

    enum Phase
    {
        Open,

        /// <summary>The film is being saved, or its popup waits for an answer.</summary>
        Saving,

        Closed,
    }

    static IPopupService? Popups => SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    /// <summary>For a button that a screen's template may have.</summary>
    public void OnClickFinish()
    {
        if (phase == Phase.Open) CloseBook(CreateStoryEndData(showCup: true));
    }

    /// <summary>The end button never earns the cup.</summary>
    protected virtual void HandleEndButtonClicked()
    {
        if (phase != Phase.Open) return;
        if (IsFilmed)
        {
            SaveFilmAndClose(earnsCup: () => false).Forget();
            return;
        }

        CloseBook(CreateStoryEndData(showCup: false));
    }

    protected virtual void HandleReadingComplete()
    {
        if (phase != Phase.Open) return;
        DebugPivran.Log(() => "Story reading complete. Navigating back.");
        if (IsFilmed) SaveFilmAndClose(CalculateShowCupForSwipeCompletion).Forget();
        else HandleStoryCompletedBySwipe();
    }

    /// <summary>A child who has heard too little stays in the book and is offered to read it again.</summary>
    protected virtual void HandleStoryCompletedBySwipe()
    {
        StopAllSounds();
        if (HasHeardTooLittle)
        {
            log.Info("Story incomplete "
                + $"(audio % {PercentageRead} < threshold {Threshold}), showing warning popup");

            // Or the words would go on lighting up without their voice, and count as heard.
            if (ShowReadingWarning(() => CloseBook(CreateStoryEndData(showCup: false) with { IsCompleted = false })))
                currentModeController?.Pause();
            return;
        }

        CloseBook(CreateStoryEndData(CalculateShowCupForSwipeCompletion()));
    }

    protected void ShowRecordingSavedPopupAndNavigate(string? savedPath, bool showCup)
    {
        var end = CreateStoryEndData(showCup);
        if (string.IsNullOrEmpty(savedPath) || Popups is null)
        {
            log.Info("ShowRecordingSavedPopupAndNavigate: "
                + "savedPath is null or popupService is null, skipping popup");
            CloseBook(end);
            return;
        }

        // The popup's cross reports no button, and must lead out as well.
        Push(new PopupData
        {
            popupType = typeof(PopupRecordingSaved),
            data = new() { [PopupRecordingSaved.DataKeyRecordingPath] = savedPath },
            OnClickButton = _ => CloseBook(end),
            OnPopupClosed = () => CloseBook(end),
            OnPopupFailed = () => CloseBook(end),
        });
    }

    /// <summary>Offers to read the story again; false if no popup can be shown.</summary>
    bool ShowReadingWarning(Action? onClose)
    {
        if (Popups is null)
        {
            log.Warning("PopupService not available");
            return false;
        }

        Push(new PopupData
        {
            popupType = typeof(PopupReadingIncompleteWarning),
            OnClickButton = button =>
            {
                if (phase != Phase.Open) return;
                if (button == nameof(PopupReadingIncompleteWarning.ButtonName.ReadAgain)) ReadAgain();
                else onClose?.Invoke();
            },
            OnPopupFailed = onClose,
        });
        return true;
    }

    void ReadAgain()
    {
        audioTracker?.Reset();
        currentModeController?.RequestReplay().Forget();
        OnReplayRequested();
    }

    /// <summary>A film that cannot be saved does not keep the child in the book.</summary>
    async Task SaveFilmAndClose(Func<bool> earnsCup)
    {
        SetPhase(Phase.Saving);

        // Asked first, since it records the child's progress, and the screen may be gone before the film is written.
        var showCup = earnsCup();
        string? path = null;
        try
        {
            if (storyScreenRecorder is not null) path = await storyScreenRecorder.StopAndSaveAsync(LessonId);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        if (phase != Phase.Saving) return;
        StopAllSounds();
        ShowRecordingSavedPopupAndNavigate(path, showCup);
    }

    protected void CloseBook(StoryEndData end)
    {
        if (phase == Phase.Closed) return;
        EndAttempt(end);
        SetPhase(Phase.Closed);
        StopAllSounds();
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryCloseBook, end));
    }

    /// <summary>What did not work is not reported as a result.</summary>
    void EndAttempt(StoryEndData end)
    {
        if (end.Failure is not null) return;
        StoreFinishedTask();
        attempt.End(end);
    }

    void SetPhase(Phase next)
    {
        phase = next;
        Owner.Get<CanvasGroup>()?.BlocksTouches = next == Phase.Open;
        if (next == Phase.Open) return;

        // The book stays on screen behind a popup or the closing curtain, and must not read on there.
        currentModeController?.Pause();
        currentModeController?.Stop();
    }

    /// <summary>
    /// A popup takes the place of the one before, even of one that still loads. One that arrives after the story is over goes
    /// again at once.
    /// </summary>
    void Push(PopupData request)
    {
        openPopup.OrNull()?.Close();
        lastRequest = request;
        request.OnPopupPushed = popup =>
        {
            openPopup = popup;
            if (phase == Phase.Closed || request != lastRequest) popup.Close();
        };
        Popups?.PushPopup(request);
    }

    /// <summary>The story is over, by whatever way: none of its popups may stay on the next screen.</summary>
    void DismissPopups()
    {
        phase = Phase.Closed;
        openPopup.OrNull()?.Close();
    }
}
