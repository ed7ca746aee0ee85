namespace Pivran.Manager.Home;

/// <summary>What a see-all list is asked to show. The default value means that there is nothing more to see.</summary>
public record struct ContentListRequest
{
    public string? HeaderSectionTitle { get; set; }
    public ContentType ContentType { get; set; }
    public ContentListType FilterType { get; set; }
    public string? SearchQuery { get; set; }
    public string? TopicId { get; set; }
    public string? TopicTitle { get; set; }
    public Sprite? TopicSprite { get; set; }
    public bool ShowSearchBar { get; set; }
}

public enum ContentType { Story = 1, Video = 2, AudioBook = 3, Lesson = 4 }

public enum ContentListType { Favorite, Recent, ByTopic, BySearchQuery }

public enum StoryListType { ForYou, AIBuddy, Topic }

public enum VideoListType { ForYou, NewVideos, Topic, LifeSkills }
