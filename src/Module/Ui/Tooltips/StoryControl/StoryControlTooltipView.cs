namespace Pivran.Support.Tooltips;

/// <summary>
/// Teaches the reader's two gestures on two pages: down to hear a page again, sideways to turn it. A hand shows each and a voice
/// says it, since the child cannot read yet.
/// </summary>
public sealed class StoryControlTooltipView : BaseTooltipView
{
    [Scene] AnimationReference? animationVerticalDrag, animationHorizontalDrag;
    [Scene] Text textVerticalDrag, textHorizontalDrag;
    [Scene] SkeletonGraphic? skeletonGraphic;
    [Scene] Button nextButton;

    /// <summary>The view's own source, so that the voice ends with it.</summary>
    [Scene] AudioSource voice;

    [Scene] AudioClip voiceVerticalDrag, voiceHorizontalDrag;

    bool showingHorizontalStep;
    Routine? speaking;

    public override void Initialize(TooltipStep step, SceneObject? target)
    {
        nextButton.Clicked += OnNextClicked;
        if (animationVerticalDrag != null)
            skeletonGraphic?.State.SetMix(animationVerticalDrag.Name, animationVerticalDrag.Name, 0);
        ShowPage(isHorizontal: false);
    }

    /// <summary>The flow has one step.</summary>
    public override void UpdateStep(TooltipStep step, SceneObject? target) { }

    static bool IsQuiet() => !World.FindAll<AudioSource>().Exists(source => source is { IsPlaying: true, Loop: false });

    void OnNextClicked()
    {
        if (showingHorizontalStep)
            InvokeStepCompleted();
        else
        {
            DoubleTapGuard.Raise();
            ShowPage(isHorizontal: true);
        }
    }

    void ShowPage(bool isHorizontal)
    {
        showingHorizontalStep = isHorizontal;
        textVerticalDrag.Owner.SetActive(!isHorizontal);
        textHorizontalDrag.Owner.SetActive(isHorizontal);
        if ((isHorizontal ? animationHorizontalDrag : animationVerticalDrag) is { } gesture && skeletonGraphic != null)
        {
            skeletonGraphic.TimeScale = 1;
            skeletonGraphic.Play(gesture, loop: true);
        }

        voice.Stop();
        speaking?.Stop();
        speaking = StartRoutine(Say(isHorizontal ? voiceHorizontalDrag : voiceVerticalDrag));
    }

    /// <summary>The tooltip may come while a page is being read out: its voice waits for the narrator.</summary>
    IEnumerator<Yield> Say(AudioClip line)
    {
        do
            yield return Yield.Seconds(0.3);
        while (!IsQuiet());

        voice.Clip = line;
        voice.Play();
    }
}
