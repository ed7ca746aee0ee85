using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.FireFighter;

/// <summary>The firefighter and his engine. His movements say when he jumps, and with that when the hose is out.</summary>
public sealed class CharacterCtrl : Component
{
    const float TIME_MOVE = 1.4f, TIME_MOVE_OUT_SIDE = 0.3f;

    [Scene] DataConfig dataConfig;
    [Scene] SkeletonGraphic skeleton, truck;
    [Scene] string run, idle, clean, happy;

    /// <summary>The moments in his movements at which he jumps off the engine and back onto it.</summary>
    [Scene] string eventStopCarMove = "xe dung", eventjumpInCar = "nhay len xe";

    [Scene] BoneTarget boneTarget;
    [Scene] SceneObject posStart, posEnd, posOutSide;
    [Scene] PipeLineWaterCtrl pipeLineCtrl;

    public void SetAnimRun() => Play(run, loop: false);

    public void SetAnimIdle() => Play(idle, loop: true);

    public void SetAnimClean() => Play(clean, loop: true);

    public Task SetAnimHappy(CancellationToken cancel)
    {
        Play(happy, loop: false);
        return Wait.Seconds(skeleton.DurationOf(happy), cancel);
    }

    /// <summary>Ends when he has jumped off, a little after the engine has stopped.</summary>
    public Task MoveToPosEnd(CancellationToken cancel) =>
        Task.WhenAll(Drive(posEnd, TIME_MOVE, cancel), Wait.Seconds(skeleton.DurationOf(run), cancel));

    public async Task MoveToPosOutSide(CancellationToken cancel)
    {
        await Drive(posOutSide, TIME_MOVE_OUT_SIDE, cancel);
        SetAnimIdle();
    }

    public void MoveToPosStart() => Owner.Position = posStart.Position;

    protected override void OnStart() => skeleton.State.Event += (_, moment) => HandleEvent(moment.Name);

    /// <summary>The hose is out while he is off the engine.</summary>
    void HandleEvent(string moment)
    {
        if (moment != eventStopCarMove && moment != eventjumpInCar) return;
        PlayAudioHelper.PlayAudio(dataConfig.Audio.SfxJump);
        pipeLineCtrl.Owner.SetActive(moment == eventStopCarMove);
    }

    void Play(string movement, bool loop)
    {
        boneTarget.Enabled = movement == clean;
        skeleton.Play(movement, loop);
    }

    async Task Drive(SceneObject place, float seconds, CancellationToken cancel)
    {
        SoundCommand.Play(SoundChannel.PLAY_SOUND, dataConfig.Audio.SfxRun, loop: true);
        SetAnimRun();
        truck.Play(run, loop: true);
        await Owner.MoveTo(place.Position, seconds).Eased(Ease.Linear).Await(cancel);
        truck.Act("brake");
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
    }
}
