using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VADiz;

/// <summary>A little television: locked at first, then awake and waiting for a tap, then showing its phonic.</summary>
public class ButtonTelevisionController : GameButton
{
    [Scene] Image sceneLock;
    [Scene] AudioClip audioTransform;
    [Scene] SkeletonGraphic television;

    AudioClip? audioLetter;

    [Scene] public Text Letter { get; private set; }

    public SceneObject Glass => sceneLock.Owner;

    /// <summary>What it moves on, played on a track of its own under all else.</summary>
    protected virtual string? Drive => null;

    public void InitData(string text, AudioClip? clip)
    {
        Letter.Value = text;
        audioLetter = clip;
    }

    public void Popup(float scale, float seconds) => television.Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);

    public void Lock()
    {
        IsChosen = false;
        SetActiveSceneLock(true);
        SetActiveLetter(false);
        PlayAnimationLockScene();
    }

    public void WakeUp()
    {
        IsOpen = true;
        SetActiveSceneLock(false);
        PlayAnimationShrug();
    }

    public void Transform()
    {
        IsOpen = false;
        IsChosen = true;
        PlayAudioHelper.PlayAudio(audioTransform);
        PlayAnimationTransform().Completed += _ =>
        {
            PlayAnimationTransformIdle();
            SetActiveLetter(true);
            PlayAudioHelper.PlayAudio(audioLetter);
        };
    }

    protected override void OnStart()
    {
        if (Drive is not null) television.State.SetAnimation(1, Drive, loop: true);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.TapTV, this));

    void PlayAnimationLockScene() => television.Play("lockScene", loop: true);

    void PlayAnimationShrug() => television.Play("shrug", loop: true);

    TrackEntry PlayAnimationTransform() => television.Play("tvTransform")!;

    void PlayAnimationTransformIdle() => television.Play("transformIdle", loop: true);

    void SetActiveSceneLock(bool isActive) => sceneLock.Owner.SetActive(isActive);

    void SetActiveLetter(bool isActive) => Letter.Owner.SetActive(isActive);
}

public sealed class TVGreenController : ButtonTelevisionController
{
    protected override string Drive => "rocket";
}

public sealed class TVRedController : ButtonTelevisionController
{
    protected override string Drive => "wheel";
}
