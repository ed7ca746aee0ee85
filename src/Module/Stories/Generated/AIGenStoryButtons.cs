using Pivran.Manager.Story.Shared;
using Pivran.Model;

namespace Pivran.Manager.Story.Generated;

public sealed class AIGenStoryReadButton : ReadButton;

/// <summary>It only tells its screen of a tap: that screen runs the download itself.</summary>
public sealed class AIGenStoryDownloadButton : DownloadButtonBase
{
    static readonly TaggedLog log = new("[AIGenStoryDownloadButton]");

    AIGenStory? currentStoryData;

    public event Action? OnDownloadRequested;

    public void SetStoryData(AIGenStory story) => currentStoryData = story;

    protected override void TriggerDownloadRequest()
    {
        log.Info($"Download requested for story: {currentStoryData?.Id}");
        OnDownloadRequested?.Invoke();
    }
}
