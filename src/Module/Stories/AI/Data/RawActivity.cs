using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Manager.Story.AIStory;

/// <summary>An entry of "activity.json".</summary>
public sealed class RawActivity
{
    /// <summary>Its files lie in the folder "activity/{id}-…".</summary>
    [JsonProperty("id")] public int Id { get; set; }

    [JsonProperty("lesson_id")] public int LessonId { get; set; }
    [JsonProperty("story_id")] public int StoryId { get; set; }

    /// <summary>The kind of activity.</summary>
    [JsonProperty("game_id")] public int GameId { get; set; }

    /// <summary>The story page on which it is shown, counted from 1.</summary>
    [JsonProperty("page")] public int Page { get; set; }

    [JsonProperty("file")] public string? File { get; set; }
    [JsonProperty("version")] public int Version { get; set; }
    [JsonProperty("part")] public int Part { get; set; }
    [JsonProperty("name")] public string? Name { get; set; }
}

/// <summary>An activity's "config.json".</summary>
public sealed class RawActivityConfig
{
    /// <summary>Only the first counts.</summary>
    [JsonProperty("data")] public List<RawActivityConfigData?> Data { get; set; } = [];

    /// <summary>An object for multiple choice, an array for tapping the picture.</summary>
    [JsonProperty("option")] public JToken? OptionRaw { get; set; }

    public RawActivityConfigOption? GetOptionAsObject() => Read<RawActivityConfigOption>(OptionRaw as JObject, "object");

    public List<RawActivityConfigOption?> GetOptionAsArray() =>
        Read<List<RawActivityConfigOption?>>(OptionRaw as JArray, "array") ?? [];

    static T? Read<T>(JToken? option, string kind) where T : class
    {
        try
        {
            return option?.ToObject<T>();
        }
        catch (JsonException failure)
        {
            Log.Warning($"Failed to parse option as {kind}: {failure.Message}");
            return null;
        }
    }
}

/// <summary>All of these are word ids.</summary>
public sealed class RawActivityConfigData
{
    [JsonProperty("question_data")] public int QuestionData { get; set; }
    [JsonProperty("answer_right")] public List<int> AnswerRight { get; set; } = [];
    [JsonProperty("answer_wrong")] public List<int> AnswerWrong { get; set; } = [];

    /// <summary>The words that are practised.</summary>
    [JsonProperty("answer_critical")] public List<int> AnswerCritical { get; set; } = [];

    /// <summary>One for each word of the sentence to read.</summary>
    [JsonProperty("answer_item")] public List<int> AnswerItem { get; set; } = [];

    [JsonProperty("feedback_on_correct")] public int FeedbackOnCorrect { get; set; }
    [JsonProperty("feedback_on_incorrect")] public int FeedbackOnIncorrect { get; set; }
}

public sealed class RawActivityConfigOption
{
    /// <summary>The answers are shown as 1 texts, 2 sounds, 3 pictures.</summary>
    [JsonProperty("type_answer_right")] public int TypeAnswerRight { get; set; }

    /// <summary>The first wrong answer is offered before the right one.</summary>
    [JsonProperty("wrong_first")] public bool WrongFirst { get; set; }

    [JsonProperty("answer_right_pos")] public string? AnswerRightPos { get; set; }
    [JsonProperty("answer_right_size")] public string? AnswerRightSize { get; set; }
    [JsonProperty("question_data_pos")] public string? QuestionDataPos { get; set; }
    [JsonProperty("question_data_size")] public string? QuestionDataSize { get; set; }
}
