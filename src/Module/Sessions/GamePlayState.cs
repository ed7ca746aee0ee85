using Pivran.DataRepository;
using Pivran.Diagnostics;
using Pivran.Event;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>A content state that runs games inside the shell, and hears of each game's end exactly once.</summary>
public abstract class GamePlayState : ContentState, EventListener<EventChannel>
{
    CanvasGamePlayController? shell;
    SceneObject? gamePlayObject;
    Phase phase;

    enum Phase
    {
        NoGame,
        Playing,

        /// <summary>From a game's end, through celebration and strip, until the next game runs.</summary>
        HandlingEnd,
    }

    /// <summary>The name under which the state appears in the log.</summary>
    protected abstract string LogName { get; }

    public void OnMMEvent(EventChannel eventType)
    {
        var isEnd = eventType.TypeEvent is TypeEvent.EndGame or TypeEvent.SkipGame;
        if (isEnd && phase == Phase.HandlingEnd)
        {
            DebugPivran.LogWarning(() =>
                $"{LogName}: EndGame event received while already handling EndGame. Ignoring duplicate event.");
            return;
        }

        StopAllSounds();
        if (phase == Phase.NoGame)
            return;

        if (isEnd)
        {
            EndGame(eventType.Data as LessonEndGameData);
        }
        else if (eventType.TypeEvent == TypeEvent.CloseGame)
        {
            ReportIfUnfinished();
            HandleCloseGame();
        }
    }

    /// <summary>The game was played through or skipped, and has been celebrated if it asked for that.</summary>
    protected abstract Task HandleEndGame(CancellationToken visit);

    protected abstract void HandleCloseGame();

    /// <summary>Stores the activity as done, before the game's end is celebrated: the window may well be closed meanwhile.</summary>
    protected abstract void StoreActivity();

    /// <summary>Comes once for each game.</summary>
    /// <param name="completed">100, or 0 for a game that was left before its end.</param>
    /// <param name="result">Null if the game gave none.</param>
    protected abstract void ReportActivity(int completed, LessonEndGameData? result);

    protected override void OnTakenAway() => ReportIfUnfinished();

    /// <summary>Makes the shell ready for a game: its buttons shown and its strip off. One shell serves a whole visit.</summary>
    protected async Task ShowShell(CancellationToken visit)
    {
        if (phase == Phase.HandlingEnd)
            phase = Phase.NoGame;
        if (shell is null)
        {
            shell = await CreateScreen<CanvasGamePlayController>(CanvasGamePlayController.Template, visit);
            Screens.ShowScreen(shell);
        }

        shell.SetActiveTransition(false);
        shell.SetActiveAllButton(true);
    }

    /// <summary>Takes over a game that has been given its model.</summary>
    protected void Play(SceneObject game)
    {
        gamePlayObject = game;
        phase = Phase.Playing;
        GameBugContext.SetPhase("play");
    }

    protected Task LeadToNextActivity(IReadOnlyList<ActivityItem> activities, int finishedPosition, CancellationToken visit) =>
        shell!.LeadOn(activities, finishedPosition, visit);

    protected override void ResetState()
    {
        phase = Phase.NoGame;
        GameBugContext.Clear();
        GameCleanup.Close(gamePlayObject);
        gamePlayObject = null;

        // The cheer of a celebration that is cut short.
        if (shell is not null)
            StopAllSounds();
        Discard(ref shell);
    }

    void EndGame(LessonEndGameData? result)
    {
        phase = Phase.HandlingEnd;
        GameCleanup.End(gamePlayObject);

        // The way on stays open, whatever becomes of the record.
        Log.Guard(StoreActivity);
        Log.Guard(() => ReportActivity(completed: 100, result));
        if (result is { ShowAnimationEndGame: true })
            shell!.ShowAnimationEndGame(GoOn);
        else
            GoOn();

        void GoOn() => Run(HandleEndGame);
    }

    void ReportIfUnfinished()
    {
        if (phase == Phase.Playing)
            Log.Guard(() => ReportActivity(completed: 0, result: null));
        phase = Phase.NoGame;
    }
}
