/*
 * Carries a story from the child's request to the way back. Visit subscribes to the channels,
 * takes over the request or goes on with the earlier one, and branches to the reader or to the
 * games. The reader opens behind a transition: LoadReader checks the bundle, creates the screen
 * for the story's type and waits until it is shown. The reader's result and the failures to open
 * leave through GotoStoryDetail. ResetState clears what the visit held, while the story and its
 * attempt stay in their fields for a pick from the list.
 */
using Pivran.Diagnostics;
using Pivran.Event;
using Pivran.Manager;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Events;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Course;

public sealed record LearningStoryDependency(Camera MainCamera, GameConfigSO GameConfigSO);

/// <summary>
/// Runs a story in the mode that the child chose: opens its reader, or plays its games one after another. The result goes back
/// to the detail state, and so does the reason when something does not open.
/// </summary>
public sealed partial class StoryLearningState : GamePlayState, EventListener<ButtonChannel>, EventListener<DeepLinkCleanupEvent>
{
    TaggedLog learningLog => field ??= new($"[{LogName}]");

    LearningStoryDependency dependency;

    /// <summary>Kept over a trip to the list of activities.</summary>
    DataStory dataStory;
    TYPE_PLAY_STORY typePlayStory;
    StoryAttempt attempt;

    /// <summary>
    /// Null in play mode and until LoadReader has created the reader. OnTakenAway tests it to
    /// decide whether to end playing.
    /// </summary>
    BaseStoryController? currentStoryController;
    TarnelOperationScope? contentOpenOperation;

    protected override string LogName => "CourseLearningStoryState";

    public override void SetUp(object data) => dependency = (LearningStoryDependency)data;

    /// <summary>
    /// Closing the book passes on one object: the failure if there is one, otherwise the whole
    /// result. The cast gives both sides of the ?? a common type.
    /// </summary>
    public void OnMMEvent(ButtonChannel button)
    {
        if (button is { TypeOfButton: TypeButton.ButtonShare, Data: ShareStoryData share })
            NativeBridgeHelper.Instance.ShareStory(share.Id, share.Title, share.UrlImage);
        else if (button is { TypeOfButton: TypeButton.StoryCloseBook, Data: StoryEndData result })
            GotoStoryDetail(result.Failure ?? (object)result);
    }

    public void OnMMEvent(DeepLinkCleanupEvent deepLink)
    {
        learningLog.Info("Cleaning up the story screen for a deep link");
        // Has to come before ResetState, which discards the reader that OnTakenAway looks for.
        Log.Guard(OnTakenAway);
        ResetState();
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring<ButtonChannel>(visit, this);
        ListenDuring<EventChannel>(visit, this);
        ListenDuring<DeepLinkCleanupEvent>(visit, this);
        // Only a full request replaces the story, the type and the attempt. A pick from the list
        // carries just a position and relies on the fields of the earlier visit.
        if (data is StoryFunctionData request)
        {
            dataStory = request.StoryData;
            typePlayStory = request.TypePlayStory;
            // A request may bring an attempt to continue; without one a new attempt is made from
            // the story and type just set.
            attempt = request.Attempt ?? new(dataStory, request.Mode, typePlayStory);
        }
        else
        {
            Expect<StorySelectItemInListActivity>(data);
        }

        OstrelErrorContext.SetContent("story", dataStory.Id, $"{dataStory.StoryType}");
        // A pick with IndexActivity 2 starts the game at position 2. A request in a mode other
        // than Playing opens the reader, and what remains starts playing.
        return data switch
        {
            StorySelectItemInListActivity chosen =>
                CreateGameByIndexActivity(attempt.ReadActivities().activities, chosen.IndexActivity, visit),
            StoryFunctionData { Mode: not StoryMode.Playing and var mode } => OpenReader(mode, visit),
            _ => StartPlaying(visit),
        };
    }

    protected override void ResetState()
    {
        contentOpenOperation?.Abandon("exit_state");
        contentOpenOperation = null;
        OstrelErrorContext.ClearContent();
        Discard(ref currentStoryController);
        base.ResetState();
        // Comes after the reader is discarded, because its screen uses what the bundle has loaded.
        // The story is null when the state is reset before its first request.
        if (dataStory is not null)
            StoryFiles.Unload(dataStory);
    }

    /// <summary>
    /// A type without a line here gives an empty name, not an exception, and LoadReader passes that
    /// name on to CreateScreen. A new story type therefore needs its template added.
    /// </summary>
    public static string TemplateOf(StoryType type) => type switch
    {
        StoryType.Static => "StaticStoryScreenCanvas",
        StoryType.Animation => "AnimationStoryScreenCanvas",
        StoryType.Icon => "IconStoryScreenCanvas",
        StoryType.AI => "AIStoryScreenCanvas",
        StoryType.Video => "VideoStoryScreenCanvas",
        StoryType.AIGenStory => "AIGenStoryScreenCanvas",
        StoryType.AnimationSpine => "AnimationSpineStoryScreenCanvas",
        _ => "",
    };

    Task OpenReader(StoryMode mode, CancellationToken visit)
    {
        GameBugContext.Clear();
        // Begun before the transition, so the measured time includes it. LoadReader gets the scope
        // as an argument and still ends the right one after ResetState has cleared the field.
        var opening = contentOpenOperation = TarnelOperationScope.Start("content_open", "story", dataStory.Id);
        return Transition.Behind(() => LoadReader(mode, opening, visit), visit);
    }

    /// <summary>Ends when the first page is ready, or when the child is on the way back.</summary>
    async Task LoadReader(StoryMode mode, TarnelOperationScope opening, CancellationToken visit)
    {
        if (await StoryFiles.AreDamaged(dataStory))
        {
            // The check of the bundle takes no token, so the visit may have ended meanwhile.
            // Without this line an ended visit would still send the child to the detail state.
            visit.ThrowIfCancellationRequested();
            Fail("damaged_bundle");
            return;
        }

        var template = TemplateOf(dataStory.StoryType);
        try
        {
            currentStoryController = await CreateScreen<BaseStoryController>(template, visit);
        }
        catch (AssetException)
        {
            // Records which template was missing, then lets the exception go on to the caller. A
            // cancellation is not caught here; ResetState abandons the scope in that case.
            opening.Fail("error", "load_story_prefab_failed", template);
            throw;
        }

        // Not inside the reader's own call, since going back destroys it.
        currentStoryController.OnStoryLoadFailed += step => Tweens.After(0, () => Fail(step)).For(currentStoryController);
        var isShown = false;
        Screens.ShowScreen(currentStoryController, new StoryLearningScreenData
        {
            StoryData = dataStory,
            Mode = mode,
            TypePlayStory = typePlayStory,
            Attempt = attempt,
            OnShowCompleted = () => isShown = true,
        });
        // The reader reports readiness through the callback that sets isShown. If the visit is
        // cancelled first, the wait throws and the opening is not counted as a success.
        await Wait.Until(() => isShown, visit);
        opening.Succeed();

        void Fail(string failedStep)
        {
            // The step goes to the measurement alone. The child's side gets DamagedDownload for a
            // damaged bundle and for a page that failed to load alike.
            opening.Fail("error", "load_story_content_failed", failedStep);
            GiveUp(OpenFailure.DamagedDownload);
        }
    }

    /// <summary>The detail state tells the child.</summary>
    protected override void GiveUp(OpenFailure reason)
    {
        // Before the first request there is no story whose type could choose a detail state, so
        // the base class handles the failure.
        if (dataStory is null)
            base.GiveUp(reason);
        else
            GotoStoryDetail(reason);
    }

    /// <summary>
    /// An OpenFailedException brings its own reason. Others, such as the InvalidDataException that
    /// StartPlaying throws for a bad id, become OtherInStory.
    /// </summary>
    protected override OpenFailure ReasonOf(Exception failure) =>
        (failure as OpenFailedException)?.Reason ?? OpenFailure.OtherInStory;

    /// <param name="outcome">A <see cref="StoryEndData"/> or an <see cref="OpenFailure"/>.</param>
    void GotoStoryDetail(object outcome) =>
        Go(dataStory.StoryType == StoryType.AIGenStory ? StateName.AIGenStoryDetail : StateName.StoryDetail, outcome);
}
