using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.OpenQuestion;

/// <summary>Takes the first topic of the configuration; further ones are ignored.</summary>
public sealed class OpenQuestionAdapter : Adapter
{
    DataConfig topic;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        topic = model.Words(model.Config<DataServer>().ListObjectIDWordQuestion?.Select(entry => entry.QuestionData), TopicOf)
            .FirstOrDefault() ?? throw new InvalidDataException("There is no topic.");
    }

    public override T GetData<T>(int turn) =>
        Serve<T>(() => new InitStateData(topic.AudioTopic, topic.TextTopic, topic.ImageTopic));

    public override int GetMaxTurn() => 0;

    static DataConfig TopicOf(GameWord word) => new(word.Text, word.FirstPicture(), word.FirstClip());

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer([JsonProperty("question_data")] int QuestionData);

    sealed record DataConfig(string TextTopic, Sprite? ImageTopic, AudioClip? AudioTopic);
}
