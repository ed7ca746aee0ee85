using Pivran.Config;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.AIStory;

namespace Pivran.Tools;

/// <summary>Opens the AI story's test screen, on a story of the library or on the mock story.</summary>
sealed class AIStoryTrial : Component
{
    /// <summary>A folder under library/stories. Left out, the mock story is shown.</summary>
    [Scene] string? story;

    protected override void OnStart() => Begin().Forget();

    protected override void OnDestroy() => AssetBundleHelper.Instance.UnloadAllBundles();

    async Task Begin()
    {
        BrowserServices.StartWithProgress();
        var holder = new SceneObject("Reader", Owner, active: false);
        holder.Stretch();
        var screen = AIStoryReadingScreenController.TakeOver(await Catalogue.Create("AIStoryScreenCanvas", holder));
        holder.SetActive(true);
        if (story is null)
        {
            var mock = new MockAIStoryContentData();
            mock.GenerateFullStoryFlow();
            await screen.StartReadingStory(new DataStory { Title = "Mock story" }, new MockAIStoryContentDataProvider(mock));
            return;
        }

        var sample = SampleStory.Install(story);
        var bundlePath = Path.Combine(StaticStorage.StoryDownload.Bundles, sample.BundleFileName);
        await screen.StartReadingStory(sample, new BundleBasedAIStoryDataProvider(bundlePath));
    }
}
