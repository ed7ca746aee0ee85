using System.Globalization;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

/// <summary>One skeleton of a page. It waits on the first frame of its main animation, plays that once, and then idles.</summary>
public sealed class SpineAnimationView : PageAnimationView
{
    const string MAIN_ANIMATION_NAME = "Action", IDLE_ANIMATION_NAME = "Idle";
    const string AUDIO_EVENT_PREFIX = "audio_", SFX_EVENT_PREFIX = "sound_";

    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>With the index of the text block that is due.</summary>
    public event Action<int>? OnAudioEvent;

    /// <summary>With the file of the sound that is due.</summary>
    public event Action<string>? OnSfxEvent;

    public PageSpineAnimation? AnimationData { get; private set; }

    public override PageElement? Element => AnimationData?.Element;

    public bool HasAudioEvents =>
        Data?.Events.Any(happening => happening.Name.StartsWith(AUDIO_EVENT_PREFIX, StringComparison.Ordinal)) == true;

    protected override bool CanPlay => GetMainAnimationName() is not null;

    SkeletonData? Data => skeletonGraphic.Data;

    public void Initialize(PageSpineAnimation data)
    {
        AnimationData = data;
        skeletonGraphic.Data = data.SkeletonDataAsset;
        if (Data is null) return;
        skeletonGraphic.State.Event += HandleSpineEvent;
        SetToFirstAnimationStartFrame();
    }

    public bool HasAnimation(string? name) => skeletonGraphic.HasAnimation(name);

    public string? GetFirstAnimationName() => Data?.Animations is [var first, ..] ? first.Name : null;

    public string? GetMainAnimationName() => HasAnimation(MAIN_ANIMATION_NAME) ? MAIN_ANIMATION_NAME : GetFirstAnimationName();

    public void SetToFirstAnimationStartFrame()
    {
        if (!CanPlay) return;
        skeletonGraphic.State.ClearTrack(0);
        var entry = skeletonGraphic.Play(GetMainAnimationName())!;
        entry.TimeScale = 0;
    }

    public override void SetPaused(bool isPaused) => skeletonGraphic.TimeScale = isPaused ? 0 : 1;

    public override void SetShown(bool isShown)
    {
        if (!isShown) SetToFirstAnimationStartFrame();
        Owner.SetActive(isShown);
    }

    protected override void Begin()
    {
        SetPaused(false);
        skeletonGraphic.Play(GetMainAnimationName())!.Completed += _ => Finish();
    }

    /// <summary>Holds the pose that it idles in, but leaves nobody hanging in the middle of a jump.</summary>
    protected override void Halt()
    {
        if (IsPlaying) SetToFirstAnimationStartFrame();
        else if (Data is not null) skeletonGraphic.State.ClearTrack(0);
    }

    void Finish()
    {
        if (HasAnimation(IDLE_ANIMATION_NAME)) skeletonGraphic.Play(IDLE_ANIMATION_NAME, loop: true);
        HandleAnimationCompleted();
    }

    void HandleSpineEvent(TrackEntry entry, SkeletonEvent happening)
    {
        // The entry that only holds the first frame reports the events of that frame too.
        if (entry.TimeScale == 0) return;

        var name = happening.Name;
        if (name.StartsWith(SFX_EVENT_PREFIX, StringComparison.Ordinal))
            OnSfxEvent?.Invoke(happening.AudioPath is [_, ..] path ? path : $"{name}.mp3");
        else if (name.StartsWith(AUDIO_EVENT_PREFIX, StringComparison.Ordinal)
            && int.TryParse(name[AUDIO_EVENT_PREFIX.Length..], CultureInfo.InvariantCulture, out var number) && number >= 1)
            OnAudioEvent?.Invoke(number - 1);
    }
}
