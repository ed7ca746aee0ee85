namespace Pivran.Manager.Home.Story;

/// <summary>An activity on a page of an AI story. Here and below the names are the JSON keys.</summary>
public sealed class ActivityData
{
    public int id { get; set; }
    public int lesson_id { get; set; }
    public int story_id { get; set; }
    public int game_id { get; set; }
    public int page { get; set; }
    public int version { get; set; }
    public int part { get; set; }
    public string? file { get; set; }
    public string? name { get; set; }
}

public sealed class AnimationData
{
    public int id { get; set; }
    public string? link { get; set; }
    public string? file_path { get; set; }
    public string? link_asset { get; set; }
}

public sealed class AudioData
{
    public int id { get; set; }
    public int duration { get; set; }
    public int voices_id { get; set; }
    public int voices_type_id { get; set; }
    public int score { get; set; }
    public string? link { get; set; }
    public string? file_path { get; set; }
    public string? tag_title { get; set; }
    public string? sync_data { get; set; }
    public string? name_original { get; set; }
}
