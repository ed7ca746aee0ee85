using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

public sealed class IconStoryPageMetadata : PageMetadata
{
    public List<IconTextBlockMetadata> TextBlocks = [];
    public int LineHeight;

    public override IEnumerable<string?> SpritePaths => base.SpritePaths.Concat(IconWords.Select(word => word.IconSpritePath));

    public override IEnumerable<WordMetadata> Words =>
        base.Words.Concat(TextBlocks.Select(block => block.WordData)).Concat(IconWords);

    IEnumerable<IconWordMetadata> IconWords => TextBlocks.SelectMany(block => block.IconWords);
}

public sealed class IconTextBlockMetadata
{
    public required IconWordMetadata WordData;
    public Rect BoundingBox;

    /// <summary>The words of the <see cref="IconConfigs"/>, entry for entry.</summary>
    public List<IconWordMetadata> IconWords = [];

    public List<IconConfigMetadata> IconConfigs = [];
}

/// <inheritdoc cref="IconWord"/>
public sealed record IconConfigMetadata(int WordId, float Width, float Height, int PositionNum);

public sealed class IconWordMetadata : WordMetadata;

/// <summary>What is known of a story once its pages have been counted.</summary>
public sealed record IconStoryMetadata(string StoryId, string BundlePath, int TotalPageCount);
