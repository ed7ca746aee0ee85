using Pivran.Game.Helper;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Story.Shared;

/// <summary>The story as a book, with its cover and its level.</summary>
public sealed class StoryWidget : Component
{
    [Scene] Image thumbnailImage;
    [Scene] Sprite placeholderThumbSprite;
    [Scene] Image levelTag;
    [Scene] Text levelTagText;

    /// <summary>The tag has the colour of its level's stage, as on the shelves.</summary>
    [Scene] Color[] stageColors;

    Thumbnail? thumbnail;
    DataStory? shownStory;

    /// <summary>For the same story again, only a cover that has failed to come is asked for once more.</summary>
    public void Setup(DataStory story)
    {
        levelTagText.Value = story.Level.ToString();
        levelTag.Color = stageColors[story.Level.GetStageIndex()];
        levelTag.Owner.SetActive(story.Level != StoryLevel.All);

        // A card that never woke gets no destroy hook, so the picture is released with the card's token.
        if (thumbnail == null)
        {
            thumbnail = new(thumbnailImage, placeholderThumbSprite, ImageHelper.ImageType.Story, "[RowCellViewStory]");
            DestroyToken.Register(thumbnail.Dispose);
        }

        if (story == shownStory)
            thumbnail.Retry();
        else
            thumbnail.Show(story.IsPlaceholder ? null : story.ThumbnailUrl);
        shownStory = story;
    }
}
