using Pivran.Manager.Home.Story;
using Pivran.Support;

namespace Pivran.Manager.Story.Test;

/// <summary>A hand-picked list of stories, as a configuration file names them.</summary>
[Scene]
public sealed class StoryTestListSO
{
    public List<DataStory> stories = [];
}

/// <summary>Lists the stories of such a list with their kinds.</summary>
public sealed class StoryTestScreenController : ScreenServiceController
{
    [Scene] StoryTestListSO storyTestList;
    [Scene] SceneObject container, entryTemplate;

    public override string ScreenKey => "";

    public void Initialize()
    {
        foreach (var entry in container.Children)
            entry.Destroy();
        foreach (var story in storyTestList.stories)
            entryTemplate.Copy(container).GetInChildren<Text>()?.Value = $"{story.Title} ({story.StoryType})";
    }

    protected override void OnStart() => Initialize();
}
