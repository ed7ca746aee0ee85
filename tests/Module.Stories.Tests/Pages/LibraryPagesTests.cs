using Pivran.Manager.Story.AIStory;
using Pivran.Manager.Story.AnimationSpineStory;
using Pivran.Manager.Story.AnimationStory;
using Pivran.Manager.Story.IconStory;
using Pivran.Manager.Story.Shared;
using Pivran.Manager.Story.StaticStory;
using Pivran.Server;
using StoryPage = Pivran.Manager.Story.Shared.StoryPage;

namespace Pivran.Manager.Story.Tests;

/// <summary>What the packer wrote, as the real page views lay it out in a book of the reader's size.</summary>
public sealed class LibraryPagesTests : PageTest
{
    readonly List<string> faults = [];

    [Fact]
    public void On_every_page_the_text_fits_its_card_and_each_star_can_be_tapped()
    {
        var (staticView, iconView) = (Open<StaticPageView>("StaticPage"), Open<IconPageView>("IconPage"));
        var (frameView, spineView) = (Open<AnimationPageView>("AnimationPage"), Open<AnimationSpinePageView>("SpinePage"));
        var aiView = Open<AIPagePicture>("AIStoryPage");
        foreach (var story in TestServer.Library.Main.Stories)
        {
            var bundle = Path.Combine(TestServer.LibraryFolders.Media, MediaLayout.Stories, story.FileBundle);
            if (story.StoryInfo.Type == StoryInfo.Icon)
                Check(story, new BundleBasedIconStoryDataProvider(bundle, $"{story.StoryId}"), iconView);
            else if (story.StoryInfo.Type == StoryInfo.Static)
                Check(story, new BundleBasedStaticStoryDataProvider(bundle, $"{story.StoryId}"), staticView);
            else if (story.StoryInfo.Type == StoryInfo.AnimationSpine)
                Check(story, new BundleBasedAnimationSpineStoryDataProvider(bundle, $"{story.StoryId}"), spineView);
            else if (story.StoryInfo.Type == StoryInfo.AI)
            {
                var provider = new BundleBasedAIStoryDataProvider(bundle);
                Check(story, stage.Await(provider.GetTotalPageCountAsync()), aiView,
                    index => stage.Await(provider.LoadPageAsync(index))!.StoryContent);
            }
            else if (story.StoryInfo.Type == StoryInfo.Animation)
            {
                frameView.SetBundlePath(bundle);
                Check(story, new BundleBasedAnimationStoryDataProvider(bundle, $"{story.StoryId}"), frameView);
            }

            AssetBundleHelper.Instance.UnloadAllBundles();
        }

        Assert.True(faults is [], string.Join('\n', faults));
        Assert.DoesNotContain(stage.Logged, entry => entry.Level >= LogLevel.Warning);
    }

    [Fact]
    public void The_card_of_a_story_with_questions_waits_for_its_sentence()
    {
        var story = TestServer.Library.Main.Stories.First(story => story.StoryInfo.Type == StoryInfo.AI);
        var provider = new BundleBasedAIStoryDataProvider(
            Path.Combine(TestServer.LibraryFolders.Media, MediaLayout.Stories, story.FileBundle));
        var view = Open<AIPagePicture>("AIStoryPage");
        view.Initialize(stage.Await(provider.LoadPageAsync(0))!.StoryContent, this);
        bool HasCard()
        {
            stage.Step();
            var sentence = view.TextBlocks[0].Owner;
            var beside = stage.PointOf(sentence) - new Vector2(sentence.Width / 2 + 20, 0);
            return stage.ColorAt(beside.X, beside.Y) is { R: > 0.98f, G: > 0.95f, B: > 0.85f };
        }

        Assert.False(HasCard());
        view.StartNarration();
        Assert.True(HasCard());
    }

    TView Open<TView>(string scene) where TView : class => OpenPage<TView>(scene, 1720, 880);

    void Check<TManifest, TPage>(StoryEntry story, IPageProvider<TManifest, TPage> provider, StoryPageView<TPage> view)
        where TManifest : StoryManifest where TPage : StoryPage =>
        Check(story, stage.Await(provider.LoadManifestAsync())!.TotalPageCount, view,
            index => stage.Await(provider.LoadPageAsync(index)));

    void Check<TPage>(StoryEntry story, int pageCount, StoryPageView<TPage> view, Func<int, TPage?> load) where TPage : StoryPage
    {
        for (var index = 0; index < pageCount; index++)
        {
            view.Initialize(load(index)!, this);
            stage.Step();
            foreach (var fault in TextFaults(view).Concat(StarFaults(view)))
                faults.Add($"{story.Name}, page {index + 1}: {fault}");
        }

        view.Initialize(null, this);
    }

    static IEnumerable<string> TextFaults(Component view) =>
        from block in view.Owner.GetAllInChildren<TextBlockView>()
        let text = block.TextMesh
        where text.TextBounds.Intersection(text.Owner.Rect).Size is var inside && (text.TextBounds.Size - inside).Length() > 1
        select $"\"{block.WordData!.Text}\" does not fit";

    /// <summary>A star that lies under another thing would blink for ever.</summary>
    static IEnumerable<string> StarFaults(Component view) =>
        from area in view.Owner.GetAllInChildren<TouchAreaView>()
        let star = area.Owner.Find("HintEffect")
        where star is not null
        where ElementAt(star.Position) != area || !view.Owner.WorldBounds.Grown(-0.3f).Contains(star.Position)
        select $"the star of {area.Owner.Name} is covered or off the page";
}
