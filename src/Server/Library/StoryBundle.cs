using System.Text.RegularExpressions;
using SkiaSharp;

namespace Pivran.Server;

/// <summary>The files of one story: a page file and a painting for each page, a word file for everything that speaks.</summary>
sealed partial class StoryBundle
{
    const int FirstWordId = 100_001, UsualFontSize = 48, LineHeight = 20;
    const float IconScale = 1.6f, CardMargin = 14;
    const string Ink = "{59,51,88}", Highlight = "{235,87,60}";

    static readonly Vector2 PageSize = new(1700, 768), UsualTextCentre = new(850, 92), UsualTextSize = new(1000, 100);

    readonly PictureBox pictures;
    readonly Dictionary<string, Piece> pieces = [];
    readonly Dictionary<(string Text, string? Picture), int> wordIds = [];

    public StoryBundle(Outline story, PictureBox pictures)
    {
        this.pictures = pictures;
        Title = Voice.Of(story["title"].Value, story["title"]);
        Add(Title.Piece);
        if (story.All("page") is [])
            throw story.Missing("page");

        foreach (var (index, page) in story.All("page").Index())
            Add(Piece.Json($"{story["id"].Number}_page_{index + 1}.json", Page(page, index + 1)));
    }

    public Voice Title { get; }

    /// <summary>Whether pictures stand in place of words somewhere, which takes the icon player.</summary>
    public bool HasIcons { get; private set; }

    public IEnumerable<Piece> Pieces => pieces.Values;

    object Page(Outline page, int number)
    {
        var layout = page.Optional("text") is { } line
            ? new Placing(line, Placing.Tokens(line), ("at", 2), ("box", 2), ("size", 1)) : null;
        var (centre, size) = (layout?.Point("at") ?? UsualTextCentre, layout?.Point("box") ?? UsualTextSize);
        var textBox = SKRect.Create(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);
        var fontSize = (int)(layout?.Number("size") ?? UsualFontSize);
        var sentences = page.All("say");

        var painting = Painting.Read(page, PageSize, pictures) with
        {
            Card = sentences.Count > 0 ? SKRect.Inflate(textBox, 2 * CardMargin, CardMargin) : null,
            PixelsPerUnit = 1080 / PageSize.Y,
        };
        var touchable = page.All("picture")
            .Select((source, depth) => (Word: source.Optional("touch"), painting.Pictures[depth].Box, depth))
            .Where(picture => picture.Word != null);
        return new
        {
            bg_img = new { path = Add(painting.AsPiece($"painting-{number}")), position = Point(PageSize.X / 2, PageSize.Y / 2) },
            highlight_color = Highlight,
            normal_color = Ink,
            fontsize = fontSize,
            line_height = LineHeight,
            text = sentences.ConvertAll(sentence => TextBlock(sentence, textBox, fontSize)),
            image = touchable.Select((picture, order) => Touchable(picture.Word!, picture.Box, picture.depth, order)).ToList(),
        };
    }

    object TextBlock(Outline sentence, SKRect box, int fontSize)
    {
        if (Plain(sentence.Value).AsSpan().ContainsAny('{', '}'))
            throw sentence.Mistake("A brace lacks its partner. An icon reads {cat} or {red hat|hat}.");

        var icons = Icon().Matches(sentence.Value).Select(icon =>
        {
            var words = icon.Groups["words"].Value;
            var picture = pictures.Find(
                icon.Groups["picture"].Success ? icon.Groups["picture"].Value : words.ToLowerInvariant(), sentence);
            return new
            {
                word_id = WordFile(words, sentence, picture),
                image_width = fontSize * IconScale,
                image_height = fontSize * IconScale,
                position_num = new[] { Occurrences(words, Plain(sentence.Value[..(icon.Index + icon.Length)])) },
            };
        }).ToList();
        HasIcons |= icons.Count > 0;
        return new { word_id = WordFile(Plain(sentence.Value), sentence), boundingbox = Box(box), config_image = icons };
    }

    object Touchable(Outline word, SKRect box, int depth, int order)
    {
        box.Intersect(SKRect.Create(PageSize.X, PageSize.Y));
        return new
        {
            word_id = WordFile(word.Value, word),
            z_order = depth + 1,
            star_order = order + 1,
            touch = new[] {
                new { boundingbox = Box(box), star_position = Point(box.MidX, box.MidY), vertices = Array.Empty<string>() } },
        };
    }

    int WordFile(string text, Outline line, string? picture = null)
    {
        if (wordIds.TryGetValue((text, picture), out var id))
            return id;

        id = wordIds[(text, picture)] = FirstWordId + wordIds.Count;
        var voice = Voice.Of(text, line);
        Add(Piece.Json($"{id}.json", new
        {
            word_id = id,
            text,
            image = picture == null ? []
                : new[] { new { id, link = Add(Artwork.Unpainted(picture)) } },
            audio = new[] { new { link = Add(voice.Piece), sync_data = voice.TimesIn(text) } },
        }));
        return id;
    }

    string Add(Piece piece)
    {
        pieces[piece.Name] = piece;
        return piece.Name;
    }

    static string Plain(string sentence) => Icon().Replace(sentence, "${words}");

    /// <summary>Counts as the icon player does: whole words, case and all, without punctuation or a possessive ending.</summary>
    static int Occurrences(string phrase, string text)
    {
        static string[] Bare(string words) =>
            [.. words.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => Trimmings().Replace(word, ""))];

        var (wanted, all) = (Bare(phrase), Bare(text));
        return Enumerable.Range(0, all.Length).Count(start => all.AsSpan(start).StartsWith(wanted));
    }

    // The players measure from the bottom left.
    static string Point(float x, float y) => $"{{{x:0.#}, {PageSize.Y - y:0.#}}}";

    static string Box(SKRect box) => $"{{{Point(box.Left, box.Bottom)}, {{{box.Width:0.#}, {box.Height:0.#}}}}}";

    [GeneratedRegex(@"\{(?<words>[^}|]+)(\|(?<picture>[^}]+))?\}")]
    private static partial Regex Icon();

    [GeneratedRegex("[^a-zA-Z0-9]s$|[^a-zA-Z0-9]")]
    private static partial Regex Trimmings();
}
