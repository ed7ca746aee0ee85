using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>A word that has been packed for the games.</summary>
/// <param name="Type">What the games take it for: a word, a sentence, a sound or a letter.</param>
sealed record PackedWord(int Id, string Text, int Type, bool HasPicture, string Bundle);

/// <summary>The words under library/words: each is a recording, with a picture of the same name if it has one.</summary>
sealed class WordBox(string library, Shelf shelf)
{
    /// <summary>The id of a word's only picture, and of its only recording.</summary>
    public const int MediaId = 1;

    const int Word = 1, Sentence = 2, Phonic = 5, PhonicLetter = 10;

    readonly string[] recordings = Sources.Find(Path.Combine(library, "words"), "*.ogg");
    readonly ConcurrentDictionary<string, PackedWord> packed = [];

    /// <summary>By "cat", or by "letters/a" where two groups have the name. It is packed when first asked for.</summary>
    public PackedWord Find(string name, Outline line) =>
        Array.FindAll(recordings, path => NameOf(path) == name || FullNameOf(path) == name) switch
        {
            [var only] => packed.GetOrAdd(only, Pack),
            [] => throw line.Unknown("word", name, recordings.Select(NameOf)),
            var several => throw line.Mistake(
                $"Say which \"{name}\" is meant: {string.Join(" or ", several.Select(FullNameOf))}."),
        };

    PackedWord Pack(string recording)
    {
        var voice = Voice.Read(recording);
        if (voice.Words.Length == 0)
            throw new SourceException(recording, "The sound does not tell its words: make it with scripts/voice.");

        var (name, group) = (NameOf(recording), GroupOf(recording));
        var text = group is "letters" or "phonics" ? name : voice.Text;
        var type = (group, text[^1]) switch
        {
            ("letters", _) => PhonicLetter,
            ("phonics", _) => Phonic,
            (_, '.' or '?' or '!') => Sentence,
            _ => Word,
        };
        var picture = Path.ChangeExtension(recording, ".svg");
        Piece[] pictures = File.Exists(picture) ? [Artwork.Unpainted(picture)] : [];

        // A device fetches a word's bundle once and for all, so a changed word must become a new word.
        var id = Fingerprint.Of([Json.Bytes(text), voice.Bytes, .. pictures.SelectMany(piece => piece.Recipe)]).Number;
        var description = Piece.Json($"{id}.json", new
        {
            text_id = Fingerprint.Of(Json.Bytes(text)).Number,
            image = pictures.Select(piece => new { id = MediaId, images_categories_id = 0, file_path = piece.Name }),
            video = Array.Empty<object>(),
            audio = new[]
            {
                new
                {
                    id = MediaId,
                    duration = voice.Milliseconds,
                    voices_id = "1",
                    file_path = voice.FileName,
                    sync_data = voice.TimesIn(text),
                },
            },
        });
        return new(id, text, type, pictures.Length > 0,
            shelf.PutBundle(MediaLayout.Words, $"{name}.bundle", [description, voice.Piece, .. pictures]));
    }

    static string NameOf(string path) => Path.GetFileNameWithoutExtension(path);

    static string GroupOf(string path) => Path.GetFileName(Path.GetDirectoryName(path))!;

    static string FullNameOf(string path) => $"{GroupOf(path)}/{NameOf(path)}";
}
