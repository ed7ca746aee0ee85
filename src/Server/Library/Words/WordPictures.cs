using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>Finds a word's picture: the SVG file of its name, or what the pictures.txt of its group says.</summary>
sealed class WordPictures(string library, PictureLibrary pictures)
{
    const string ListFile = "pictures.txt";

    static readonly Vector2 Square = new(600, 600);

    readonly ConcurrentDictionary<string, Dictionary<string, OutputFile>> groups = [];

    /// <param name="word">The path of the word's files, without an extension.</param>
    public OutputFile? Of(string word) => File.Exists($"{word}.svg")
        ? Artwork.Unpainted($"{word}.svg")
        : groups.GetOrAdd(Path.GetDirectoryName(word)!, ReadGroup).GetValueOrDefault(Path.GetFileName(word));

    Dictionary<string, OutputFile> ReadGroup(string folder)
    {
        var file = Path.Combine(folder, ListFile);
        return !File.Exists(file) ? [] : Outline.Read(file, list =>
        {
            var listed = new Dictionary<string, OutputFile>();
            foreach (var word in list.All("word"))
            {
                if (!File.Exists(Path.Combine(folder, $"{word.Value}.ogg")))
                    word.Report(word.Mistake($"\"{word.Value}\" is not spoken: add it to voices.txt and run scripts/voice."));
                if (File.Exists(Path.Combine(folder, $"{word.Value}.svg")) || !listed.TryAdd(word.Value, word.Try(Read)!))
                    word.Report(word.Mistake($"\"{word.Value}\" has a picture already."));
            }
            return listed;
        });
    }

    OutputFile Read(Outline word)
    {
        if (word.Optional("page") is { } page)
            return StoryPage(page).ToFile(word.Value);
        if (word.All("picture") is [var only] && word.Optional("backdrop") == null && !only.Value.AsSpan().ContainsAny(' ', '/'))
            return Artwork.Unpainted(pictures.Find(only.Value, only));

        var frame = word.Optional("frame") is { } line
            ? new Placing(line, Placing.Tokens(line).Prepend("box"), ("box", 2)).Point("box")
            : null;
        return Painting.Read(word, frame ?? Square, pictures).ToFile(word.Value);
    }

    /// <summary>A page without its text, from a line such as "page: the-flying-hat 2".</summary>
    Painting StoryPage(Outline line)
    {
        if (Placing.Tokens(line) is not [var story, var numeral] || !int.TryParse(numeral, out var number))
            throw line.Mistake("A page reads like \"page: the-flying-hat 2\".");

        var stories = Path.Combine(library, "stories");
        if (!Files.TryWithin(stories, $"{story}/story.txt", out var file) || !File.Exists(file))
            throw line.Unknown("story", story, Directory.GetDirectories(stories).Select(folder => Path.GetFileName(folder)));

        var page = Outline.Parse(file).All("page").ElementAtOrDefault(number - 1)
            ?? throw line.Mistake($"That story has no page {number}.");
        var painting = Painting.Read(page, StoryBundle.PageSize, pictures);
        page.EnsureRight();
        return painting with { View = StoryBundle.PageView, PixelsPerUnit = 0.75f };
    }
}
