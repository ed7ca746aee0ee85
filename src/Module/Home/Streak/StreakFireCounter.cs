/*
 * Shows the flame and the day count for the top bar and the popups. SetState colours the number
 * and picks one of three animations, which all go through PlayAnimation. Burning and sleeping
 * loop, while kindling plays once, so its caller passes an onComplete that sets the lasting state.
 * The number is set apart from the state, through SetTextCounter.
 */
using Pivran.Game.Helper;

namespace Pivran.Manager.Home;

/// <summary>The flame of the reading streak, and the number of days beside it.</summary>
public sealed class StreakFireCounter : Component
{
    static readonly TaggedLog log = new("[StreakFireCounter]");

    public enum StreakFireCounterState { Inactive, Active, FromInactiveToActive }

    [Scene] SkeletonGraphic? skeletonGraphic;
    [Scene] AnimationReference activeAnim = new("burning"), inactiveAnim = new("asleep");
    [Scene] AnimationReference fromInactiveToActiveAnim = new("kindle");
    [Scene] AudioClip? kindleSound;
    [Scene] Text textCounter;
    [Scene] Color textColorActive, textColorInactive;

    /// <summary>Burning once today's reading is done.</summary>
    public static StreakFireCounterState Today =>
        Config.CashbackData.IsTaskCompletedToday ? StreakFireCounterState.Active : StreakFireCounterState.Inactive;

    /// <param name="onComplete">Called at the next end of an animation or of a loop, even if this one has been replaced.</param>
    public void SetState(StreakFireCounterState state, Action? onComplete = null)
    {
        // Kindling already uses the active colour, so the number does not change again when the
        // flame burns.
        textCounter.Color = state == StreakFireCounterState.Inactive ? textColorInactive : textColorActive;
        if (state == StreakFireCounterState.FromInactiveToActive)
            PlayFromInactiveToActiveAnim(onComplete);
        else if (state == StreakFireCounterState.Active)
            PlayActiveAnim(onComplete);
        else
            PlayInactiveAnim(onComplete);
    }

    public void SetTextCounter(int count) => textCounter.Value = $"{count}";

    public void PlayActiveAnim(Action? onComplete = null) => PlayAnimation(activeAnim, loop: true, onComplete);

    public void PlayInactiveAnim(Action? onComplete = null) => PlayAnimation(inactiveAnim, loop: true, onComplete);

    public void PlayFromInactiveToActiveAnim(Action? onComplete = null)
    {
        // The sound is optional and starts together with the animation.
        if (kindleSound is not null)
            PlayAudioHelper.PlayAudio(kindleSound);
        PlayAnimation(fromInactiveToActiveAnim, loop: false, onComplete);
    }

    /// <summary>
    /// The flame sleeps until an owner sets another state.
    /// </summary>
    protected override void OnWake() => SetState(StreakFireCounterState.Inactive);

    void PlayAnimation(AnimationReference animation, bool loop, Action? onComplete)
    {
        // The skeleton is optional. Without it nothing plays and onComplete is not called; the
        // same holds for a missing animation below.
        if (skeletonGraphic is not { } fire)
            return;
        if (!fire.HasAnimation(animation))
        {
            log.Error($"NOT FOUND ANIMATION {animation}");
            return;
        }

        fire.Play(animation, loop);
        // Added to the skeleton's shared event and not to this one animation, so a later
        // animation's end can trigger it.
        if (onComplete is not null)
            fire.State.Completed += CallOnce;

        // Removes itself before calling on, since a looping animation completes again and again
        // and onComplete may itself start another animation with a callback of its own.
        void CallOnce(TrackEntry entry)
        {
            fire.State.Completed -= CallOnce;
            onComplete();
        }
    }
}
