using Pivran.Localization.SmartString;
using Pivran.User;

namespace Pivran.Support.Tooltips;

/// <summary>A new child's first tour: Zur says hello, and then shows a book, which can be tapped but not scrolled away.</summary>
public sealed class ZurIntroductionTooltipView : BaseTooltipView
{
    const string STEP1_ID = "step1", STEP2_ID = "step2";

    [Scene] ImageWithClickThroughAreas overlay;
    [Scene] SceneObject step1, step2, bubbleTextStep1;
    [Scene] LocalizedSmartString bubbleTextTitle;
    [Scene] Button skipButtonStep1, skipButtonStep2;
    [Scene] TourBubble bubbleTextStep2;
    [Scene] TourFrame storyHighlight;
    [Scene] Vector2 highlightPadding = new(10), bubbleTextStep2Offset = new(100, 0);
    [Scene] TourZur zur;
    [Scene] Vector2 zurPositionInStep2, zurScaleInStep2;

    Vector2 zurOriginalPosition, zurOriginalScale;
    SceneObject? currentStep2Target;

    public override void Initialize(TooltipStep step, SceneObject? target)
    {
        zurOriginalPosition = zur.Owner.AnchoredPosition;
        zurOriginalScale = zur.Owner.Scale;
        skipButtonStep1.Clicked += InvokeSkip;
        skipButtonStep2.Clicked += InvokeSkip;
        UpdateStep(step, target);
    }

    public override void UpdateStep(TooltipStep step, SceneObject? target)
    {
        step1.SetActive(step.StepId == STEP1_ID);
        step2.SetActive(step.StepId == STEP2_ID);
        bubbleTextStep1.SetActive(false);
        storyHighlight.Owner.SetActive(step2.ActiveSelf && target is not null);
        if (step2.ActiveSelf)
            zur.GlideTo(zurPositionInStep2, zurScaleInStep2);
        else
            zur.GlideTo(zurOriginalPosition, zurOriginalScale);

        if (step1.ActiveSelf)
            zur.Enter(Greet);
        else if (step2.ActiveSelf && target is not null)
            PointAt(target).Forget();
    }

    public override void OnBeforeDestroy()
    {
        currentStep2Target.OrNull()?.Get<ClickOnlyHandler>()?.RemoveNow();
        bubbleTextTitle.RemoveEventStringChanged();
    }

    void Greet()
    {
        bubbleTextStep1.SetActive(true);
        bubbleTextTitle.SetArguments(new() { ["name"] = UserData.ProfileName });
        bubbleTextTitle.AddEventStringChanged();
    }

    async Task PointAt(SceneObject story)
    {
        currentStep2Target = story;
        overlay.AddClickThroughArea(story);
        story.GetOrAdd<ClickOnlyHandler>();
        MatchHighlight(story);
        await Wait.EndOfFrame(DestroyToken);
        MatchHighlight(story);
    }

    void MatchHighlight(SceneObject story)
    {
        storyHighlight.Match(story, highlightPadding);
        storyHighlight.Place(bubbleTextStep2, new(1, 0.5f), bubbleTextStep2Offset);
    }
}
