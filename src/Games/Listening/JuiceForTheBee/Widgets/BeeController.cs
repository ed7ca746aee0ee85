using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.RidozAzo;

public sealed class BeeController : Component
{
    const float ScaleInOrchard = 0.8f;
    const int BlinkTrack = 1;

    [Scene] SkeletonGraphic bee;
    [Scene] AnimationReference idle, wrong, intro, fly;

    /// <summary>Runs on a track of its own, over every other movement.</summary>
    [Scene] AnimationReference blink;

    [Scene] List<AnimationReference> rights;

    /// <summary>The last of them ends the game, and raises "zoom" and "zoom end".</summary>
    [Scene] List<AnimationReference> drinks;

    [Scene] AudioClip sfxHungry, sfxQuyetTam, sfxPhongDi, sfxOHoi, sfxHoangHot, sfxHoaMat, sfxVaCham, sfxNgui;

    public Tween MoveIn(Vector2 position, float seconds) => Owner.MoveTo(position, seconds).Eased(Ease.Linear);

    public void SetPositionStart(SceneObject point) => Owner.Position = point.Position;

    public void ResetLocalScale() => Owner.Scale = new Vector2(ScaleInOrchard);

    public TrackEntry PlayAnimIntro() => bee.Play(intro)!;

    public void PlayAnimFly() => bee.Play(fly, loop: true);

    public void PlayAnimBeeIdle() => bee.Play(idle, loop: true);

    public async Task PlayAnimRight(CancellationToken cancel)
    {
        await SpineAnimationHelper.PlayAnimationAsync(bee, Chance.Pick(rights), cancellationToken: cancel);
        PlayAnimBeeIdle();
    }

    public void PlayAnimWrong() => PlayThenFallSilent(wrong);

    public TrackEntry PlayAnimDrink(bool isLast) => PlayThenFallSilent(isLast ? drinks[^1] : Chance.Pick(drinks[..^1]));

    protected override void OnWake()
    {
        PlayAnimBeeIdle();
        bee.State.SetAnimation(BlinkTrack, blink, loop: true);
        bee.State.Event += HandleAnimationEvent;
    }

    TrackEntry PlayThenFallSilent(AnimationReference movement)
    {
        var entry = bee.Play(movement)!;
        entry.Completed += _ =>
        {
            ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
            PlayAnimBeeIdle();
        };
        return entry;
    }

    void HandleAnimationEvent(TrackEntry entry, SkeletonEvent moment)
    {
        switch (moment.Name)
        {
            case "doi bung": PlayAudioHelper.PlayAudio(sfxHungry); break;
            case "phong di": PlayAudioHelper.PlayAudio(sfxPhongDi); break;
            case "quyet tam": PlayAudioHelper.PlayAudio(sfxQuyetTam); break;
            case "o hoi": PlayAudioHelper.PlayAudio(sfxOHoi); break;
            case "hoang hot": PlayAudioHelper.PlayAudio(sfxHoangHot); break;
            case "hoa mat": PlayAudioHelper.PlayAudio(sfxHoaMat, isShareAudioSource: true); break;
            case "va cham": PlayAudioHelper.PlayAudio(sfxVaCham); break;
            case "ngui": PlayAudioHelper.PlayAudio(sfxNgui); break;
            case "zoom": ObserverManager.TriggerEvent(new AnimChannel(AnimChannel.Type.ZoomIn)); break;
            case "zoom end": ObserverManager.TriggerEvent(new AnimChannel(AnimChannel.Type.ZoomEnd)); break;
        }
    }
}
