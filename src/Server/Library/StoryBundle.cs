using System.Text.RegularExpressions;
using SkiaSharp;

namespace Pivran.Server;

/// <summary>The files of one story: a page file and a painting for each page, a word file for everything that speaks.</summary>
sealed partial class StoryBundle : IStoryBundle
{
    const int FirstWordId = 100_001, IconLineHeight = 50;
    const string Ink = "{59,51,88}", Highlight = "{235,87,60}";

    public static readonly Vector2 PageSize = new(1700, 768);

    /// <summary>What a 16:9 window shows of a page: its middle.</summary>
    public static readonly Vector2 PageView = new(1360, 768);

    static readonly float PagePixelsPerUnit = 1080 / PageSize.Y;

    /// <summary>Where in its box a thing has its star, from the bottom left: as in HintEffect.scene.</summary>
    static readonly Vector2 StarPlace = new(0.6f, 0.24f);

    static readonly Dictionary<string, int> NamedKinds = new()
    {
        ["frames"] = StoryInfo.Animation,
        ["skeleton"] = StoryInfo.AnimationSpine,
        ["questions"] = StoryInfo.AI,
    };

    readonly PictureLibrary pictures;
    readonly VoiceLibrary voices;
    readonly Dictionary<string, OutputFile> files = [];
    readonly Dictionary<(string Text, string? Shown), int> wordIds = [];
    readonly int fontSize;

    public StoryBundle(Outline story, PictureLibrary pictures, VoiceLibrary voices)
    {
        this.pictures = pictures;
        this.voices = voices;
        Title = voices.Of(story["title"].Value, story["title"]);
        Add(Title.Output);
        var pages = story.AtLeastOne("page");
        if (story.Optional("kind") is { } kind)
            Kind = NamedKinds[kind.Among(NamedKinds.Keys, name => name)];
        fontSize = TextCard.FontSizeFor(pages.SelectMany(page => page.All("say")).Select(WithGaps));
        foreach (var (index, page) in pages.Index())
            page.Try(_ => Add(Page($"{story["id"].Number}_page_{index + 1}.json", page, index + 1)));
        if (IsActed)
            Add(OutputFile.Json("word.json", new { words = wordIds.Values }));
        if (HasQuestions)
            AddQuestions(story);
    }

    public Voice Title { get; }

    /// <summary>The player that it takes. Pictures in place of words anywhere ask for the icon player.</summary>
    public int Kind { get; private set; } = StoryInfo.Static;

    public IEnumerable<OutputFile> OutputFiles => files.Values;

    bool IsActed => Kind is StoryInfo.Animation or StoryInfo.AnimationSpine;

    /// <summary>Each sentence brings its own card when it appears. Elsewhere one is painted into the page for all of them.</summary>
    bool HasLooseCards => Kind is StoryInfo.AnimationSpine or StoryInfo.AI;

    OutputFile Page(string name, Outline page, int number)
    {
        var sentences = page.All("say");
        var hasIcons = sentences.Exists(sentence => Icon().IsMatch(sentence.Value));
        if (hasIcons && NamedKinds.ContainsValue(Kind))
            page.Report(page.Mistake("A story of this kind has no pictures in its sentences."));
        else if (hasIcons)
            Kind = StoryInfo.Icon;
        var card = sentences is [] ? null
            : new TextCard(sentences.ConvertAll(WithGaps), fontSize, hasIcons, PageSize.X, Kind == StoryInfo.AnimationSpine);
        var painting = Painting.Read(page, PageSize, pictures) with
        {
            Card = HasLooseCards ? null : card?.Box,
            PixelsPerUnit = PagePixelsPerUnit,
        };
        var background = Add(painting.ToFile($"painting-{number}"));
        var text = sentences.Select((sentence, index) => sentence.Try(_ => TextBlock(sentence, index, card!))).ToList();
        var touches = page.All("picture").ConvertAll(picture => picture.Optional("touch"));
        var screenplay = IsActed ? new Screenplay(page, pictures, voices) : null;
        page.EnsureRight();

        var stills = touches.Index()
            .Zip(painting.Pictures, (touch, picture) => touch.Item?.Try(word =>
                new Thing(WordFile(word.Value, word), InView(picture.Box, word), (int)(PageSize.X - picture.Size), touch.Index)))
            .OfType<Thing>().ToList();
        stills = stills.ConvertAll(thing => IsBehindALarger(thing, stills) ? thing with { Box = SeenBoxOf(thing) } : thing);
        return screenplay == null
            ? OutputFile.Json(name, Describe(stills))
            : ActedPage(name, screenplay, number, stills, Describe);

        SKRect SeenBoxOf(Thing thing) =>
            InView(SKRect.Intersect(thing.Box, painting.SeenPartOf(thing.StarOrder)), touches[thing.StarOrder]!);

        object Describe(List<Thing> things) => new
        {
            bg_img = new { path = background, position = Point(PageSize.X / 2, PageSize.Y / 2) },
            highlight_color = Highlight,
            normal_color = Ink,
            fontsize = fontSize,
            line_height = IconLineHeight,
            text,
            image = things.ConvertAll(thing => Touchable(thing, things)),
        };
    }

    object TextBlock(Outline sentence, int index, TextCard card)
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
                word_id = WordFile(words, sentence, Artwork.Unpainted(picture)),
                image_width = fontSize * TextCard.IconScale,
                image_height = fontSize * TextCard.IconScale,
                position_num = new[] { Occurrences(words, Plain(sentence.Value[..(icon.Index + icon.Length)])) },
            };
        }).ToList();
        return new
        {
            word_id = WordFile(Plain(sentence.Value), sentence),
            boundingbox = Box(card.BoxOf(WithGaps(sentence), index)),
            config_image = icons,
        };
    }

    /// <summary>It gets the taps first, but not where it is hidden: who taps a boat does not mean the feet in it.</summary>
    static bool IsBehindALarger(Thing thing, List<Thing> all) => all.Exists(other =>
        other.StarOrder > thing.StarOrder && other.ZOrder < thing.ZOrder && other.Box.IntersectsWith(thing.Box));

    /// <summary>
    /// Of two things that overlap the smaller gets the tap, or the empty corners of a large one would hide it. A thing whose star
    /// would lie under another gets none, since a tap on that star would never end it.
    /// </summary>
    static object Touchable(Thing thing, List<Thing> all)
    {
        var box = thing.Box;
        var star = new SKPoint(box.Left + StarPlace.X * box.Width, box.Bottom - StarPlace.Y * box.Height);
        var isCovered = all.Exists(other => other != thing && other.ZOrder >= thing.ZOrder && other.Box.Contains(star));
        var content = thing.Content;
        box.Offset(-content.Left, PageSize.Y - content.Bottom);
        var area = new
        {
            boundingbox = Box(box),
            star_position = isCovered ? "{}" : Point(star.X, star.Y),
            vertices = Array.Empty<string>(),
        };
        return new
        {
            word_id = thing.WordId,
            type = thing.Type,
            position = Point(content.MidX, content.MidY),
            contentsize = $"{{{content.Width:0.#}, {content.Height:0.#}}}",
            animation_reset = false,
            z_order = thing.ZOrder,
            star_order = all.Count(other => other.StarOrder <= thing.StarOrder),
            touch = thing.Box.IsEmpty ? [] : new[] { area },
        };
    }

    int WordFile(string text, Outline line, OutputFile? picture = null, WordAnimation? animation = null)
    {
        if (wordIds.TryGetValue((text, picture?.Name ?? animation?.Link), out var id))
            return id;

        id = wordIds[(text, picture?.Name ?? animation?.Link)] = FirstWordId + wordIds.Count;
        var voice = voices.Of(text, line);
        string[] links = animation is null ? [] : [animation.Link];
        AddToWords(OutputFile.Json($"{id}.json", new
        {
            word_id = id,
            text,
            image = picture == null ? []
                : new[] { new { id, link = AddToWords(picture) } },
            audio = new[] { new { link = AddToWords(voice.Output), sync_data = voice.TimesIn(text) } },
            animation = Kind == StoryInfo.Animation ? links.Select(link => new { file_path_relative = link }) : null,
            spine = Kind == StoryInfo.AnimationSpine ? links.Select(link => new { link_asset = link }) : null,
            audio_effect = animation?.Sounds.Select(link => new { link }),
        }));
        return id;
    }

    string Add(OutputFile file)
    {
        files[file.Name] = file;
        return file.Name;
    }

    /// <summary>Gives the name by which a word file beside it links to it.</summary>
    string AddToWords(OutputFile file)
    {
        Add(HasQuestions ? file with { Name = WordFolder + file.Name } : file);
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

    /// <summary>The part of a thing that can be seen, and so touched.</summary>
    static SKRect InView(SKRect box, Outline touch)
    {
        var seen = SKRect.Intersect(box, SKRect.Create((PageSize.X - PageView.X) / 2, 0, PageView.X, PageView.Y));
        return !seen.IsEmpty ? seen : throw touch.Mistake("This cannot be touched: it is unseen, or beside the page.");
    }

    // The players measure from the bottom left.
    static string Point(float x, float y) => $"{{{x:0.#}, {PageSize.Y - y:0.#}}}";

    static string Box(SKRect box) => $"{{{Point(box.Left, box.Bottom)}, {{{box.Width:0.#}, {box.Height:0.#}}}}}";

    [GeneratedRegex(@"\{(?<words>[^}|]+)(\|(?<picture>[^}]+))?\}")]
    private static partial Regex Icon();

    [GeneratedRegex("[^a-zA-Z0-9]s$|[^a-zA-Z0-9]")]
    private static partial Regex Trimmings();

    /// <summary>A picture or an actor that says a word when it is touched. Without a box it cannot be touched.</summary>
    sealed record Thing(int WordId, SKRect Box, int ZOrder, int StarOrder)
    {
        public string Type { get; init; } = Still;

        /// <summary>Of a clip, whose touch area is measured from there.</summary>
        public SKRect Content { get; init; } = SKRect.Create(PageSize.X, PageSize.Y);
    }
}
