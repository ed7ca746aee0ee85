using static Pivran.Manager.Story.Shared.DataParsingUtils;

namespace Pivran.Manager.Story.Shared;

/// <summary>The steps that the converters of all picture books share: from page file to metadata, and on to the page.</summary>
public static class PageConverter
{
    /// <summary>Each once: those of the text blocks, then those of the things on the page.</summary>
    public static List<int> GetAllWordIds(RawStoryPage page) =>
        [.. page.Texts.Select(text => text.WordId).Union(page.Images.Select(image => image.WordId))];

    /// <summary>Fills in all but the text blocks.</summary>
    public static void Describe<TImage, TText, TWord>(
        PageMetadata metadata, RawPage<TImage, TText> rawPage, IReadOnlyDictionary<int, TWord>? words)
        where TImage : RawImage where TText : RawText where TWord : WordMetadata, new()
    {
        DescribeLook(metadata, rawPage);
        foreach (var entry in rawPage.Images)
        {
            var word = WordOrPlaceholder(words, entry.WordId, "Element");
            if (entry.Type == "image") metadata.Images.Add(DescribePicture(entry, word));
            else metadata.Elements.Add(DescribeElement(entry, word));
        }
    }

    /// <summary>Fills in the background, and the colours and the size of the text.</summary>
    public static void DescribeLook<TImage, TText>(PageMetadata metadata, RawPage<TImage, TText> rawPage)
        where TImage : RawImage where TText : RawText
    {
        if (rawPage.BackgroundImage is { Path: { Length: > 0 } path } background)
            metadata.Background = new BackgroundMetadata { SpritePath = path, Position = PointOf(background.Position) };
        metadata.HighlightColor = StringToColor(rawPage.HighlightColor);
        metadata.NormalColor = StringToColor(rawPage.NormalColor);
        metadata.FontSize = rawPage.FontSize;
    }

    public static PageImageMetadata DescribePicture(RawImage entry, WordMetadata word) => new()
    {
        ImageRect = new Rect(PointOf(entry.Position), PointOf(entry.ContentSize)),
        SpritePath = word.IconSpritePath,
        ZOrder = entry.ZOrder,
    };

    public static ElementMetadata DescribeElement(RawImage entry, WordMetadata word) => new()
    {
        ZOrder = entry.ZOrder,
        StarOrder = entry.StarOrder,
        WordData = word,
        TouchAreas = entry.Touch.ConvertAll(Describe),
    };

    /// <summary>A word whose file is missing reads like "Word_12", so that the rest of its page still shows.</summary>
    public static TWord WordOrPlaceholder<TWord>(IReadOnlyDictionary<int, TWord>? words, int id, string role)
        where TWord : WordMetadata, new() => words?.GetValueOrDefault(id) ?? new TWord { Id = id, Text = $"{role}_{id}" };

    /// <summary>Fills in all but the text blocks and the plain pictures.</summary>
    public static void Load(StoryPage page, PageMetadata metadata, string bundlePath, Func<WordMetadata?, string, Word?> loadWord)
    {
        page.PageIndex = metadata.PageIndex;
        page.HighlightColor = metadata.HighlightColor;
        page.NormalColor = metadata.NormalColor;
        page.FontSize = metadata.FontSize;
        if (metadata.Background is { SpritePath.Length: > 0 } background)
        {
            page.BackgroundImageSprite = AssetBundleHelper.Instance.LoadSprite(bundlePath, background.SpritePath);
            page.BackgroundPosition = background.Position;
        }

        page.Elements = metadata.Elements.ConvertAll(element => LoadElement(element, loadWord(element.WordData, bundlePath)));
    }

    public static PageElement LoadElement(ElementMetadata element, Word? word) => new()
    {
        ZOrder = element.ZOrder,
        StarOrder = element.StarOrder,
        WordData = word,
        TouchAreas = element.TouchAreas.ConvertAll(area => new TouchArea
        {
            BoundingBox = area.BoundingBox,
            TouchVertices = [.. area.TouchVertices],
            IsStarHint = area.IsStarHint,
        }),
    };

    public static List<TImage> LoadImages<TImage>(PageMetadata metadata, string bundlePath) where TImage : PageImage, new() =>
        metadata.Images.ConvertAll(image => new TImage
        {
            ImageRect = image.ImageRect,
            ImageSprite = AssetBundleHelper.Instance.LoadSprite(bundlePath, image.SpritePath),
            ZOrder = image.ZOrder,
        });

    public static Word? LoadWord(WordMetadata? word, string bundlePath) => word is null ? null : new Word
    {
        Id = word.Id,
        Text = word.Text ?? "",
        MainAudio = AssetBundleHelper.Instance.LoadAudioClip(bundlePath, word.AudioPath),
        SyncData = word.SyncData.ConvertAll(timing =>
            new SyncData(timing.Word, timing.StartTimeMs, timing.EndTimeMs, timing.IndexStart, timing.IndexEnd)),
    };

    /// <summary>The text as it is narrated: each timing's word is written over the characters that the timing names.</summary>
    public static string TextAsNarrated(IReadOnlyList<SyncDataMetadata>? syncDataList, string? originalText)
    {
        if (syncDataList is null or [] || originalText is null) return originalText ?? "";

        var text = originalText.Replace("\r\n", "\n").ToCharArray();
        foreach (var timing in syncDataList.OrderBy(timing => timing.IndexStart))
        {
            var (first, last) = (timing.IndexStart, timing.IndexEnd);
            if (timing.Word is not { } word || first < 0 || last < first || last >= text.Length) continue;
            word.CopyTo(0, text, first, Math.Min(word.Length, last - first + 1));
        }

        return new string(text);
    }

    public static Vector2 PointOf(string? text) => StringToVector2(text) ?? Vector2.Zero;

    static TouchAreaMetadata Describe(RawTouch touch) => new()
    {
        BoundingBox = StringToRect(touch.BoundingBox),
        TouchVertices = [.. touch.Vertices.Select(StringToVector2).OfType<Vector2>()],
        IsStarHint = StringToVector2(touch.StarPosition) is not null,
    };
}
