using Pivran.Localization.SmartString;
using Pivran.UI.Lesson;
using Pivran.User;
using PivranBase.Guiding;

namespace Pivran.Support.Tooltips;

/// <summary>The map's tour: Zur greets the child, tumbles on to the road, and a hand points at the current lesson.</summary>
public sealed class LessonTooltipView : BaseTooltipView
{
    const string STEP1_ID = "step1", STEP2_ID = "step2", STEP3_ID = "step3";
    const string ZUR_ANIMATION_1_NAME = "1.1.in", ZUR_ANIMATION_2_NAME = "1.2.idle", ZUR_ANIMATION_3_NAME = "1.3.out";
    const float FlyOutSeconds = 2;

    static readonly TaggedLog log = new("[LessonTooltipView]");

    [Scene] ImageWithClickThroughAreas overlay;
    [Scene] SceneObject step1, bubbleTextStep1;
    [Scene] LocalizedSmartString bubbleTextStep1Content;
    [Scene] Button skipButtonStep1;
    [Scene] GuidingController guidingController;
    [Scene] SkeletonGraphic zurSkeletonGraphic;

    /// <summary>Says what the child cannot read yet.</summary>
    [Scene] AudioSource voice;
    [Scene] AudioClip voiceGreeting, voiceTap;

    CancellationTokenSource? cancellationTokenSource;
    AnimZurController? hiddenMapZur;

    public override void Initialize(TooltipStep step, SceneObject? target)
    {
        guidingController.SetActive(false);
        skipButtonStep1.Clicked += LetZurLeave;
        UpdateStep(step, target);
    }

    public override void UpdateStep(TooltipStep step, SceneObject? target)
    {
        // A tap on the tumbling Zur leads on early, and the rest of that wait would then end the tour.
        cancellationTokenSource?.Cancel();
        step1.SetActive(step.StepId == STEP1_ID);
        bubbleTextStep1.SetActive(false);
        if (step.StepId == STEP1_ID)
            Greet(target);
        else if (step.StepId == STEP2_ID)
            FlyOut(target);
        else if (step.StepId == STEP3_ID && target is not null)
            PointAt(target);
    }

    public override void OnFlowStopped()
    {
        log.Info("Flow stopped, cancelling waits");
        cancellationTokenSource?.Cancel();
    }

    public override void OnBeforeDestroy()
    {
        cancellationTokenSource?.Cancel();
        zurSkeletonGraphic.State.ClearTracks();
        skipButtonStep1.Clicked -= LetZurLeave;
        bubbleTextStep1Content.RemoveEventStringChanged();
        guidingController.OrNull()?.SetActive(false);
        overlay.Owner.SetActive(false);

        // A tour that is broken off during the greeting must not leave the map without its mascot.
        hiddenMapZur.OrNull()?.SetActiveCharacter(true);
    }

    void Say(AudioClip line)
    {
        voice.Clip = line;
        voice.Play();
    }

    void Greet(SceneObject? target)
    {
        log.Info(target is null ? "Target in step 1 is null" : "Target in step 1 found");
        hiddenMapZur = target?.Get<AnimZurController>();
        hiddenMapZur?.SetActiveCharacter(false);
        if (target is not null)
            log.Info(hiddenMapZur is null ? "Zur in Map not found" : "Zur in Map hidden");

        log.Info("StartZurAnimationSequence");
        zurSkeletonGraphic.Play(ZUR_ANIMATION_1_NAME)!.Completed += _ => OnAnimation1Complete();
    }

    void OnAnimation1Complete()
    {
        bubbleTextStep1.SetActive(true);
        bubbleTextStep1Content.SetArguments(new() { ["name"] = UserData.ProfileName });
        bubbleTextStep1Content.AddEventStringChanged();
        zurSkeletonGraphic.Play(ZUR_ANIMATION_2_NAME, loop: true);
        Say(voiceGreeting);
        log.Info("OnAnimation1Complete");
    }

    void LetZurLeave()
    {
        voice.Stop();
        bubbleTextStep1.SetActive(false);
        zurSkeletonGraphic.Play(ZUR_ANIMATION_3_NAME)!.Completed += _ =>
        {
            InvokeStepCompleted();
            log.Info("Zur out animation complete");
        };
    }

    void FlyOut(SceneObject? target)
    {
        skipButtonStep1.Owner.SetActive(false);
        log.Info("Skip button in step 2 hidden");
        overlay.Owner.SetActive(false);
        log.Info("Overlay disabled");
        zurSkeletonGraphic.Owner.SetActive(false);
        log.Info("Zur in Tooltip hidden");

        cancellationTokenSource?.Cancel();
        cancellationTokenSource = new();
        var cancel = cancellationTokenSource.Token;
        if (target?.Get<AnimZurController>() is not { } mapZur)
        {
            // Not inside this call: the service listens only once the step has been set up.
            log.Info($"Could not find {(target is null ? "target" : nameof(AnimZurController))}, invoke step completed in step 2");
            DelayInvokeStepCompleted(0, cancel).Forget();
            return;
        }

        hiddenMapZur = null;
        mapZur.SetActiveCharacter(true);
        log.Info("Set anim fly out lesson");
        mapZur.SetAnimFlyOutLesson(() =>
        {
            mapZur.SetAnimIdle();
            log.Info("Invoke step completed after anim fly out lesson");
        });
        DelayInvokeStepCompleted(FlyOutSeconds, cancel).Forget();
    }

    async Task DelayInvokeStepCompleted(float seconds, CancellationToken cancel)
    {
        try
        {
            await Wait.Seconds(seconds, cancel);
            InvokeStepCompleted();
        }
        catch (OperationCanceledException)
        {
            log.Info("DelayInvokeStepCompleted was cancelled");
        }
    }

    void PointAt(SceneObject target)
    {
        guidingController.SetParent(target);
        guidingController.SetActive(true);
        guidingController.Tap(target.ToWorld(new(target.Width / 4, -target.Height / 4)));
        Say(voiceTap);
    }
}
