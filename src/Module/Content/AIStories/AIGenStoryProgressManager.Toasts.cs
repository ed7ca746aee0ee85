using Pivran.Model;
using Pivran.Support;
using Pivran.Support.Notification;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

// The news never interrupts anything: it waits until the child who asked for the story is back at home, with nothing before it.
public sealed partial class AIGenStoryProgressManager
{
    const float FAILURE_NOTIFICATION_DURATION = 5;

    /// <summary>Not in the toasts' queue yet, where it would hold up all others.</summary>
    readonly List<News> waitingNews = [];

    News? shownNews;
    StateName currentState;

    static NotificationHelper Toasts => NotificationHelper.Instance;

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        currentState = change.StateName;
        if (!IsAtHome())
            Dismiss();
    }

    protected override void OnFrame()
    {
        // It would lie over a popup or a tour that has opened since, and comes back after it.
        if (shownNews is { } news && !IsDue(news))
        {
            Dismiss();
            waitingNews.Add(news);
        }

        // Mostly there are none, and a frame in which nothing happens leaves no garbage.
        if (waitingNews is [])
            return;

        foreach (var due in waitingNews.FindAll(IsDue))
        {
            waitingNews.Remove(due);
            Toasts.ShowNotification(due.Toast);
        }
    }

    bool IsAtHome() => currentState is StateName.HomeStory or StateName.HomeStoryV2 or StateName.HomeVideo
        or StateName.HomeVideoV2 or StateName.HomeAudioBook or StateName.HomeLesson or StateName.AIGenStoryHome;

    bool IsDue(News news) =>
        IsAtHome() && news.Story.ProfileId == UserData.ProfileID && DisplayCoordinator.Instance.CanShowTooltip();

    void Tell(AIGenStory story, NotificationData toast)
    {
        var news = new News(story, toast);
        toast.Position = NotificationPosition.BottomRight;
        toast.ConditionBehavior = NotificationConditionBehavior.Discard;
        toast.Condition = () => TakeTurn(news);
        toast.OnDismiss = () =>
        {
            log.Info($"Notification dismissed for story {story.Id}");
            if (shownNews == news)
                shownNews = null;
        };
        waitingNews.Add(news);
    }

    /// <summary>Another toast may have kept it waiting until it was no longer due.</summary>
    bool TakeTurn(News news)
    {
        if (IsDue(news))
            shownNews = news;
        else
            waitingNews.Add(news);
        return shownNews == news;
    }

    void ShowCompletionToast(AIGenStory story) => Tell(story, new()
    {
        TemplateAddress = "NotificationAIStoryGenCompleted",
        OnClick = part => AnswerCompletionToast(story, part),
    });

    void ShowFailureToast(AIGenStory story, string? cause)
    {
        log.Warning($"Story {story.Id} failed - {(string.IsNullOrEmpty(cause) ? "no cause reported" : cause)}");
        Tell(story, new()
        {
            TemplateAddress = "NotificationAIStoryGenFailed",
            Duration = FAILURE_NOTIFICATION_DURATION,
            OnClick = _ => Dismiss(),
        });
    }

    void AnswerCompletionToast(AIGenStory story, string part)
    {
        log.Info($"Notification clicked for story {story.Id}");
        if (part == "Click")
        {
            ObserverManager.TriggerEvent(new StateChannel(StateName.AIGenStoryDetail, StateStatus.Start, story));
            log.Info($"Navigating to story detail for {story.Id}");
        }

        if (part is "Click" or "Close")
            Dismiss();
    }

    void Dismiss()
    {
        shownNews = null;
        Toasts.DismissCurrent();
    }

    sealed record News(AIGenStory Story, NotificationData Toast);
}
