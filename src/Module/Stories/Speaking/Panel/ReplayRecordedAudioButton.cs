using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

public enum ReplayButtonState { Playing, Stopped }

/// <summary>A star that celebrates a score, and then plays the child's recording when it is tapped.</summary>
public sealed class ReplayRecordedAudioButton : Component
{
    [Scene] Button playButton, stopButton;
    [Scene] SceneObject stopButtonUI;
    [Scene] SkeletonGraphic starSkeletonGraphic;
    [Scene] CanvasGroup canvasGroup;
    [Scene] float fadeDuration = 0.2f;
    [Scene] List<ScoreFeedback> scoreFeedbacks = [];
    [Scene] ScoreFeedback defaultFeedback;

    AudioClip? recordedClip;
    CancellationTokenSource? playback, feedback;
    ScoreFeedback lastFeedback;

    /// <summary>Runs before the recording is played.</summary>
    public Action? OnPlayButtonClicked { get; set; }

    public ReplayButtonState CurrentState { get; private set; } = ReplayButtonState.Stopped;

    public void SetAudioClip(AudioClip? clip) => recordedClip = clip;

    public void Hide() => Fade(isShown: false, Ease.InQuint);

    /// <param name="animationOnly">For a score that was earned earlier: no sounds.</param>
    public void ShowWithScore(float score, bool animationOnly) => PlayFeedback(score, animationOnly).Forget();

    public void CancelFeedbackPlayback() => feedback?.Cancel();

    protected override void OnWake()
    {
        scoreFeedbacks = [.. scoreFeedbacks.OrderByDescending(tier => tier.MinScore)];
        lastFeedback = defaultFeedback;
        playButton.Clicked += () => PlayRecording().Forget();
        stopButton.Clicked += StopPlayback;
    }

    protected override void OnStart()
    {
        if (feedback is null)
            SetState(ReplayButtonState.Stopped);
    }

    void Fade(bool isShown, Ease ease)
    {
        canvasGroup.KillTweens();
        canvasGroup.FadeTo(isShown ? 1 : 0, fadeDuration).Eased(ease);
        canvasGroup.Interactable = canvasGroup.BlocksTouches = isShown;
    }

    void SetState(ReplayButtonState state)
    {
        CurrentState = state;
        var isPlaying = state == ReplayButtonState.Playing;
        playButton.Owner.SetActive(!isPlaying);
        starSkeletonGraphic.Owner.SetActive(!isPlaying);
        stopButton.Owner.SetActive(isPlaying);
        stopButtonUI.SetActive(isPlaying);
        if (!isPlaying && lastFeedback.DoneStateAnimation is { } rest)
            starSkeletonGraphic.Play(rest, loop: true);
    }

    async Task PlayFeedback(float score, bool animationOnly)
    {
        CancelFeedbackPlayback();
        playback?.Cancel();
        using var own = feedback = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        var tier = lastFeedback = scoreFeedbacks.Find(tier => tier.MinScore <= score) ?? defaultFeedback;

        playButton.Interactable = false;
        Fade(isShown: true, Ease.OutQuint);
        SetState(ReplayButtonState.Stopped);
        starSkeletonGraphic.Reinitialize();
        if (tier.FeedbackAnimation is { } animation)
            starSkeletonGraphic.Play(animation);
        try
        {
            if (!animationOnly)
                await Praise(tier, own.Token);
            else if (starSkeletonGraphic.DurationOf(tier.FeedbackAnimation) is > 0 and var seconds)
                await Wait.Seconds(seconds, own.Token);
        }
        catch (OperationCanceledException)
        {
            DebugPivran.Log(() => "Feedback playback was cancelled.");
        }

        // A cancelled wait ends a frame late, when a newer feedback may have taken the star over.
        if (feedback != own)
            return;

        feedback = null;
        if (this.IsMissing())
            return;

        SetState(ReplayButtonState.Stopped);
        playButton.Interactable = true;
    }

    static async Task Praise(ScoreFeedback tier, CancellationToken cancel)
    {
        if (tier.FeedbackSfx is { } effect)
            await PlayAudioHelper.PlayAudio(effect, cancel);
        if (tier.MotivationAudios is [_, ..] voices)
            await PlayAudioHelper.PlayAudio(voices[Chance.Range(0, voices.Count)], cancel);
    }

    async Task PlayRecording()
    {
        OnPlayButtonClicked?.Invoke();
        if (recordedClip.IsMissing())
        {
            DebugPivran.LogError(() => "ReplayRecordedAudioButton: No recorded audio clip to play.");
            return;
        }

        playback?.Cancel();
        using var own = playback = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        SetState(ReplayButtonState.Playing);
        try
        {
            await PlayAudioHelper.PlayAudio(recordedClip, own.Token);
            SetState(ReplayButtonState.Stopped);
        }
        catch (OperationCanceledException)
        {
            DebugPivran.Log(() => "Audio playback was cancelled.");
        }
        finally
        {
            if (playback == own)
                playback = null;
        }
    }

    void StopPlayback()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));
        playback?.Cancel();
        SetState(ReplayButtonState.Stopped);
    }
}
