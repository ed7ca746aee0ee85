using Pivran.Model.Game.Play;

namespace Pivran.Game.CactusJumble;

/// <summary>Makes one turn of each word. A split phonic gets a cactus for each of its parts: c, a, k, e.</summary>
public sealed class CactusJumbleAdapter : LessonAdapter<Turn>
{
    [Scene] CactusCtrl cactusCtrl;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        BlendedWord.AllOf(model).SelectPlayable(word => new Turn(word, ProcessCompoundPhonics(word)));

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitStateData(), () => new GamePlayStateData(IndexOf(turn), turn.Word, turn.AnswerOrder));

    List<Phonic> ProcessCompoundPhonics(BlendedWord word)
    {
        var pieces = word.Phonics.SelectMany((_, index) => PiecesOf(word, index)).OrderBy(piece => piece.Position).ToList();
        if (pieces.Count == 0 || pieces.Count > cactusCtrl.Capacity)
            throw new InvalidDataException($"\"{word.Text}\" needs {pieces.Count} cacti.");
        return pieces.ConvertAll(piece => piece.Phonic);
    }

    /// <summary>A whole phonic that the word lacks comes first; such a part of a split one is left out.</summary>
    static IEnumerable<Piece> PiecesOf(BlendedWord word, int index)
    {
        var phonic = word.Phonics[index];
        var letters = word.LettersOf(index);
        if (!phonic.Text.Contains('_')) return [new(letters.FirstOrDefault(-1), phonic)];

        return phonic.Parts
            .Select((part, number) => new Piece(PositionOf(part, number), phonic with { Text = part }))
            .Where(piece => piece.Position >= 0);

        int PositionOf(string part, int number) => letters.Count > 0
            ? letters[phonic.Parts.Take(number).Sum(earlier => earlier.Length)]
            : word.Text.IndexOf(part, StringComparison.OrdinalIgnoreCase);
    }

    sealed record Piece(int Position, Phonic Phonic);
}
