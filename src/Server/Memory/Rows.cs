using SQLite;

namespace Pivran.Server;

sealed class Setting
{
    [PrimaryKey] public string Name { get; set; }
    public int Value { get; set; }
}

sealed class Session
{
    [PrimaryKey, AutoIncrement] public int Number { get; set; }
    [Unique] public string TokenHash { get; set; }
    public int UserId { get; set; }
}

sealed class Account
{
    [PrimaryKey] public int UserId { get; set; }
    public string Email { get; set; }
}

/// <summary>One JSON document about a child, whose version rises whenever it is replaced.</summary>
sealed class ProfileRecord
{
    [PrimaryKey] public string Key { get; set; }
    public int Version { get; set; }
    public string Json { get; set; }
}

/// <summary>A story that a child had made. Its three paths lie under the media address.</summary>
public sealed class AiStory
{
    [PrimaryKey] public string Id { get; set; }
    [Indexed] public int UserId { get; set; }
    public int ProfileId { get; set; }

    /// <summary>Only public stories keep the name of their author.</summary>
    public string ProfileName { get; set; } = "";

    public string Title { get; set; } = "";
    public string Status { get; set; } = "completed";
    public string ThumbnailPath { get; set; } = "";
    public string AudioPath { get; set; } = "";
    public string StoryPath { get; set; } = "";

    /// <summary>The library's story of which this is a copy. Its present paths replace the three stored here.</summary>
    public string? WrittenName { get; set; }

    public bool IsPublic { get; set; }
    public DateTimeOffset CreatedAt { get; set; }

    /// <summary>The row stays, because a deleted story still counts towards the day's quota.</summary>
    public bool IsDeleted { get; set; }
}
