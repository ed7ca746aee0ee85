using Pivran.Model;
using Pivran.Support.Notification;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

// The news never interrupts a story or a game: it waits until the child who asked for the story is back at home.
public sealed partial class AIGenStoryProgressManager
{
    const float FAILURE_NOTIFICATION_DURATION = 5;

    /// <summary>Not in the toasts' queue yet, where it would hold up all others.</summary>
    readonly List<(AIGenStory Story, NotificationData Toast)> waitingNews = [];

    StateName currentState;

    static NotificationHelper Toasts => NotificationHelper.Instance;

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        currentState = change.StateName;
        if (!IsAtHome())
            Toasts.DismissCurrent();
    }

    protected override void OnFrame() => waitingNews.RemoveAll(news =>
    {
        var isDue = IsAtHome() && IsOfPresentChild(news.Story);
        if (isDue)
            Toasts.ShowNotification(news.Toast);
        return isDue;
    });

    bool IsAtHome() => currentState is StateName.HomeStory or StateName.HomeStoryV2 or StateName.HomeVideo
        or StateName.HomeVideoV2 or StateName.HomeAudioBook or StateName.HomeLesson or StateName.AIGenStoryHome;

    static bool IsOfPresentChild(AIGenStory story) => story.ProfileId == UserData.ProfileID;

    void ShowCompletionToast(AIGenStory story) =>
        Attempt.To($"{Tag} Failed to show notification: ", () => waitingNews.Add((story, new()
        {
            TemplateAddress = "NotificationAIStoryGenCompleted",
            Position = NotificationPosition.BottomRight,
            Condition = () => IsAtHome() && IsOfPresentChild(story),
            OnClick = part => AnswerCompletionToast(story, part),
            OnDismiss = () => log.Info($"Notification dismissed for story {story.Id}"),
        })));

    void ShowFailureToast(AIGenStory story, string? cause)
    {
        log.Warning($"Story {story.Id} failed - {(string.IsNullOrEmpty(cause) ? "no cause reported" : cause)}");
        Attempt.To($"{Tag} Failed to show failure notification: ", () => waitingNews.Add((story, new()
        {
            TemplateAddress = "NotificationAIStoryGenFailed",
            Position = NotificationPosition.BottomRight,
            Duration = FAILURE_NOTIFICATION_DURATION,
            Condition = () => IsAtHome() && IsOfPresentChild(story),
            OnClick = _ => Toasts.DismissCurrent(),
        })));
    }

    static void AnswerCompletionToast(AIGenStory story, string part)
    {
        log.Info($"Notification clicked for story {story.Id}");
        if (part == "Click")
        {
            ObserverManager.TriggerEvent(new StateChannel(StateName.AIGenStoryDetail, StateStatus.Start, story));
            log.Info($"Navigating to story detail for {story.Id}");
        }

        if (part is "Click" or "Close")
            Toasts.DismissCurrent();
    }
}
