using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.FireFighter;

public sealed record GamePlayStateDependency(
    AudioClip SfxCTA, AudioClip SfxWaterSpray, AudioClip BgrMusic, AudioClip SfxFire, AudioClip SfxStartWaterSpray,
    AudioClip SfxEndWaterSpray, HouseCtrl HouseCtrl, CharacterCtrl CharacterCtrl, MaskIntroCtrl MaskIntroCtrl,
    GuidingController GuidingCtrl);

/// <summary>One turn: the engine comes, the child puts every fire out, and the engine leaves.</summary>
public sealed class FireFighterGamePlayState : GameState<GamePlayStateDependency, GamePlayStateData>, EventListener<DragChannel>
{
    const float SprayFadeSeconds = 0.5f, PauseSeconds = 1;

    readonly IdleTimer idle = new(seconds: 7);
    readonly Interruptible hint = new(), spraySound = new();

    public override void OnUpdate()
    {
        // Water that puts nothing out does not put the hand off: the finger may only hold the tablet.
        if (Scene.HouseCtrl.FireUnderWater is not null) idle.Reset();
        if (Scene.HouseCtrl.IsCanDrag && idle.Tick() && Scene.HouseCtrl.GetFireNeedPullOut() is { } fire)
            Run(visit => hint.Run(shown => Scene.GuidingCtrl.ShowHold(fire.Owner.Position, shown), visit));
    }

    public void OnMMEvent(DragChannel eventType)
    {
        switch (eventType.Status)
        {
            case DragStatus.OnClickDown:
                idle.Reset();
                hint.Stop();
                Run(visit => spraySound.Run(PlaySoundWaterSpray, visit));
                break;
            case DragStatus.EndDrag:
                idle.Reset();
                spraySound.Stop();
                SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.SfxEndWaterSpray);
                break;
            case DragStatus.StopSoundFire when Scene.HouseCtrl.CheckClearDust():
                SoundCommand.Play(SoundChannel.STOP_SOUND_LOOP_NEW_OBJECT, Scene.SfxFire);
                break;
            case DragStatus.FinishPullOutFire:
                hint.Stop();
                idle.Reset();
                if (!Scene.HouseCtrl.CheckClearDust() || !Scene.HouseCtrl.IsCanDrag) break;
                Run(FinishStateClean, new("FireFighterGamePlayState", "FinishStateClean"));
                break;
        }
    }

    protected override async Task Visit(GamePlayStateData turn, CancellationToken visit)
    {
        ListenDuring(visit, this);
        if (turn.Turn == 0) SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.BgrMusic, loop: true);
        Scene.HouseCtrl.InitHouse(turn.Word, turn.AudioClip);
        SoundCommand.Play(SoundChannel.PLAY_SOUND_LOOP_NEW_OBJECT, Scene.SfxFire, loop: true);

        await Scene.MaskIntroCtrl.FadeOutMask(visit);
        await Scene.CharacterCtrl.MoveToPosEnd(visit);
        Scene.CharacterCtrl.SetAnimIdle();
        PlayAudioHelper.PlayAudio(Scene.SfxCTA);
        Scene.HouseCtrl.IsCanDrag = true;
        idle.Reset();
    }

    async Task PlaySoundWaterSpray(CancellationToken spraying)
    {
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.SfxStartWaterSpray, spraying)
            .Logged(new("FireFighter", "PlaySoundWaterSpray"));
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.SfxWaterSpray, loop: true);
    }

    async Task FinishStateClean(CancellationToken visit)
    {
        Scene.HouseCtrl.IsCanDrag = false;
        spraySound.Stop();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.FADE_OUT_SOUND, volume: 0, SprayFadeSeconds));
        await Wait.Seconds(SprayFadeSeconds, visit);

        await Scene.CharacterCtrl.SetAnimHappy(visit);
        await Scene.CharacterCtrl.MoveToPosOutSide(visit);
        Scene.CharacterCtrl.MoveToPosStart();
        await Wait.Seconds(PauseSeconds, visit);
        await Scene.MaskIntroCtrl.FadeInMask(visit);
        Raise(new StateChannel(StateStatus.GamePlayFinish));
    }
}
