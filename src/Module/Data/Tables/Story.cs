using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>The columns of the two tables of stories.</summary>
public abstract class StoryColumns
{
    [PrimaryKey] public int id { get; set; }

    /// <summary>A second number by which the host may name the story. Everything else refers to <see cref="id"/>.</summary>
    public int storyId { get; set; }
    public string? name { get; set; }
    public string? description { get; set; }
    public string? coverPath { get; set; }
    public string? titleAudioPath { get; set; }
    public int titleAudioDuration { get; set; }
    [Indexed] public int writentAuthorId { get; set; }
    [Indexed] public int illustratedAuthorId { get; set; }
    [Indexed] public int levelId { get; set; }
    [Indexed] public int categoryId { get; set; }
    public int fontId { get; set; }
    public string? file { get; set; }
    public string? fileBundle { get; set; }
    public int orderBy { get; set; }
    public int version { get; set; }
    public int type { get; set; }
    public long datePublish { get; set; }
    public bool isDownloaded { get; set; }

    /// <summary>The word timings of the narrated title, as JSON.</summary>
    public string? syncData { get; set; }

    protected StoryColumns() { }

    protected StoryColumns(StoryDto dto, int orderBy)
    {
        id = dto.Id;
        storyId = dto.StoryId;
        name = dto.Name;
        description = dto.Description;
        coverPath = dto.Thumb;
        titleAudioPath = dto.StoryInfo?.Audio;
        titleAudioDuration = dto.StoryInfo?.Duration ?? 0;
        writentAuthorId = dto.Writent;
        illustratedAuthorId = dto.Illustrated;
        levelId = dto.Levels?.FirstOrDefault() ?? 0;
        categoryId = dto.Categories?.FirstOrDefault() ?? 0;
        fontId = dto.Font;
        file = dto.File;
        fileBundle = dto.FileBundle;
        this.orderBy = orderBy;
        version = dto.Version;
        type = dto.StoryInfo?.Type ?? 0;
        datePublish = dto.DatePublish;
        syncData = dto.StoryInfo?.SyncData;
    }
}

// All that the lists filter and rank by, in their order: a page is found without reading or sorting the table.
[TableIndex("idx_story_list", "orderBy, id, datePublish, levelId, categoryId, type, isDownloaded, name")]
public sealed class Story : StoryColumns
{
    public Story() { }
    public Story(StoryDto dto, int orderBy) : base(dto, orderBy) { }
}

public sealed class ReadingChallengeStory : StoryColumns
{
    public ReadingChallengeStory() { }
    public ReadingChallengeStory(StoryDto dto, int orderBy) : base(dto, orderBy) { }
}
