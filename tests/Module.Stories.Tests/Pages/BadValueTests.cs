using Pivran.Manager.Story.AIStory;
using Pivran.Manager.Story.AnimationSpineStory;
using Pivran.Manager.Story.AnimationStory;

namespace Pivran.Manager.Story.Tests;

/// <summary>Page files come from many hands. One value of the wrong kind must not cost the child the page.</summary>
public sealed class BadValueTests : PageTest
{
    [Theory]
    [InlineData(""" "fontsize":"large" """)]
    [InlineData(""" "fontsize":{"size":5} """)]
    [InlineData(""" "highlight_color":[255,0,0] """)]
    [InlineData(""" "bg_img":"meadow.jpg" """)]
    [InlineData(""" "bg_img":{"path":["meadow.jpg"]} """)]
    [InlineData(""" "image":"none" """)]
    [InlineData(""" "image":[5,{"touch":{"star_position":1}}] """)]
    [InlineData(""" "image":[{"position":[1,2],"animation_reset":"maybe"}] """)]
    [InlineData(""" "image":[{"touch":[{"vertices":"{1,2}"}]}] """)]
    public void It_costs_only_itself(string value)
    {
        const string word = """{"text":"Hello"}""";
        var path = WriteBundle(
            ("12_page_1.json", $$"""{"normal_color":"{0,0,255}",{{value}},"text":[{"word_id":7},{"word_id":8}]}"""),
            ("7.json", word), ("8.json", word));

        var answering = stage.Await(new BundleBasedAIStoryDataProvider(path).LoadPageAsync(0))?.StoryContent;
        var (framesFile, skeletalFile) =
            (new BundleBasedAnimationStoryDataProvider(path, "12"), new BundleBasedAnimationSpineStoryDataProvider(path, "12"));
        stage.Await(framesFile.LoadManifestAsync());
        stage.Await(skeletalFile.LoadManifestAsync());
        var (frames, skeletal) = (stage.Await(framesFile.LoadPageAsync(0)), stage.Await(skeletalFile.LoadPageAsync(0)));

        var blue = Color.FromBytes(0, 0, 255);
        Assert.Equal((blue, 2), (answering?.NormalColor, answering?.TextBlocks.Count));
        Assert.Equal((blue, 2), (frames?.NormalColor, frames?.TextBlocks.Count));
        Assert.Equal((blue, 2), (skeletal?.NormalColor, skeletal?.TextBlocks.Count));
    }
}
