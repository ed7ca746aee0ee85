using System.Text.RegularExpressions;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>
/// A text block with pictures in place of some words. The shown text has an unseen gap for each picture. A hidden twin without
/// tags wraps alike, and tells where the gaps fell. Colouring a word changes no layout, so the pictures never move.
/// </summary>
public sealed class IconTextBlockView : TextBlockView
{
    const string CALCULATION_PLACEHOLDER = "xxxx";
    public const string INVISIBLE_PLACEHOLDER = "<color=#00000000>xxxx</color>";
    const float UsualLineInFontSizes = 1.3f, PulseScale = 1.2f, PulseSeconds = 0.1f;

    [Scene] Text calculatorText;

    readonly List<ClickableIconWord> iconWordInstances = [];
    readonly Dictionary<int, ClickableIconWord> wordIndexToIconMap = [];
    IconSentence sentence = new(null, []);
    float scaleFactor = 1;

    /// <param name="lineHeight">The room between two lines, beyond the usual.</param>
    /// <param name="scaleFactor">What the design units of the pictures are multiplied by.</param>
    public void InitializeData(
        TextBlock data, ClickableIconWord iconTemplate, float fontSize, float lineHeight, Color normalColor, Color highlightColor,
        float scaleFactor)
    {
        CleanupIcons();
        SetUp(data.WordData, fontSize, normalColor, highlightColor);
        this.scaleFactor = scaleFactor;
        sentence = new IconSentence(data.WordData?.Text, data.IconWords);
        ConfigureTextMesh(fontSize, lineHeight);
        BuildAndSetText();
        if (RenderIconWords(iconTemplate)) return;

        // Gaps without pictures would be holes in the sentence, so the words are written out.
        sentence = new IconSentence(data.WordData?.Text, []);
        BuildAndSetText();
    }

    public override void Show()
    {
        base.Show();
        iconWordInstances.ForEach(icon => icon.TakesTaps = true);
    }

    /// <summary>The blocks of a page lie over each other: a hidden one must not catch the taps for the one on screen.</summary>
    public override void Hide()
    {
        base.Hide();
        iconWordInstances.ForEach(icon => icon.TakesTaps = false);
    }

    public override void HighlightWordAtIndex(int wordIndex) =>
        HighlightWordAndIconAtIndex(sentence.WordOfTiming(wordIndex, WordData?.SyncData.Count ?? 0));

    public void HighlightWordAndIconAtIndex(int wordIndex)
    {
        UpdateTextHighlight(wordIndex);
        if (wordIndexToIconMap.GetValueOrDefault(wordIndex)?.Owner is not { } icon) return;
        icon.KillTweens();
        icon.ScaleTo(PulseScale, PulseSeconds).From(Vector2.One).Looped(2, LoopMode.ThereAndBack);
    }

    public void UpdateTextHighlight(int wordIndex)
    {
        if (wordIndex >= 0 && wordIndex < sentence.WordCount) TextMesh.Value = BuildHighlightedString(wordIndex);
    }

    public override void ClearHighlight() => TextMesh.Value = BuildHighlightedString(-1);

    public void ResetIconWordsState() => iconWordInstances.ForEach(icon => icon.ResetState());

    /// <summary>Only single words jump here.</summary>
    protected override bool TryFindWord(string text, out int first, out int last) =>
        base.TryFindWord(text, out first, out last) && !text.Contains(' ');

    void ConfigureTextMesh(float fontSize, float lineHeight)
    {
        var lineSpacing = fontSize > 0 ? 1 + lineHeight / (UsualLineInFontSizes * fontSize) : 1;
        calculatorText.FontSize = fontSize;
        calculatorText.LineSpacing = TextMesh.LineSpacing = lineSpacing;
    }

    void BuildAndSetText()
    {
        calculatorText.Value = sentence.Build(CALCULATION_PLACEHOLDER, (text, _, _) => text);
        ClearHighlight();
    }

    string BuildHighlightedString(int wordIndex) => sentence.Build(
        INVISIBLE_PLACEHOLDER, (text, first, last) => wordIndex >= first && wordIndex <= last ? Highlighted(text) : text);

    /// <summary>False, and no picture is shown, if the gaps are not as many as the pictures.</summary>
    bool RenderIconWords(ClickableIconWord template)
    {
        var spans = sentence.IconSpans;
        if (spans.Count == 0) return true;

        var lines = GetIconPlaceholderLineNumbers();
        if (!AreAsManyAsIcons(lines.Count, "placeholder line numbers")) return false;
        MakeRoomAbove(spans.Where((_, index) => lines[index] == 0));

        var positions = GetIconPlaceholderPositions();
        if (!AreAsManyAsIcons(positions.Count, "placeholders")) return false;
        foreach (var (span, position) in spans.Zip(positions)) InstantiateIconWord(template, span, position);
        return true;
    }

    List<int> GetIconPlaceholderLineNumbers() => Placeholders().ConvertAll(letters => letters is [] ? -1 : letters[0].Line);

    List<Vector2> GetIconPlaceholderPositions() => [.. Placeholders().Where(letters => letters.Count > 0).Select(CentreOf)];

    /// <summary>The visible characters of each gap, as they are laid out now.</summary>
    List<List<TextCharacter>> Placeholders() =>
    [
        .. Regex.Matches(calculatorText.PlainValue, CALCULATION_PLACEHOLDER).Select(gap =>
            calculatorText.Characters.Skip(gap.Index).Take(gap.Length).Where(letter => letter.IsVisible).ToList()),
    ];

    bool AreAsManyAsIcons(int found, string what)
    {
        var icons = sentence.IconSpans.Count;
        if (found != icons)
            Log.Error($"Mismatch between number of icon words ({icons}) and found {what} ({found}). Text: '{WordData?.Text}'");
        return found == icons;
    }

    void MakeRoomAbove(IEnumerable<IconSpan> firstLine)
    {
        var height = firstLine.Select(span => span.Icon.Height * scaleFactor).DefaultIfEmpty().Max();
        if (height <= 0) return;
        calculatorText.Margins = TextMesh.Margins = TextMesh.Margins with { Y = (height - TextMesh.FontSize) / 2 };
    }

    /// <summary>In the measuring text's own space.</summary>
    static Vector2 CentreOf(List<TextCharacter> letters) => Rect.Between(
        letters.Select(letter => letter.Box.Min).Aggregate(Vector2.Min),
        letters.Select(letter => letter.Box.Max).Aggregate(Vector2.Max)).Center;

    void InstantiateIconWord(ClickableIconWord template, IconSpan span, Vector2 centre)
    {
        var icon = template.Copy(Owner);
        icon.Owner.Name = $"IconWord_{span.Icon.Word.Text}";
        icon.Owner.LocalPosition = calculatorText.Owner.LocalPosition + centre;
        icon.Initialize(span.Icon, scaleFactor);
        iconWordInstances.Add(icon);
        for (var index = span.Start; index <= span.Last; index++) wordIndexToIconMap.TryAdd(index, icon);
    }

    void CleanupIcons()
    {
        iconWordInstances.ForEach(icon => icon.Owner.Destroy());
        iconWordInstances.Clear();
        wordIndexToIconMap.Clear();
    }
}
