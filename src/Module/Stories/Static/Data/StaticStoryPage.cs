/*
 * Holds the pictures and narrated text blocks of a static page, and gives static stories their own
 * image and manifest types.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public sealed class StaticStoryPage : StoryPage
{
    public List<StaticPageImage> Images = [];

    /// <summary>In the order of their narration.</summary>
    public List<TextBlock> TextBlocks = [];
}

public sealed class StaticPageImage : PageImage;

public sealed class StaticStoryManifest : StoryManifest;
