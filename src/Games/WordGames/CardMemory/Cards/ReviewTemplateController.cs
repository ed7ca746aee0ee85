using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

/// <summary>A large card with its word written beneath.</summary>
public sealed class BEGV05ReviewTemplate : Component
{
    [Scene] BEGV05Card card;
    [Scene] Text textContentTextMesh;

    public AudioClip? GetAudioContent() => card.AudioContent;

    public void SetContent(BEGV05WordData word)
    {
        card.SetContent(word);
        textContentTextMesh.Value = word.TextContent;
    }

    public void SetTheme(BEGV05CardTheme theme) => card.SetTheme(theme);

    public void SetTextColor(Color color) => textContentTextMesh.Color = color;
}

/// <summary>The five review cards, which wait beside the screen.</summary>
public sealed class ReviewTemplateController : Component
{
    [Scene] List<BEGV05ReviewTemplate> listTemplate;

    /// <summary>One for each word of the game.</summary>
    List<BEGV05ReviewTemplate> currentTemplates = [];

    public void InitReviewTemplatesWordData(List<BEGV05WordData> words)
    {
        SetupCurrentTemplates(words.Count);
        foreach (var (review, word) in currentTemplates.Zip(words)) review.SetContent(word);
    }

    public void InitReviewTemplatesTheme(BEGV05CardTheme theme) => currentTemplates.ForEach(review => review.SetTheme(theme));

    /// <summary>Brings in each word in turn, speaks it and sends it away.</summary>
    public async Task ShowReviews(
        SceneObject reviewInPosition, SceneObject reviewOutPosition, BEGV05TimingConfig timing, Color reviewColor,
        CancellationToken cancel)
    {
        foreach (var review in currentTemplates)
        {
            await review.Owner.MoveTo(reviewInPosition.Position, timing.delayForReviewing).Await(cancel);
            review.SetTextColor(reviewColor);
            await PlayAudioHelper.PlayAudio(review.GetAudioContent(), cancel, isShareAudioSource: true);
            review.SetTextColor(Color.White);
            await review.Owner.MoveTo(reviewOutPosition.Position, timing.delayForReviewing).Await(cancel);
            await Wait.Seconds(timing.delayForActions, cancel);
        }
    }

    void SetupCurrentTemplates(int count)
    {
        currentTemplates = listTemplate[..count];
        foreach (var spare in listTemplate.Skip(count)) spare.Owner.SetActive(false);
    }
}
