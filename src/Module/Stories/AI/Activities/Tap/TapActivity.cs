using Pivran.Game.Helper;

namespace Pivran.Manager.Story.AIStory;

public sealed class SpecialInteractionOverlay : ActivityOverlay
{
    protected override PageActivity Activity => Owner.Require<TapActivity>();
}

public sealed class SpecialInteractionPage : ActivityPage
{
    protected override PageActivity Activity => Owner.Require<TapActivity>();
}

/// <summary>Zur asks for a thing in a picture, and the child taps it. There is no wrong answer.</summary>
public sealed class TapActivity : PageActivity
{
    const float SilentIntroSeconds = 1, PulseScale = 1.1f, PulseSeconds = 0.5f;

    [Scene] SceneObject backgroundContainer;
    [Scene] Image backgroundImage;
    [Scene] SpecialHotspotArea hotspotInstance;
    [Scene] SpecialHotspotGrip grip;
    [Scene] InteractionGuidingHelper guidingHelper;

    /// <summary>Bursts from the thing when it is found.</summary>
    [Scene] ParticleEffect sparkles;

    SpecialInteractionData interactionData;
    bool isPlayingIntro;

    public override void Initialize(AIStoryPageData page, AIStoryBookController book, Action onComplete)
    {
        base.Initialize(page, book, onComplete);
        interactionData = page.SpecialInteractionActivity!;
        var scale = AIPagePicture.GetUniformScaleFactor(Owner);
        backgroundContainer.Size = AIPagePicture.OriginalDesignResolution * scale;

        CreateAndPositionHotspot(scale, unitsPerPixel: RenderBackgroundImage(scale));
    }

    public override void Appear()
    {
        base.Appear();
        grip.Enabled = true;
    }

    public override void Disappear()
    {
        base.Disappear();
        StopInviting();
    }

    public override void Pause()
    {
        Visit.End();
        Visit.StopTalking();
        StopSounds();
        StopInviting();
    }

    /// <summary>A question that was cut off is asked again.</summary>
    public override void Resume()
    {
        RenewVisit();
        if (isPlayingIntro) Begin();
        else if (IsComplete) hotspotInstance.SetColliderActive(true);
        else Invite();
    }

    protected override async Task Play(ActivityVisit visit)
    {
        isPlayingIntro = true;
        if (interactionData.CharacterIntroAudio is { } question)
        {
            visit.Show(ZurAnimationState.Play);
            await visit.Hear(question, isShareAudioSource: true);
            visit.StopTalking();
        }
        else
        {
            visit.Show(ZurAnimationState.Idle);
            await visit.Rest(SilentIntroSeconds);
        }

        isPlayingIntro = false;
        Invite();
    }

    /// <summary>Gives the units that one pixel of the scene takes.</summary>
    float RenderBackgroundImage(float scale)
    {
        var scene = backgroundImage.Sprite = interactionData.BackgroundSprite;
        var unitsPerPixel = scene is { Size.Y: > 0 } ? backgroundContainer.Height / scene.Size.Y : scale;
        backgroundImage.Enabled = scene is not null;
        backgroundImage.Owner.Size = (scene?.Size ?? Vector2.Zero) * unitsPerPixel;
        backgroundImage.Owner.AnchoredPosition = AIPagePicture.PictureCentre(interactionData.BackgroundPosition) * scale;
        return unitsPerPixel;
    }

    /// <summary>The thing is as large against the scene as its picture is against the scene's.</summary>
    void CreateAndPositionHotspot(float scale, float unitsPerPixel)
    {
        hotspotInstance.Initialize(interactionData.InteractiveObjectSprite, OnInteractiveObjectClicked);
        grip.Owner.Size = interactionData.InteractiveObjectSprite!.Size * unitsPerPixel;
        grip.Owner.AnchoredPosition = interactionData.InteractiveObjectPosition * scale;
    }

    void StartHintAnimation()
    {
        hotspotInstance.Owner.Scale = Vector2.One;
        hotspotInstance.Owner.ScaleTo(PulseScale, PulseSeconds).Eased(Ease.InOutSine)
            .Looped(Tween.Forever, LoopMode.ThereAndBack);
    }

    /// <summary>Also once more, if the praise was interrupted.</summary>
    void Invite()
    {
        grip.Enabled = true;
        StartHintAnimation();
        hotspotInstance.SetColliderActive(true);
        guidingHelper.StartGuiding(hotspotInstance.Owner);
    }

    void StopInviting()
    {
        hotspotInstance.Owner.KillTweens();
        hotspotInstance.SetColliderActive(false);
        guidingHelper.StopGuiding();
    }

    void OnInteractiveObjectClicked(Vector2 point)
    {
        if (interactionData.Word is { } word) Book.DisplayFloatingText(word.Text, point);
        if (!IsComplete) HandleFirstClick(Visit).Forget();
        else HandleRepeatClick();
    }

    void HandleRepeatClick()
    {
        if (interactionData is { FeedbackAudio: not null, Word.MainAudio: { } name })
            PlayAudioHelper.PlayAudio(name, isShareAudioSource: true);
    }

    async Task HandleFirstClick(ActivityVisit visit)
    {
        StopInviting();
        grip.Enabled = false;
        sparkles.Play();
        visit.Cheer();
        await visit.Hear(interactionData.FeedbackAudio);
        Complete();
        hotspotInstance.SetColliderActive(true);
    }
}
