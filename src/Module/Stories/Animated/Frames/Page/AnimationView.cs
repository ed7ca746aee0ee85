using Pivran.Game.Helper;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

/// <summary>
/// Shows one clip on the page. The clip itself stands far away in the world, where a camera films it into this view's texture.
/// The view owns all three.
/// </summary>
public sealed class AnimationView : PageAnimationView
{
    [Scene] Image rawImage;

    FrameClip? flimoMovieClip;
    Camera? clipCamera;

    public PageAnimationImage? AnimationData { get; private set; }

    public override PageElement? Element => AnimationData?.Element;

    protected override bool CanPlay => flimoMovieClip is { IsLoaded: true };

    SceneObject? ClipParent => flimoMovieClip.OrNull()?.Owner.Parent;

    public void Initialize(PageAnimationImage data, FrameClip clip, Camera camera)
    {
        AnimationData = data;
        flimoMovieClip = clip;
        clipCamera = camera;
        SetTexture(camera.Target);
    }

    public void SetTexture(Texture? texture)
    {
        rawImage.Texture = texture;
        rawImage.Enabled = texture is not null;
    }

    public override void SetShown(bool isShown) => ClipParent?.SetActive(isShown);

    public override void SetPaused(bool isPaused) => flimoMovieClip?.IsPaused = isPaused;

    /// <summary>At once, since the next clip may take this one's place in the same frame.</summary>
    public void ReleaseClip()
    {
        clipCamera?.Target?.Destroy();
        flimoMovieClip?.Unload();
        ClipParent?.DestroyNow();
        flimoMovieClip = null;
        clipCamera = null;
    }

    protected override void Begin()
    {
        flimoMovieClip!.GotoFrameAndPlay(0);
        if (Element?.WordData?.SoundEffectAudio is { } sound) PlayAudioHelper.PlayAudio(sound, true);
    }

    protected override void Halt() => flimoMovieClip?.GotoFrameAndStop(0);

    protected override void OnLateFrame()
    {
        if (flimoMovieClip is not { } clip) return;
        if (IsPlaying && !clip.IsPlaying)
        {
            if (AnimationData!.AnimationReset) clip.GotoFrameAndStop(0);
            HandleAnimationCompleted();
        }

        // Most of the time a clip stands still, and its texture is good as it is.
        clipCamera!.Enabled = clip.HasChanged;
    }
}
