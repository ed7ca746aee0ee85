using System.Text.RegularExpressions;
using SkiaSharp;

namespace Pivran.Server;

/// <summary>The files of one story: a page file and a painting for each page, a word file for everything that speaks.</summary>
sealed partial class StoryBundle : IStoryBundle
{
    const int FirstWordId = 100_001, IconLineHeight = 50;
    const string Ink = "{59,51,88}", Highlight = "{235,87,60}";

    public static readonly Vector2 PageSize = new(1700, 768);

    /// <summary>Where in its box a thing has its star, from the bottom left: as in HintEffect.scene.</summary>
    static readonly Vector2 StarPlace = new(0.6f, 0.24f);

    readonly PictureLibrary pictures;
    readonly Dictionary<string, OutputFile> files = [];
    readonly Dictionary<(string Text, string? Picture), int> wordIds = [];
    readonly int fontSize;

    public StoryBundle(Outline story, PictureLibrary pictures)
    {
        this.pictures = pictures;
        Title = Voice.Of(story["title"].Value, story["title"]);
        Add(Title.Output);
        if (story.All("page") is [])
            throw story.Missing("page");

        fontSize = TextCard.FontSizeFor(story.All("page").SelectMany(page => page.All("say")).Select(WithGaps));
        foreach (var (index, page) in story.All("page").Index())
            Add(OutputFile.Json($"{story["id"].Number}_page_{index + 1}.json", Page(page, index + 1)));
    }

    public Voice Title { get; }

    /// <summary>Whether pictures stand in place of words somewhere, which takes the icon player.</summary>
    public bool HasIcons { get; private set; }

    public int Kind => HasIcons ? StoryInfo.Icon : StoryInfo.Static;

    public IEnumerable<OutputFile> OutputFiles => files.Values;

    object Page(Outline page, int number)
    {
        var sentences = page.All("say");
        var hasIcons = sentences.Exists(sentence => Icon().IsMatch(sentence.Value));
        var card = sentences is [] ? null : new TextCard(sentences.ConvertAll(WithGaps), fontSize, hasIcons, PageSize.X);
        var painting = Painting.Read(page, PageSize, pictures) with
        {
            Card = card?.Box,
            PixelsPerUnit = 1080 / PageSize.Y,
        };
        var things = page.All("picture")
            .Zip(painting.Pictures, (source, picture) => source.Optional("touch") is { } word ? new Thing(word, picture) : null)
            .OfType<Thing>().ToList();
        return new
        {
            bg_img = new { path = Add(painting.ToFile($"painting-{number}")), position = Point(PageSize.X / 2, PageSize.Y / 2) },
            highlight_color = Highlight,
            normal_color = Ink,
            fontsize = fontSize,
            line_height = IconLineHeight,
            text = sentences.ConvertAll(sentence => TextBlock(sentence, card!)),
            image = things.Select((thing, order) => Touchable(thing, order, things)).ToList(),
        };
    }

    object TextBlock(Outline sentence, TextCard card)
    {
        if (Plain(sentence.Value).AsSpan().ContainsAny('{', '}'))
            throw sentence.Mistake("A brace lacks its partner. An icon reads {cat} or {red hat|hat}.");
        if (!card.Fits(WithGaps(sentence)))
            throw sentence.Mistake("This is too long for two lines. Make two \"say\" lines of it.");

        var icons = Icon().Matches(sentence.Value).Select(icon =>
        {
            var words = icon.Groups["words"].Value;
            var picture = pictures.Find(
                icon.Groups["picture"].Success ? icon.Groups["picture"].Value : words.ToLowerInvariant(), sentence);
            return new
            {
                word_id = WordFile(words, sentence, picture),
                image_width = fontSize * TextCard.IconScale,
                image_height = fontSize * TextCard.IconScale,
                position_num = new[] { Occurrences(words, Plain(sentence.Value[..(icon.Index + icon.Length)])) },
            };
        }).ToList();
        HasIcons |= icons.Count > 0;
        return new
        {
            word_id = WordFile(Plain(sentence.Value), sentence),
            boundingbox = Box(card.BoxOf(WithGaps(sentence))),
            config_image = icons,
        };
    }

    /// <summary>
    /// Of two things that overlap the smaller gets the tap, or the empty corners of a large one would hide it. A thing whose star
    /// would lie under another gets none, since a tap on that star would never end it.
    /// </summary>
    object Touchable(Thing thing, int order, List<Thing> all)
    {
        var box = thing.Box;
        var star = new SKPoint(box.Left + StarPlace.X * box.Width, box.Bottom - StarPlace.Y * box.Height);
        var isCovered = all.Exists(other => other != thing && other.ZOrder >= thing.ZOrder && other.Box.Contains(star));
        var area = new
        {
            boundingbox = Box(box),
            star_position = isCovered ? "{}" : Point(star.X, star.Y),
            vertices = Array.Empty<string>(),
        };
        return new
        {
            word_id = WordFile(thing.Word.Value, thing.Word),
            z_order = thing.ZOrder,
            star_order = order + 1,
            touch = new[] { area },
        };
    }

    int WordFile(string text, Outline line, string? picture = null)
    {
        if (wordIds.TryGetValue((text, picture), out var id))
            return id;

        id = wordIds[(text, picture)] = FirstWordId + wordIds.Count;
        var voice = Voice.Of(text, line);
        Add(OutputFile.Json($"{id}.json", new
        {
            word_id = id,
            text,
            image = picture == null ? []
                : new[] { new { id, link = Add(Artwork.Unpainted(picture)) } },
            audio = new[] { new { link = Add(voice.Output), sync_data = voice.TimesIn(text) } },
        }));
        return id;
    }

    string Add(OutputFile file)
    {
        files[file.Name] = file;
        return file.Name;
    }

    static string WithGaps(Outline sentence) => Icon().Replace(sentence.Value, TextCard.IconGap);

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

    /// <summary>A picture that says a word when it is touched.</summary>
    sealed record Thing(Outline Word, PlacedPicture Picture)
    {
        public SKRect Box => SKRect.Intersect(Picture.Box, SKRect.Create(PageSize.X, PageSize.Y));
        public int ZOrder => (int)(PageSize.X - Picture.Size);
    }
}
