using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.AIStories;
using Pivran.Support.NativeBridge.Models;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;

namespace Pivran.Support.NativeBridge;

// Messages that send the child somewhere. During the boot most of them are only noted, and followed at its end.
public static partial class FlutterToTarnelHandlers
{
    public static void HandleOpenTarnel(JToken? data)
    {
        if (Read<OpenTarnelRequest>(data, nameof(HandleOpenTarnel)) is not { destination: var destination })
            return;

        log.Info($"Open tarnel at {destination}");
        if (!DeepLinkStorage.IsSystemInitialized)
            DeepLinkStorage.PendingDestination = destination;
        else if (AcceptDestination(destination, isFreshNavigation: true) is { } home)
            Start(home);
        else
            DebugPivran.LogWarning(() => $"HandleOpenTarnel: unknown destination '{destination}'");
    }

    /// <summary>The home behind a destination, which is then remembered as the last one; null when it is unknown.</summary>
    public static StateName? AcceptDestination(string? destination, bool isFreshNavigation)
    {
        var resolved = ResolveDestination(destination, isFreshNavigation);
        if (!TryMapDestination(resolved, out var home))
            return null;

        if (isFreshNavigation && resolved == "home_video")
            ABTestHomeVideoConfig.MarkCameFromObdVideo();
        DeepLinkStorage.LastDestination = resolved;
        return home;
    }

    /// <summary>A navigation is fresh when the host has just asked for it, and not when the last one is repeated.</summary>
    public static string? ResolveDestination(string? destination, bool isFreshNavigation)
    {
        if (destination != "ai_gen_story_home")
            return destination;

        if (!AIGenStoryConfig.IsEnabled)
        {
            log.Warning("AI gen story is off for this account, opening the story home instead.");
            return "home_story";
        }

        if (isFreshNavigation)
            AIGenStoryHomeEntry.SetNextSource("push");
        return destination;
    }

    public static bool TryMapDestination(string? destination, out StateName state)
    {
        state = destination switch
        {
            "home_story" => HomeConfig.StoryHome,
            "home_video" => HomeConfig.VideoHome,
            "home_lesson" or "map_lesson" => StateName.HomeLesson,
            "home_audiobook" => StateName.HomeAudioBook,
            "home_downloaded" => StateName.HomeDownloaded,
            "ai_gen_story_home" => StateName.AIGenStoryHome,
            _ => StateName.None,
        };
        return state != StateName.None;
    }

    public static void HandleDownloadedScreen(JToken? data)
    {
        log.Info("Open downloaded screen");
        Start(StateName.HomeDownloaded);
    }

    /// <summary>Leaves the story for the story home, which opens it when it is shown.</summary>
    public static void CachePendingStory(JToken? data)
    {
        if (Read<PendingStoryRequest>(data, nameof(CachePendingStory)) is not { } request)
            return;

        log.Info($"Cache pending story id: {request.storyId}");
        DeepLinkStorage.StoryId = request.storyId;
        DeepLinkStorage.ShareStoryId = request.shareStoryId;
        if (DeepLinkStorage.IsSystemInitialized)
            Start(StateName.DeepLinkNavigation);
    }

    /// <summary>A deep link is followed at the end of a boot, so after the first one it starts another.</summary>
    public static void HandleDeepLink(JToken? data)
    {
        if (Read<DeepLinkRequest>(data, nameof(HandleDeepLink)) is not { } request)
            return;

        log.Info($"Deep link type: {request.deepLinkType}");
        DeepLinkStorage.DeepLinkType = request.deepLinkType;
        if (DeepLinkStorage.IsSystemInitialized)
            ObserverManager.TriggerEvent(new StateChannel(StateName.CheckInitSystem, StateStatus.Finish));
    }

    static void Start(StateName state, object? data = null) =>
        ObserverManager.TriggerEvent(new StateChannel(state, StateStatus.Start, data));
}
