namespace Pivran.Manager.Story.AIStory;

public sealed class MultipleChoiceOverlay : ActivityOverlay
{
    protected override PageActivity Activity => Owner.Require<OverlayChoice>();
}

/// <summary>The choice over a story page. Zur asks it in a bubble, which a tap on him brings back.</summary>
public sealed class OverlayChoice : ChoiceActivity
{
    /// <summary>How long a tapped answer keeps its look after it has been heard.</summary>
    const float LingerSeconds = 1;

    static readonly TaggedLog log = new("[MultipleChoiceOverlay]");

    [Scene] BubbleQuestion bubbleQuestion;

    /// <summary>From the top right corner of Zur's view.</summary>
    [Scene] Vector2 bubbleOffsetFromZur = new(200, 150);

    /// <summary>Each holds two buttons.</summary>
    [Scene] SceneObject answerButtonImageContainer, answerButtonAudioContainer, answerButtonTextContainer;

    public static AnswerButtonType GetButtonTypeFromData(int typeAnswerRight)
    {
        if (typeAnswerRight is >= 1 and <= 3) return (AnswerButtonType)(3 - typeAnswerRight);
        log.Warning($"Unknown TypeAnswerRight: {typeAnswerRight}, defaulting to Image");
        return AnswerButtonType.Image;
    }

    protected override AnswerButtonBase[] SetUpQuestion()
    {
        bubbleQuestion.SetQuestion(Data.QuestionText);
        bubbleQuestion.Hide();
        Book.ZurController.OnClick += OnZurClicked;

        return SetActiveButtonType(GetButtonTypeFromData(Data.TypeAnswerRight));
    }

    protected override async Task StartPageSequenceAsync(ActivityVisit visit)
    {
        ShowBubbleQuestion();
        await base.StartPageSequenceAsync(visit);
        bubbleQuestion.Hide();
    }

    protected override async Task ProcessCorrectAnswerAsync(
        AnswerButtonBase chosen, AnswerButtonBase unchosen, ActivityVisit visit)
    {
        await Repeat(chosen, chosen.PlayCorrectFeedback, visit);
        unchosen.PlayDisappearAnimation(fadeDuration);
        await visit.Until(done => chosen.MoveToCenterPosition(moveDuration, moveEase, done));
    }

    protected override Task ProcessIncorrectAnswerAsync(AnswerButtonBase chosen, ActivityVisit visit) =>
        Repeat(chosen, chosen.PlayIncorrectFeedback, visit);

    protected override void ResetVisualState()
    {
        base.ResetVisualState();
        bubbleQuestion.Hide();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Book?.ZurController.OnClick -= OnZurClicked;
    }

    /// <summary>The answer is heard again while its button shows whether it is right.</summary>
    static async Task Repeat(AnswerButtonBase chosen, Action<Action> playFeedback, ActivityVisit visit)
    {
        await Task.WhenAll(visit.Until(playFeedback), visit.Hear(chosen.AnswerData.AnswerAudio));
        await visit.Rest(LingerSeconds);
        chosen.ResetToNormalVisual();
    }

    AnswerButtonBase[] SetActiveButtonType(AnswerButtonType type)
    {
        SceneObject[] containers = [answerButtonImageContainer, answerButtonAudioContainer, answerButtonTextContainer];
        var used = containers[(int)type];
        foreach (var container in containers) container.SetActive(container == used);
        return [.. used.GetAllInChildren<AnswerButtonBase>(includeInactive: true)];
    }

    void ShowBubbleQuestion()
    {
        var bubble = bubbleQuestion.Owner;
        bubble.LocalPosition = bubble.Parent!.ToLocal(Book.ZurController.Owner.WorldBounds.Max) + bubbleOffsetFromZur;
        bubbleQuestion.Show();
    }

    void OnZurClicked()
    {
        if (!IsWaitingForAnswer) return;
        if (bubbleQuestion.IsShown) bubbleQuestion.Hide();
        else bubbleQuestion.Show();
    }
}
