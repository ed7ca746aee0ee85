using PivranBase.Observer;

namespace PivranBase.Record;

/// <summary>A microphone figure with a ring that empties while the child speaks.</summary>
public sealed class SpineRecorderMicrophoneUIController : RecorderMicrophoneUIController
{
    const float START_VALUE_PROGRESS = 1, END_VALUE_PROGRESS = 0;
    const float TIME_ANIMATION_SCALE_DISABLE_TO_WORK = 2, TIME_ANIMATION_SCALE_WAITTING = 1.5f, TIME_ANIMATION_SCALE_WORK = 1;

    [Scene] AnimationReference disabelAnimation, disabelToWorkAnimation, workingAnimation, waittingAnimation, nomalAnimation;
    [Scene] SkeletonGraphic spineMic;
    [Scene] SceneObject overLayMic;
    [Scene] Image fillImage;

    /// <summary>Turns about the ring's centre and carries the cap at the ring's end.</summary>
    [Scene] SceneObject rounded;

    [Scene] AudioClip sfxOn;

    float TransitionSeconds => spineMic.DurationOf(disabelToWorkAnimation) / TIME_ANIMATION_SCALE_DISABLE_TO_WORK;

    public override void SetTime(float time) => animationDuration = time - TransitionSeconds;

    protected override void OnSetDisabledState() => Rest(disabelAnimation, spineMic.TimeScale);

    protected override void OnSetNormalState() => Rest(nomalAnimation, TIME_ANIMATION_SCALE_WAITTING);

    protected override void OnSetWaitingState() => Rest(waittingAnimation, TIME_ANIMATION_SCALE_WAITTING);

    protected override void OnSetWorkingState() => StartRoutine(Work());

    void Rest(AnimationReference look, float speed)
    {
        overLayMic.SetActive(false);
        Play(look, speed, loop: true);
    }

    void Play(AnimationReference look, float speed, bool loop)
    {
        spineMic.TimeScale = speed;
        spineMic.Play(look, loop);
    }

    IEnumerator<Yield> Work()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PLAY_SOUND, sfxOn));
        fillImage.FillAmount = START_VALUE_PROGRESS;
        Play(disabelToWorkAnimation, TIME_ANIMATION_SCALE_DISABLE_TO_WORK, loop: false);
        yield return Yield.Seconds(TransitionSeconds);

        overLayMic.SetActive(true);
        Play(workingAnimation, TIME_ANIMATION_SCALE_WORK, loop: true);
        yield return Yield.For(CountDown());
    }

    IEnumerator<Yield> CountDown()
    {
        ShowRing(true);
        rounded.Rotation = 0;
        DebugPivran.Log(() => $"Time start counting : {Clock.RealTime}");
        for (var elapsed = 0f; elapsed < animationDuration;)
        {
            yield return Yield.FixedStep;
            elapsed += Clock.FixedStep;
            fillImage.FillAmount = float.Lerp(START_VALUE_PROGRESS, END_VALUE_PROGRESS, elapsed / animationDuration);
            rounded.Rotation = fillImage.FillAmount * 360;
        }

        fillImage.FillAmount = END_VALUE_PROGRESS;
        ShowRing(false);
        DebugPivran.Log(() => $"Time end counting : {Clock.RealTime}");
    }

    void ShowRing(bool shown)
    {
        fillImage.Owner.SetActive(shown);
        rounded.SetActive(shown);
    }
}
