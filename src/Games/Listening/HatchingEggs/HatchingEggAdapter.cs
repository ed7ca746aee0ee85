using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.HatchingEggs;

/// <summary>Makes a question of each entry, and groups the questions into rows of eggs.</summary>
public sealed class HatchingEggAdapter : LessonAdapter<Turn>
{
    const int FewestEggs = 3, MostEggs = 6;

    /// <summary>The prompts of the kinds 1, 2 and 3, and that of any other kind.</summary>
    [Scene] List<AudioClip> listAudioCTA;

    /// <summary>Of that many questions, how many the next row takes, so that no row of one or two is left over.</summary>
    public static int NextRowSize(int remaining)
    {
        if (remaining < MostEggs) return remaining;
        var size = Chance.Range(FewestEggs, MostEggs);
        while (size < MostEggs && !IsValidRemaining(remaining - size)) size += remaining - size >= MostEggs ? 1 : -1;
        return size;
    }

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        var questions = model.Config<DataServer>().Data.SelectPlayable(entry => MakeMiniTurn(entry, model));
        while (questions.Count >= FewestEggs)
        {
            var size = NextRowSize(questions.Count);
            yield return new Turn(questions[..size]);
            questions.RemoveRange(0, size);
        }
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new DataGamePlay(turn.ListMiniTurn),
        () => new NextTurnData(GetMaxTurn(), turn.ListMiniTurn.Count));

    static bool IsValidRemaining(int count) => count is 0 or (>= FewestEggs and < MostEggs);

    MiniTurn MakeMiniTurn(AnswerServer entry, GameModel model)
    {
        var others = model.Words(entry.ListAnswerWrongID, word => word.Text);
        if (entry.AnswerRightID is not [var rightId, ..] || others.Count < WrongWords.Count)
            throw new InvalidDataException("An entry needs one right and two wrong words.");

        var asked = model.Word(entry.QuestionData);
        var right = new Word(model.Word(rightId).Text, model.Word(rightId).FirstClip(), IsCorrect: true);

        // Two hens with the same text are both right, whatever their ids.
        var wrong = WrongWords.Draw(others)
            .Select(text => WordComparer.ByText.Equals(text, right.Text) ? right : new Word(text, null, IsCorrect: false));
        var prompt = ChooseAudioGuidingForMiniTurn(entry.Kind);
        return new MiniTurn(asked.Text, asked.FirstClip(), prompt, Chance.Shuffled(wrong.Prepend(right)));
    }

    AudioClip ChooseAudioGuidingForMiniTurn(int kind) => listAudioCTA[kind is >= 1 and <= 3 ? kind - 1 : 3];

    sealed record DataServer(List<AnswerServer>? Data);

    sealed record AnswerServer(
        int Kind,
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("answer_right")] List<int>? AnswerRightID,
        [JsonProperty("answer_wrong")] List<int>? ListAnswerWrongID);
}
