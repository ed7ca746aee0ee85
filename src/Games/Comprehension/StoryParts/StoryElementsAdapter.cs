using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.StoryElement;

/// <summary>Makes the four or five cards of one story. The book has no room for a second one.</summary>
public sealed class StoryElementsAdapter : Adapter
{
    InitStateData gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        gameData = model.Config<DataServer>().ListObjectQuestion.SelectPlayable(entry => Read(entry, model)) is [var story]
            ? story
            : throw new InvalidDataException("There must be exactly one story.");
    }

    public override T GetData<T>(int turn) => Serve<T>(() => gameData);

    public override int GetMaxTurn() => 0;

    static InitStateData Read(QuestionServer story, GameModel model)
    {
        if (story.MainCharacterData is not [var main, ..]) throw new InvalidDataException("The story has no main character.");

        int[] ids = [main.MainCharacterID, story.ProblemID, story.SettingID, story.SolutionID];
        var cards = ids.Select(model.Word).Select((word, i) => new ConfigAnswer(word.FirstPicture(), i + 1, word.FirstClip()))
            .ToList();
        if (story.SupportingCharacterData is [var supporting, ..])
        {
            var word = model.Word(supporting.SupportingCharacterID);
            cards.Add(new(word.ListImage.FirstOrDefault()?.Sprite, cards.Count + 1, word.ListAudio.FirstOrDefault()?.AudioClip));
        }

        return new(cards, story.StoryName ?? "");
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectQuestion);

    sealed record QuestionServer(
        [JsonProperty("story_name")] string? StoryName,
        [JsonProperty("main_character")] List<MainCharacter>? MainCharacterData,
        [JsonProperty("supporting_character")] List<SupportingCharacter>? SupportingCharacterData,
        [JsonProperty("settings")] int SettingID,
        [JsonProperty("problem")] int ProblemID,
        [JsonProperty("solution")] int SolutionID);

    sealed record MainCharacter([JsonProperty("main_character")] int MainCharacterID);

    sealed record SupportingCharacter([JsonProperty("supporting_character")] int SupportingCharacterID);
}
