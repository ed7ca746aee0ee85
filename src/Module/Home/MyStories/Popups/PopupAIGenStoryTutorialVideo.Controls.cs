using Pivran.Manager.Video;

namespace Pivran.Manager.Home.AIStories;

// The controls fade away while nobody moves, and the sound fades before a pause and after it.
public sealed partial class PopupAIGenStoryTutorialVideo
{
    const float AudioFadeDuration = 0.25f, FadeUpSpeed = 8, FadeDownSpeed = 3, FlashSeconds = 0.6f;

    [Scene] CanvasGroup controls;
    [Scene] HoverArea controlsArea;
    [Scene] Image playPauseIcon;
    [Scene] Sprite playIcon, pauseIcon;

    /// <summary>Shows for a moment, over the film, what a tap has done.</summary>
    [Scene] Image feedback;

    [Scene] SceneObject stalledSign;
    [Scene] float _userInactiveDuration = 1.5f;

    float _controlsFade = 1, _inactiveTime, _audioFadeTime;
    bool _isAudioFadingUpToPlay = true;
    Vector2 _lastPointer;

    void OnPictureTapped()
    {
        if (controls.Alpha >= 0.5f)
            TogglePlayPause();
    }

    void TogglePlayPause()
    {
        if (!player.HasControl)
            return;

        _isAudioFadingUpToPlay = !(player.IsPlaying && _isAudioFadingUpToPlay);
        _audioFadeTime = 0;
        if (_isAudioFadingUpToPlay)
            player.Play();

        feedback.Sprite = _isAudioFadingUpToPlay ? playIcon : pauseIcon;
        feedback.KillTweens();
        feedback.Alpha = 1;
        feedback.FadeTo(0, FlashSeconds).Eased(Ease.InQuad);
    }

    void UpdateAudioFading()
    {
        _audioFadeTime = Math.Min(_audioFadeTime + Clock.Delta, AudioFadeDuration);
        var share = _audioFadeTime / AudioFadeDuration;
        player.Volume = _isAudioFadingUpToPlay ? share : 1 - share;
        if (!_isAudioFadingUpToPlay && share >= 1)
            player.Pause();
    }

    void UpdateControls()
    {
        var isInUse = Input.PrimaryIsHeld || Input.Position != _lastPointer
            || controlsArea.IsHovered;
        _lastPointer = Input.Position;
        _inactiveTime = isInUse ? 0 : _inactiveTime + Clock.UnscaledDelta;
        var speed = _inactiveTime < _userInactiveDuration ? FadeUpSpeed : -FadeDownSpeed;
        _controlsFade = Math.Clamp(_controlsFade + speed * Clock.Delta, 0, 1);
        controls.Alpha = MathF.Pow(_controlsFade, 5);
        controls.Owner.SetActive(_controlsFade > 0);
        playPauseIcon.Sprite = player.IsPlaying ? pauseIcon : playIcon;
        stalledSign.SetActive(player.HasControl && (player.IsStalled || !_isStarted));
    }
}
