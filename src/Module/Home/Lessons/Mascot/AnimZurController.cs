namespace Pivran.UI.Lesson;

/// <summary>The movements of the map's mascot, and their sounds.</summary>
public sealed class AnimZurController : Component
{
    const string event_step_1 = "step 1", event_step_2 = "step 2", event_OW = "OW", event_Oh = "Oh";
    const string event_child_saying_wow_2_3 = "Child Saying Wow 2 3";
    const string event_child_laugh_giggle_cartoon_4 = "child laugh giggle cartoon 4";
    const string event_magic_portal_1 = "magic portal 1", event_magic_portal_2 = "magic portal 2";
    const float RunningTimeScale = 1.5f;

    [Scene] Button btnInterac;
    [Scene] DataMapConfig dataMapConfig;
    [Scene] AnimationReference idle, idleToRun, run, stop, tap1, tap2, flyIn, flying, rotate, flyOut;

    bool isAnimTap1, canPlayAnimTap;

    [Scene] public SkeletonGraphic SpineZur { get; private set; }

    public void SetActiveCharacter(bool isActive) => SpineZur.Owner.SetActive(isActive);

    public void SetAnimIdle()
    {
        Allow(taps: true);
        SpineZur.Play(idle, loop: true);
    }

    /// <param name="onStart">Runs first, and sets him moving.</param>
    public void SetAnimRun(Action? onStart)
    {
        Allow(taps: false, RunningTimeScale);
        onStart?.Invoke();
        PlayThenLoop(idleToRun, run);
    }

    public void SetAnimStop()
    {
        Allow(taps: true);
        if (SpineZur.CurrentAnimation != idle.Name)
            PlayThenLoop(stop, idle);
    }

    public void SetAnimTap()
    {
        if (!canPlayAnimTap)
            return;

        PlayThenLoop(isAnimTap1 ? tap1 : tap2, idle);
        isAnimTap1 = !isAnimTap1;
    }

    /// <summary>Calls back when he is in the air, unless another movement has replaced this one.</summary>
    public void SetAnimFlyInLesson(Action? onDone)
    {
        Allow(taps: false);
        PlayThenLoop(flyIn, flying).Completed += _ => onDone?.Invoke();
    }

    /// <summary>Calls back when he is on his feet, unless another movement has replaced this one.</summary>
    public void SetAnimFlyOutLesson(Action? onDone)
    {
        Allow(taps: false);
        SpineZur.Play(flyOut)!.Completed += _ => onDone?.Invoke();
    }

    public void SetAnimRotation()
    {
        Allow(taps: false);
        SpineZur.Play(rotate, loop: true);
    }

    protected override void OnWake()
    {
        btnInterac.Clicked += SetAnimTap;
        SpineZur.State.Event += PlaySoundOf;
    }

    void Allow(bool taps, float timeScale = 1)
    {
        canPlayAnimTap = taps;
        SpineZur.State.TimeScale = timeScale;
    }

    TrackEntry PlayThenLoop(AnimationReference once, AnimationReference loop)
    {
        var entry = SpineZur.Play(once)!;
        SpineZur.Queue(loop, loop: true);
        return entry;
    }

    void PlaySoundOf(TrackEntry entry, SkeletonEvent happening)
    {
        var sounds = dataMapConfig.qzSfx;
        var movement = entry.Animation.Name;
        var clip = happening.Name switch
        {
            event_step_1 => sounds.sfxStep1,
            event_step_2 => sounds.sfxStep2,
            event_OW => sounds.sfxOW,
            event_Oh => sounds.sfxOh,
            event_child_saying_wow_2_3 => sounds.sfxChildSayingWow,
            event_child_laugh_giggle_cartoon_4 => sounds.sfxChildLaughGiggleCartoon,
            event_magic_portal_1 when movement == flying.Name || movement == flyOut.Name => sounds.sfxMagicPortal1,
            event_magic_portal_2 => sounds.sfxMagicPortal2,
            _ => null,
        };
        var command = happening.Name is event_OW or event_Oh ? SoundChannel.PLAY_SOUND : SoundChannel.PLAY_SOUND_NEW_OBJECT;
        if (clip is not null)
            SoundCommand.Play(command, clip);
    }
}
