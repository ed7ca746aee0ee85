using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>A kind of thing, with the words that belong to it. One without a name leaves its box view unused.</summary>
public sealed record Box(string? TypeBox, List<Answer> ListAnswer);

public sealed record Answer(string? TypeBox, string Text, AudioClip? AudioAnswer, Sprite? ImageAnswer);

/// <summary>There are no turns: all cards are sorted in one go.</summary>
public sealed class BESTW01Adapter : Adapter
{
    DataConfig dataConfig;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var server = model.Config<DataServer>();
        var option = server.AudioIntro ?? throw new InvalidDataException("The configuration lacks \"option\".");
        List<Box> boxes =
        [
            .. (server.ListObjectIDWordQuestion ?? []).Where(kind => kind.Question != "")
                .SelectPlayable(kind => BoxOf(model, kind)),
        ];

        var named = boxes.FindAll(box => box.TypeBox is not null);
        if (named is []) throw new InvalidDataException("There is nothing to sort.");
        if (boxes.IndexOf(named[^1]) >= Owner.Require<BESTW01Dependency>().BoxCount)
            throw new InvalidDataException("There are more kinds than boxes.");
        dataConfig = new(model.Word(option.AudioCTA).FirstClip(), boxes);
    }

    public override T GetData<T>(int turn) => Serve<T>(
        () => new BESTW01InitStateData(dataConfig.ListBox),
        () => new IntroData(dataConfig.AudioCTA));

    public override int GetMaxTurn() => 0;

    static Box BoxOf(GameModel model, QuestionServer kind)
    {
        var words = model.Words(kind.AnswerIDCorrect, word =>
            new Answer(kind.Question, word.Text, word.FirstClip(), word.FirstPicture()));
        return kind.Question is null || words is [_, ..]
            ? new(kind.Question, words)
            : throw new InvalidDataException($"\"{kind.Question}\" has no words.");
    }

    sealed record DataServer(
        [JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion, [JsonProperty("option")] AudioIntro? AudioIntro);

    sealed record QuestionServer(string? Question, [JsonProperty("answer_rights")] List<int>? AnswerIDCorrect);

    sealed record AudioIntro([JsonProperty("audio_intro")] int AudioCTA);

    sealed record DataConfig(AudioClip? AudioCTA, List<Box> ListBox);
}
