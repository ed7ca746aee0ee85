namespace Pivran.Game.BEGV05Card;

/// <summary>A large card with its word written beneath.</summary>
public sealed class BEGV05ReviewTemplate : Component
{
    [Scene] BEGV05Card card;
    [Scene] Text word;

    public AudioClip? AudioContent => card.AudioContent;

    public void SetContent(BEGV05WordData content, BEGV05CardTheme theme)
    {
        card.SetContent(content);
        card.SetTheme(theme);
        word.Value = content.TextContent;
    }

    public void SetTextColor(Color color) => word.Color = color;
}

/// <summary>The five review cards, which wait beside the screen.</summary>
public sealed class ReviewTemplateController : Component
{
    [Scene] List<BEGV05ReviewTemplate> listTemplate;

    public List<BEGV05ReviewTemplate> CurrentTemplates { get; private set; } = [];

    public void InitReviewTemplates(List<BEGV05WordData> words, BEGV05CardTheme theme)
    {
        CurrentTemplates = listTemplate[..words.Count];
        foreach (var spare in listTemplate.Skip(words.Count)) spare.Owner.SetActive(false);
        foreach (var (review, word) in CurrentTemplates.Zip(words)) review.SetContent(word, theme);
    }
}
