using Pivran.Manager.Story.AIStory.Utilities;

namespace Pivran.Manager.Story.AIStory;

/// <summary>In seconds, and scales.</summary>
[Scene]
public sealed class RecordingOverlayAnimationConfig
{
    /// <summary>Of the sentence's panel and of the picture.</summary>
    public float ScaleAnimationDuration { get; set; } = 1;

    public float ScaleAnimationStartScale { get; set; } = 0.3f;
    public float BackgroundScaleOutDuration { get; set; } = 0.35f;
    public float BackgroundScaleOutEndScale { get; set; } = 0.1f;
    public float CharacterFadeDuration { get; set; } = 1.3f;
    public float CharacterFlyDuration { get; set; } = 1.5f;
    public float DelayAfterFade { get; set; } = 0.3f;

    /// <summary>The share of the flight after which the panel begins to grow.</summary>
    public float SentenceAnimationTriggerPercent { get; set; } = 0.2f;
}

/// <summary>The two entrances of the read-aloud overlay. The sentence keeps its size while its panel grows.</summary>
sealed class RecordingOverlayAnimator(
    StoryPage storyPage, Text sentenceText, Image questionImage, SceneObject sentenceTextContainer,
    RecordingOverlayAnimationConfig config, SceneObject overlayTransform)
{
    const float StandardEntrySeconds = 0.8f;

    List<Text> activeTempCharacterObjects = [];

    SceneObject Background => storyPage.BackgroundImage.Owner;

    /// <summary>The letters of the page's last sentence fly into the one to read, or fade, while the page shrinks away.</summary>
    public async Task AnimateCharacterSequenceAsync(CancellationToken cancel)
    {
        var source = storyPage.GetLastBlockCharacterInfos();
        var destination = GetSentenceTextCharacterInfos();
        var partners = TextCharacterMatcherHelper.MatchCharacters(
            source, destination, storyPage.GetLastTextBlock()?.WordData?.Text ?? "", sentenceText.Value);
        var characters = CharacterAnimationHelper.CreateTempCharacters(source, overlayTransform);
        activeTempCharacterObjects = characters;
        storyPage.HideLastTextBlock();
        HideAll();

        await Run(
            CharacterAnimationHelper.CreateUnmatchedFadeSequence(characters, partners, config.CharacterFadeDuration), cancel);
        await Wait.Seconds(config.DelayAfterFade, cancel);

        var entry = CharacterAnimationHelper.CreateMatchedFlySequence(
            characters, destination, partners, config.CharacterFlyDuration);
        var shrinking = config.BackgroundScaleOutDuration;
        var trigger = MathF.Max(entry.Duration, shrinking) * config.SentenceAnimationTriggerPercent;
        entry.At(0, Background.ScaleTo(config.BackgroundScaleOutEndScale, shrinking).Eased(Ease.Linear))
            .At(0, storyPage.FadeOutLastCard(shrinking))
            .At(shrinking, () => Background.SetActive(false))
            .At(shrinking, AnimateQuestionImageFromCenter())
            .At(trigger, AnimateSentenceContainerScaleIn());
        await Run(entry, cancel);

        DestroyActiveTempCharacters();
        sentenceText.Alpha = 1;
    }

    /// <summary>For a page without text. It ends while the panel is still growing.</summary>
    public async Task AnimateStandardEntry(CancellationToken cancel)
    {
        HideAll();
        await storyPage.AnimateStoryToOverlay(
            sentenceText.Owner, questionImage.Owner, StandardEntrySeconds, Ease.OutCubic, cancel);
        sentenceText.Alpha = 1;
        questionImage.Owner.SetActive(true);
        AnimateSentenceContainerScaleIn().For(overlayTransform);
    }

    public void KillSequences()
    {
        overlayTransform.KillTweens();
        storyPage.KillTweens();
        DestroyActiveTempCharacters();
    }

    public void RestoreUIState()
    {
        // An entrance that was cut short has left the card without its letters.
        if (storyPage.GetLastTextBlock() is { TextMesh.Alpha: 0 } emptied) emptied.Hide();
        foreach (var part in new[] { Background, sentenceTextContainer, questionImage.Owner })
        {
            part.SetActive(true);
            part.Scale = Vector2.One;
        }

        sentenceText.Alpha = 1;
    }

    List<CharacterTransformInfo> GetSentenceTextCharacterInfos() =>
        GlyraCharacterExtractorHelper.ExtractCharacterInfos(sentenceText);

    void DestroyActiveTempCharacters() => CharacterAnimationHelper.DestroyTempCharacters(activeTempCharacterObjects);

    void HideAll()
    {
        sentenceText.Alpha = 0;
        sentenceTextContainer.SetActive(false);
        questionImage.Owner.SetActive(false);
    }

    async Task Run(Sequence steps, CancellationToken cancel)
    {
        await steps.For(overlayTransform).Await(cancel);
        cancel.ThrowIfCancellationRequested();
    }

    Tween AnimateSentenceContainerScaleIn()
    {
        sentenceTextContainer.Scale = new Vector2(config.ScaleAnimationStartScale);
        return sentenceTextContainer.ScaleTo(1, config.ScaleAnimationDuration).Eased(Ease.OutBack)
            .OnStart(() => sentenceTextContainer.SetActive(true));
    }

    /// <summary>By its scale and not its size, so that its frame grows with it.</summary>
    Tween AnimateQuestionImageFromCenter()
    {
        var picture = questionImage.Owner;
        picture.Scale = Vector2.Zero;
        return picture.ScaleTo(1, config.ScaleAnimationDuration).Eased(Ease.OutBack).OnStart(() => picture.SetActive(true));
    }
}
