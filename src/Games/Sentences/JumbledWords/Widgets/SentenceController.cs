namespace Pivran.Game.JumbledWords;

/// <summary>Hangs a sentence on the washing lines, a tile over a slot for each word, and scatters the tiles.</summary>
public sealed class SentenceController : Component
{
    const float SlideSeconds = 0.5f, PictureLift = 0.5f, NarrowestTile = 112, TileMargin = 28, TileGap = 24;
    const float LargestZoom = 1.2f, LeastGap = 30, LargestFont = 136, SmallestFont = 40, FontStep = 4;

    [Scene] WordColorController pbTextColor;
    [Scene] WordNoneColorController pbTextNoneColor;
    [Scene] SceneObject pbImageAnswer, parentWordColor, parentWordNoneColor, pointCenter, pointStart, pointEnd;
    [Scene] Text textSentenceDemo;

    /// <summary>The scatter spots: two groups of equal size.</summary>
    [Scene] List<SceneObject> listTransform;

    [Scene] List<Color> listColor;
    [Scene] float lineWidth, linePitch, spotsWidth;

    Color randomColor;
    List<Sprite?> listImageAnswer = [];

    /// <summary>The key words, in the order of their pictures.</summary>
    public List<string> ListWordRight { get; private set; } = [];

    public List<WordColorController> ListWordColor { get; } = [];

    public List<WordNoneColorController> ListWordNoneColor { get; } = [];

    public void ResetPos() => parentWordColor.Position = parentWordNoneColor.Position = pointStart.Position;

    /// <summary>Takes the key words' pictures, and draws the colour in which this sentence is read back.</summary>
    public void SetImageAnswer(List<Sprite?> pictures)
    {
        listImageAnswer = pictures;
        randomColor = Chance.Pick(listColor);
    }

    /// <summary>Removes the last sentence and builds this one.</summary>
    public void InitAllWord(List<string> words, List<string> keyWords)
    {
        ListWordRight = keyWords;
        foreach (var old in parentWordColor.Children.Concat(parentWordNoneColor.Children).ToList()) old.Destroy();
        ListWordColor.Clear();
        ListWordNoneColor.Clear();

        foreach (var (word, place) in words.Zip(GetListPosWordInSentence(words)))
        {
            var tile = pbTextColor.Copy(parentWordColor);
            var slot = pbTextNoneColor.Copy(parentWordNoneColor);
            tile.Owner.LocalPosition = slot.Owner.LocalPosition = place.Center;
            tile.Owner.Width = slot.Owner.Width = place.Width;
            tile.SetTextWord(word, textSentenceDemo.FontSize);
            tile.SetColorBlack();
            slot.SetTextAnswerInit(word);
            slot.IsCorrect = keyWords.Contains(word);
            ListWordColor.Add(tile);
            ListWordNoneColor.Add(slot);
        }
    }

    public Tween MoveSentence() => SlideTo(pointCenter);

    public Tween MoveSentenceFinish() => SlideTo(pointEnd);

    public void HightLightText(int index)
    {
        foreach (var (place, tile) in ListWordColor.Index())
        {
            if (place == index) tile.SetColorRed();
            else tile.SetColorBlack();
        }
    }

    public void HightLightTextEndTurn(int index)
    {
        foreach (var (place, tile) in ListWordColor.Index())
        {
            if (place == index) tile.SetColorRandom(randomColor);
            else tile.SetColorRed();
        }
    }

    public void ActiveAllWord()
    {
        foreach (var slot in ListWordNoneColor) slot.SetActiveAnswer(true);
        foreach (var tile in ListWordColor) tile.Owner.SetActive(false);
    }

    /// <summary>One tile after the other. Surplus words share spots.</summary>
    public async Task MoveTextToRandomAsync(CancellationToken cancel)
    {
        var spots = GenerateAlternatingList();
        SpreadSpots(spots);
        foreach (var (index, tile) in ListWordColor.Index())
        {
            tile.PopUpAt(spots[index % spots.Count]);
            await Wait.Seconds(0.2f, cancel);
        }
    }

    /// <summary>Puts the picture on a placed tile, above its word. It leaves with the sentence.</summary>
    public void SetImageCorrectPos(Vector2 tile, string word)
    {
        var card = pbImageAnswer.Copy(parentWordColor);
        card.Find("Picture")!.Require<Image>().Sprite = listImageAnswer[ListWordRight.IndexOf(word)];
        card.Position = tile + new Vector2(0, PictureLift);
    }

    /// <summary>The scatter spots by chance, of the two groups in turn.</summary>
    List<SceneObject> GenerateAlternatingList()
    {
        var half = listTransform.Count / 2;
        var pairs = Chance.Shuffled(listTransform[..half]).Zip(Chance.Shuffled(listTransform[half..]));
        return [.. pairs.SelectMany(pair => (SceneObject[])[pair.First, pair.Second])];
    }

    /// <summary>
    /// Draws the words as large as their rows have room for, and moves the spots that are used, so that a row has equal gaps.
    /// </summary>
    void SpreadSpots(List<SceneObject> spots)
    {
        var rows = spots.Zip(ListWordColor).GroupBy(pair => pair.First.LocalPosition.Y).ToList();
        var largest = rows.Min(row => (spotsWidth - row.Count() * LeastGap) / row.Sum(pair => pair.Second.RestingWidth));
        ListWordColor.ForEach(tile => tile.RestingZoom = Math.Min(largest, LargestZoom));
        foreach (var row in rows)
        {
            var gap = (spotsWidth - row.Sum(pair => pair.Second.RestingWidth)) / row.Count();
            var left = -spotsWidth / 2;
            foreach (var (spot, tile) in row.OrderBy(pair => pair.First.LocalPosition.X))
            {
                var room = tile.RestingWidth + gap;
                spot.LocalPosition = new(left + room / 2, row.Key);
                left += room;
            }
        }
    }

    /// <summary>The middle and width of each tile, on one line or on two of much the same length, in the largest letters.</summary>
    List<Rect> GetListPosWordInSentence(List<string> words)
    {
        textSentenceDemo.FontSize = LargestFont;
        var widths = words.ConvertAll(TileWidth);
        while (Length(widths[..FirstLine()]) > lineWidth && textSentenceDemo.FontSize > SmallestFont)
        {
            textSentenceDemo.FontSize -= FontStep;
            widths = words.ConvertAll(TileWidth);
        }

        var first = FirstLine();
        return [.. Line(widths[..first], first < words.Count ? linePitch : 0), .. Line(widths[first..], 0)];

        // On two lines, the first is the longer one.
        int FirstLine() => Length(widths) <= lineWidth
            ? widths.Count
            : Enumerable.Range(1, widths.Count).First(count => Length(widths[..count]) >= Length(widths[count..]));
    }

    float TileWidth(string word)
    {
        textSentenceDemo.Value = word;
        return Math.Max(NarrowestTile, textSentenceDemo.PreferredWidth + 2 * TileMargin);
    }

    static float Length(List<float> widths) => widths.Sum() + TileGap * (widths.Count - 1);

    static IEnumerable<Rect> Line(List<float> widths, float height) =>
        widths.Zip(CentredRow.Places(widths, TileGap), (width, x) => new Rect(x - width / 2, height, width, 0));

    Tween SlideTo(SceneObject point)
    {
        parentWordNoneColor.Position = point.Position;
        return parentWordColor.MoveTo(point.Position, SlideSeconds).Eased(Ease.OutBack);
    }
}
