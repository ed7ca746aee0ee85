using Newtonsoft.Json.Linq;
using Pivran.Course;
using Pivran.Model;
using Pivran.Support.NativeBridge.Models;
using Pivran.User;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;

namespace Pivran.Support.NativeBridge;

// Messages about the stories that a child makes with AI in the host.
public static partial class FlutterToTarnelHandlers
{
    public static void HandleOpenAIGenStory(JToken? data)
    {
        if (Read<OpenAIGenStoryRequest>(data, nameof(HandleOpenAIGenStory)) is not { } request)
            return;

        log.Info($"Open AIGen story id: {request.id}");
        var story = new AIGenStory
        {
            Id = request.id,
            UserId = string.IsNullOrEmpty(request.userId) ? $"{UserData.UserID}" : request.userId,
            Title = request.title,
            ThumbnailUrl = request.thumbnailUrl,
            AudioUrl = request.audioUrl,
            StoryUrl = request.storyUrl,
        };
        if (DeepLinkStorage.IsSystemInitialized)
        {
            Start(StateName.AIGenStoryDetail, story);
            return;
        }

        log.Info($"Cache AIGen story id: {story.Id}");
        DeepLinkStorage.PendingAIGenStory = story;
    }

    /// <summary>Opens the story that the host asked for during the boot. The story homes call it once they are shown.</summary>
    public static bool TryOpenPendingAIGenStory()
    {
        if (DeepLinkStorage.PendingAIGenStory is not { } story)
            return false;

        DeepLinkStorage.PendingAIGenStory = null;
        log.Info($"Open pending AIGen story id: {story.Id}");
        Start(StateName.AIGenStoryDetail, story);
        return true;
    }

    public static void HandleUpdateStoryProgress(JToken? data)
    {
        var report = Read<UpdateStoryProgressResponse>(data, nameof(HandleUpdateStoryProgress), "failed to parse response");
        if (report is null)
            return;

        log.Info($"Story progress - user: {report.userId}, story: {report.storyId}, status: {report.status}, {report.progress}%");
        var status = report.status switch
        {
            "completed" => AIGenStoryProgressStatus.Completed,
            "failed" => AIGenStoryProgressStatus.Failed,
            _ => AIGenStoryProgressStatus.Processing,
        };
        ObserverManager.TriggerEvent(new AIGenStoryProgressEvent(
            report.userId, report.storyId, StoryOf(report), report.progress, status, report.error?.ToDiagnosticString()));
    }

    static AIGenStory StoryOf(UpdateStoryProgressResponse report)
    {
        if (report.storyInfo is not { } info)
        {
            log.Info($"storyInfo is null for storyId {report.storyId}, created minimal AIGenStory object");
            return new AIGenStory { Id = report.storyId, UserId = report.userId, Status = report.status };
        }

        var userId = string.IsNullOrEmpty(info.userId) ? report.userId : info.userId;
        return (info with { status = report.status, userId = userId }).ToDomain();
    }
}
