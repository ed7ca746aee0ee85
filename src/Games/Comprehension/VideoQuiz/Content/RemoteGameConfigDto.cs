/*
 * Mirrors the configuration as records that Newtonsoft fills by the names in their attributes.
 * Absent fields become null, 0 or false instead of failing, and RemoteContentLoader decides which
 * of them are required. A video is read by its own converter, which passes the inline questions
 * inside it back to Newtonsoft.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>The "config.json" of an interactive video. A path in it is a full address, or leads from its server's root.</summary>
public sealed record RemoteGameConfigDto(
    [JsonProperty("first_intro_video")] RemoteVideoDto? FirstIntroVideo,
    [JsonProperty("play_background_music")] bool PlayBackgroundMusic,
    [JsonProperty("background_music")] string? BackgroundMusic,
    [JsonProperty("turns")] List<RemoteTurnDto>? Turns);

/// <summary>
/// QuestionOrder decides the order of play, not the place in the list. A turn without it reads as 0
/// and so comes before those numbered from 1.
/// </summary>
public sealed record RemoteTurnDto(
    [JsonProperty("question_order")] int QuestionOrder,
    [JsonProperty("question")] RemoteQuestionDto? Question,
    [JsonProperty("correct_video")] RemoteVideoDto? CorrectVideo,
    [JsonProperty("wrong_video")] RemoteVideoDto? WrongVideo,
    [JsonProperty("end_video")] RemoteVideoDto? EndVideo);

/// <summary>
/// QuestionTimestamp is nullable so that the loader can tell a missing time from a written 0.
/// </summary>
public sealed record RemoteQuestionDto(
    [JsonProperty("text")] string? Text,
    [JsonProperty("audio")] string? Audio,
    [JsonProperty("background_image")] string? BackgroundImage,
    [JsonProperty("answer_type")] string? AnswerType,
    [JsonProperty("answers")] List<RemoteAnswerDto>? Answers,
    [JsonProperty("question_timestamp")] float? QuestionTimestamp);

public sealed record RemoteInlineQuestionDto(
    [JsonProperty("timestamp")] float Timestamp,
    [JsonProperty("text")] string? Text,
    [JsonProperty("audio")] string? Audio,
    [JsonProperty("answer_type")] string? AnswerType,
    [JsonProperty("answers")] List<RemoteAnswerDto>? Answers);

/// <summary>
/// An answer that leaves out "is_correct" is read as wrong.
/// </summary>
public sealed record RemoteAnswerDto(
    [JsonProperty("text")] string? Text,
    [JsonProperty("image")] string? Image,
    [JsonProperty("audio")] string? Audio,
    [JsonProperty("is_correct")] bool IsCorrect);

/// <summary>
/// The attribute sits on the type, so each video field uses the converter without being registered.
/// The properties need no JSON names, because the converter picks the keys itself.
/// </summary>
[JsonConverter(typeof(RemoteVideoDtoConverter))]
public sealed record RemoteVideoDto(string? Url, List<RemoteInlineQuestionDto>? InlineQuestions);

/// <summary>A clip is written as its bare path, or as an object with its path and its questions.</summary>
public sealed class RemoteVideoDtoConverter : JsonConverter<RemoteVideoDto>
{
    /// <summary>
    /// "a.mp4" gives that Url and null questions; {"path": "a.mp4", "inline_questions": [...]}
    /// gives both. An object without "path" gives a null Url, which the loader's Clip refuses
    /// later, while a number or an array fails here.
    /// </summary>
    public override RemoteVideoDto? ReadJson(
        JsonReader reader, Type objectType, RemoteVideoDto? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        JToken.Load(reader) switch
        {
            { Type: JTokenType.Null } => null,
            { Type: JTokenType.String } path => new((string?)path, InlineQuestions: null),
            JObject clip => new((string?)clip["path"], clip["inline_questions"]?.ToObject<List<RemoteInlineQuestionDto>>()),
            var other => throw new JsonSerializationException($"A video cannot be written as {other.Type}."),
        };

    public override void WriteJson(JsonWriter writer, RemoteVideoDto? value, JsonSerializer serializer) =>
        throw new NotSupportedException("[RemoteVideoDtoConverter] Chỉ dùng để đọc config.json từ BE, không dùng để ghi.");
}
