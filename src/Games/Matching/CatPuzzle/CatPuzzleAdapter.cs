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
            var ids = entry.QuestionData ?? throw new InvalidDataException("An entry has no list of words.");
            var words = ids.ConvertAll(id => CreateItemData(model, id));
            turns.AddRange(words.Chunk(words.Count == 4 ? 2 : MostCards).Select(group => new Turn([.. group])));
            if (words.Count >= 5) FillUp(turns);
        }

        return turns;
    }

    protected override T DataOf<T>(Turn turn) =>
        Serve<T>(() => new InitData([.. turn.ListWord], Chance.Shuffled(turn.ListWord.Where(word => word.IsActive))));

    static Word CreateItemData(GameModel model, int id)
    {
        var word = model.Word(id);
        return new(id, word.Text ?? "", word.ListAudio.FirstOrDefault()?.AudioClip, word.ListImage.FirstOrDefault()?.Sprite);
    }

    /// <summary>Every short turn so far borrows cards from the turn before it.</summary>
    static void FillUp(List<Turn> turns)
    {
        foreach (var (earlier, turn) in turns.Zip(turns.Skip(1)))
        {
            foreach (var word in earlier.ListWord)
            {
                if (turn.ListWord.Count < MostCards && !turn.ListWord.Exists(held => held.IdWord == word.IdWord))
                    turn.ListWord.Add(word with { IsActive = false });
            }
        }
    }

    sealed record CatPuzzleConfigGameData([JsonProperty("data")] List<CatPuzzleModelData>? Data);

    sealed record CatPuzzleModelData([JsonProperty("question_data")] List<int>? QuestionData);
}
