using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

public sealed class IconStoryPage : StoryPage
{
    public List<PageImage> Images = [];

    /// <summary>In the order of their narration.</summary>
    public List<TextBlock> TextBlocks = [];

    /// <summary>The room between two lines of text, beyond the usual.</summary>
    public int LineHeight;
}

/// <summary>A text block in which pictures stand for some of the words.</summary>
public sealed class TextBlock : Shared.TextBlock
{
    public List<IconWord> IconWords = [];
}

/// <summary>A picture that stands in a text in place of one word or several. Its size is in design units.</summary>
/// <param name="PositionNum">Which occurrence of the word it replaces, counted from 1; with 0 it replaces none.</param>
public sealed record IconWord(Word Word, float Width, float Height, Sprite? IconSprite, int PositionNum);
