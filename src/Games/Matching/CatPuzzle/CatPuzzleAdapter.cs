using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.CatPuzzle;

/// <summary>Cuts each list of words into turns of two or three.</summary>
public sealed class CatPuzzleAdapter : LessonAdapter<Turn>
{
    const int MostCards = 3;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        List<Turn> turns = [];
        foreach (var entry in model.Config<CatPuzzleConfigGameData>().Data ?? [])
        {
            var ids = entry.QuestionData ?? [];
            DebugPivran.Log(() => "--- TURN GỐC ---");
            DebugPivran.Log(() => $"Word gốc count = {ids.Count}");
            DebugPivran.Log(() => $"List gốc = {string.Join(',', ids)}");
            if (ids.SelectPlayable(id => CreateItemData(model, id)) is [_, ..] words) Split(words, turns);
        }

        turns.RemoveAll(turn => !turn.ListWord.Exists(word => word.IsActive));
        return turns;
    }

    protected override T DataOf<T>(Turn turn) =>
        Serve<T>(() => new InitData(GetListAnswer(turn.ListWord), GetListQuestion(turn.ListWord)));

    static void Split(List<Word> words, List<Turn> turns)
    {
        if (words.Count <= MostCards)
        {
            turns.Add(new Turn(words));
            DebugPivran.Log(() => $"→ chỉ 1 turn, count = {words.Count}");
            DebugPivran.Log(() => $"→ ids: {IdsOf(words)}");
        }
        else if (words.Count == 4)
        {
            var (first, second) = (words[..2], words[2..]);
            turns.AddRange([new Turn(first), new Turn(second)]);
            DebugPivran.Log(() => "→ Chia đôi: 2 turn, mỗi turn 2 word");
            DebugPivran.Log(() => $"→ Turn[0] ids: {IdsOf(first)}");
            DebugPivran.Log(() => $"→ Turn[1] ids: {IdsOf(second)}");
        }
        else
        {
            turns.AddRange(words.Chunk(MostCards).Select(group => new Turn([.. group])));
            DebugPivran.Log(() => $"→ Sau tách: total turn = {turns.Count}");
            LogTurns(turns, " pre-noise");
            FillUp(turns);
            LogTurns(turns);
        }
    }

    /// <summary>Every short turn so far borrows cards from the turn before it.</summary>
    static void FillUp(List<Turn> turns)
    {
        foreach (var (earlier, turn) in turns.Zip(turns.Skip(1)))
        {
            foreach (var word in earlier.ListWord)
            {
                var isThere = turn.ListWord.Exists(held => WordComparer.ByText.Equals(held.TextWord, word.TextWord));
                if (turn.ListWord.Count < MostCards && !isThere)
                    turn.ListWord.Add(word with { IsActive = false });
            }
        }
    }

    /// <summary>Without a picture it is only a card: an empty frame would ask for it.</summary>
    static Word CreateItemData(GameModel model, int id)
    {
        var word = model.Word(id);
        var picture = word.ListImage.FirstOrDefault()?.Sprite;
        return new Word(picture is not null, id, word.ListAudio.FirstOrDefault()?.AudioClip, word.Text, picture);
    }

    static List<Answer> GetListAnswer(List<Word> words) =>
        words.ConvertAll(word => new Answer(word.IdWord, word.TextWord, word.AudioWord));

    /// <summary>In another order at every call.</summary>
    static List<Question> GetListQuestion(List<Word> words)
    {
        var questions = words.FindAll(word => word.IsActive)
            .ConvertAll(word => new Question(word.IdWord, word.TextWord, word.SpriteWord));
        DebugPivran.Log(() => $"listQuestion Count: {questions.Count}");
        questions.Shuffle();
        DebugPivran.Log(() => $"After Shuffle: {string.Join(',', questions.Select(question => question.IdQuestion))}");
        return questions;
    }

    static void LogTurns(List<Turn> turns, string stage = "")
    {
        foreach (var (index, turn) in turns.Index())
            DebugPivran.Log(() => $"Turn[{index}]{stage} = {turn.ListWord.Count} | ids={IdsOf(turn.ListWord)}");
    }

    static string IdsOf(List<Word> words) => string.Join(',', words.Select(word => word.IdWord));

    sealed record CatPuzzleConfigGameData([JsonProperty("data")] List<CatPuzzleModelData>? Data);

    sealed record CatPuzzleModelData([JsonProperty("question_data")] List<int>? QuestionData);
}
