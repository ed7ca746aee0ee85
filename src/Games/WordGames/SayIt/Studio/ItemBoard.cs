namespace Pivran.Game.BEPV03;

public enum BEPV03GameMode { SENTENCE, WORD_VOCAB }

/// <summary>Shows an item as a picture with its word, or as a sentence.</summary>
public sealed class ItemBoard : Component
{
    const float ScaleSeconds = 0.25f, ClearSeconds = 0.5f;

    [Scene] Text sentenceText, wordText;
    [Scene] Image wordIconBackground, wordIcon, sentenceBubble;

    BEPV03GameMode gameMode;

    Graphic[] Parts =>
        gameMode == BEPV03GameMode.WORD_VOCAB ? [wordIconBackground, wordIcon, wordText] : [sentenceBubble, sentenceText];

    public void SetItem(BEPV03ItemData item)
    {
        gameMode = item.Icon is null ? BEPV03GameMode.SENTENCE : BEPV03GameMode.WORD_VOCAB;
        wordIcon.Sprite = item.Icon;
        SetText(item.Text);
    }

    public void SetText(string text) => (gameMode == BEPV03GameMode.WORD_VOCAB ? wordText : sentenceText).Value = text;

    public void Show() => ScaleTo(1);

    public Task Clear(CancellationToken cancel)
    {
        ScaleTo(0);
        return Wait.Seconds(ClearSeconds, cancel);
    }

    void ScaleTo(float scale)
    {
        foreach (var part in Parts) part.Owner.ScaleTo(scale, ScaleSeconds);
    }
}
