/*
 * Describes a static page before its pictures and sounds are loaded.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public sealed class StoryPageMetadata : PageMetadata
{
    public List<TextBlockMetadata> TextBlocks = [];

    /// <summary>
    /// Nothing removes duplicates here, so a word used by two blocks comes twice.
    /// </summary>
    public override IEnumerable<WordMetadata> Words => base.Words.Concat(TextBlocks.Select(block => block.WordData));
}

public sealed record TextBlockMetadata(WordMetadata WordData, Rect BoundingBox);
