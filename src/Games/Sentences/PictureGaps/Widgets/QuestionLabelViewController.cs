namespace Pivran.Game.IconFilling;

/// <summary>Writes the sentences and lights the one that is being read.</summary>
public sealed class QuestionLabelViewController : Component
{
    /// <summary>Between lines of full size.</summary>
    public const float LineSpacing = 1.9f;

    const string LineColor = "#795FE2";
    const float WidthStep = 25;

    [Scene] Text textComponent;

    string contentQuestion = "";
    Color colorOriginal;

    public void SetData(string text, Color color)
    {
        contentQuestion = text;
        colorOriginal = color;
        textComponent.LineSpacing = LineSpacing;
        SetOriginalView();
        BreakInTheMiddle();
        SpreadLines();
    }

    /// <summary>A single sentence takes that colour; one of several always takes the same violet.</summary>
    public void Highlight(int sentence, Color color)
    {
        var lines = contentQuestion.Split('\n');
        if (lines.Length == 1) textComponent.Color = color;
        else lines[sentence] = $"<color={LineColor}>{lines[sentence]}</color>";
        textComponent.Value = string.Join('\n', lines);
    }

    public void SetOriginalView()
    {
        textComponent.Value = contentQuestion;
        textComponent.Color = colorOriginal;
    }

    /// <summary>A single sentence that is too long for one line gets two of about equal length, and so keeps large letters.</summary>
    void BreakInTheMiddle()
    {
        var page = Owner.Parent!.Width;
        var sentence = textComponent.PreferredWidth;
        Owner.Width = page;
        if (contentQuestion.Contains('\n') || sentence <= page) return;
        for (var width = sentence / 2; ; width += WidthStep)
        {
            Owner.Width = Math.Min(width, page);
            if (width >= page || textComponent.FittedSize >= textComponent.FontSize) return;
        }
    }

    /// <summary>Letters that had to shrink to fit the width leave room between the lines, which goes to the pictures.</summary>
    void SpreadLines()
    {
        if (textComponent.Lines is not [var first, var second, ..] lines) return;
        var stretchToFullSize = textComponent.FontSize / textComponent.FittedSize;
        var stretchToPage = Owner.Height / (lines.Count * (first.Baseline - second.Baseline));
        textComponent.LineSpacing *= Math.Max(1, Math.Min(stretchToFullSize, stretchToPage));
    }
}
