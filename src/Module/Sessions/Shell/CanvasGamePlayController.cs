using Pivran.DataRepository;
using Pivran.Support;
using PivranBase.EndGame;

namespace Pivran.Course;

/// <summary>
/// The shell around a running game: its close button, the common celebration, and the strip of cards that leads from one
/// activity to the next. It never navigates: its buttons raise events, and the state that owns it decides.
/// </summary>
public sealed class CanvasGamePlayController : ScreenServiceController, IListSource, INeedsFullFrameRate
{
    public const string Template = "CanvasGamePlay";

    const float TIME_ANIM_DURATION = 0.5f;
    const int TIME_DELAY_BEFORE_PLAY_ANIMATION = 500;
    const int RestMilliseconds = 500;
    const float StoryCellSize = 375, GameCellSize = 745;
    const float FadeInSeconds = 0.25f;

    [Scene] RecycledList scroller;
    [Scene] TransitionEndActivityCellView cellViewTemplate;
    [Scene] SceneObject skipButton, closeButton;
    [Scene] CanvasGroup transitionEndActivity;
    [Scene] EndGameController celebration;

    /// <summary>Runs along beneath the cards.</summary>
    [Scene] SkeletonGraphic zur;
    [Scene] SceneObject zurStart, zurGoal;
    [Scene] AudioClip finishedSound, moveSound;

    List<TransitionEndActivityItemData> data = [];
    int indexCurrent;
    bool isEndGameAnimationPlaying;
    long frameOfLastCheer = -1;

    public override string ScreenKey => "tarnel_screen_lesson_game_play";

    /// <summary>Fills the strip and moves it on from the activity at that place. Turn the strip on first.</summary>
    public void SetData(IReadOnlyList<ActivityItem> activities, int currentPosition, Action? onFinished) =>
        PlayStrip(activities, currentPosition, onFinished).Forget();

    /// <summary>The step from a finished activity to the next: the strip, without buttons, and a rest on the new card.</summary>
    public async Task LeadOn(IReadOnlyList<ActivityItem> activities, int finishedPosition, CancellationToken cancel)
    {
        var hasMoved = false;
        SetActiveAllButton(false);
        SetActiveTransition(true);
        SetData(activities, finishedPosition, () => hasMoved = true);
        await Wait.Until(() => hasMoved, cancel);
        await Wait.Milliseconds(RestMilliseconds, cancel);
    }

    public void SetActiveTransition(bool isActive)
    {
        transitionEndActivity.Owner.SetActive(isActive);

        // After the celebration there is no game left to fade in over.
        transitionEndActivity.Alpha = Clock.Frame == frameOfLastCheer ? 1 : 0;
        transitionEndActivity.FadeTo(1, FadeInSeconds);
    }

    public void SetActiveAllButton(bool isActive)
    {
        skipButton.SetActive(isActive);
        closeButton.SetActive(isActive);
    }

    public void ShowAnimationEndGame(Action? onComplete)
    {
        if (isEndGameAnimationPlaying)
        {
            DebugPivran.LogWarning(() =>
                "CanvasGamePlayController: ShowAnimationEndGame called while animation is already playing. "
                + "Ignoring duplicate call.");
            onComplete?.Invoke();
            return;
        }

        isEndGameAnimationPlaying = true;
        celebration.Owner.MoveToFront();
        celebration.SetActive(true);
        celebration.PlayAnimation(null, () =>
        {
            // A celebration also completes when it is cut short, and then nobody is waiting any more.
            if (Owner.IsCondemned)
                return;

            isEndGameAnimationPlaying = false;
            frameOfLastCheer = Clock.Frame;
            celebration.SetActive(false);
            onComplete?.Invoke();
        });
    }

    public int GetNumberOfCells(RecycledList list) => data.Count;

    public float GetCellViewSize(RecycledList list, int index) => data[index].IsStoryActivity ? StoryCellSize : GameCellSize;

    public ListCell GetCellView(RecycledList list, int index)
    {
        var cell = list.GetCellView(cellViewTemplate);
        cell.SetData(data[index], isCurrent: index == indexCurrent);
        return cell;
    }

    protected override void OnStart() => scroller.Source = this;

    static TransitionEndActivityItemData ItemOf(ActivityItem activity, int index) => activity.IsStoryActivity()
        ? new(activity.storyThumb ?? "", index, IsStoryActivity: true)
        : new(activity.thumbPath ?? "", index, IsStoryActivity: false);

    async Task PlayStrip(IReadOnlyList<ActivityItem> activities, int currentPosition, Action? onFinished)
    {
        indexCurrent = currentPosition;
        data = [.. activities.Select(ItemOf), new(null, activities.Count, IsStoryActivity: false)];
        var spacing = scroller.Spacing / scroller.ViewportSize;
        scroller.Reload();
        scroller.JumpTo(indexCurrent, spacing);
        scroller.Area.Horizontal = false;
        zur.Owner.Position = zurStart.Position;
        zur.Play("happy", loop: true);
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, finishedSound);

        await Wait.Milliseconds(TIME_DELAY_BEFORE_PLAY_ANIMATION, DestroyToken);
        CellAt(indexCurrent)?.AnimationToNomal(TIME_ANIM_DURATION);
        CellAt(indexCurrent + 1)?.AnimationToCurrent(TIME_ANIM_DURATION);
        scroller.JumpTo(indexCurrent, spacing, cellOffset: 0.25f, Ease.Linear, TIME_ANIM_DURATION, onFinished);
        zur.Play("run", loop: true);
        zur.Owner.MoveTo(zurGoal.Position, TIME_ANIM_DURATION).OnComplete(() => zur.Play("eager", loop: true));
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, moveSound);
    }

    TransitionEndActivityCellView? CellAt(int index) => scroller.ViewOf(index) as TransitionEndActivityCellView;
}
