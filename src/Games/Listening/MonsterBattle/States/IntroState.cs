using Pivran.Game.Helper;

namespace Pivran.Game.VARirerad;

public sealed record IntroDependency(
    ScrollMapController ScrollMap, IntroConfig IntroConfig, BossManager BossManager, ZurController ZurController,
    SceneObject PointZurAppear, StarBar BarStar, SceneObject PointBarStar, ShakeEffectSceneController ShakeEffect,
    ListButtonAnswerController ListButtonAnswer) : ITrail;

/// <summary>Before the first turn: shows the treasure, sweeps back to the start of the trail and lets Zur set out.</summary>
public sealed class IntroState : TrailState<IntroDependency, int>
{
    bool isPlayFirst;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        if (!isPlayFirst) await PlayOpening(maxTurn, visit);
        isPlayFirst = true;
        Raise(new StateChannel(StateName.Status.PlayStart));
    }

    async Task PlayOpening(int turns, CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        Scene.ListButtonAnswer.SetOriginPos();
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        PlayAudioHelper.PlayAudio(config.Treasure);
        await Wait.Milliseconds(config.TimeDelay, visit);
        await PlayAudioHelper.PlayAudio(config.AudioCTA1, visit);
        PlayAudioHelper.PlayAudio(config.AudioCTA2);
        await Scene.ScrollMap.ScrollMap(turns + 1, turns * DurationMoveEachMap, Direction.Left).Await(visit);

        await Scene.ZurController.PlayAnimRun2(visit);
        ChangeMusic(config.AudioFight);
        await Scene.ZurController.Move(Scene.PointZurAppear.Position, 2 * DurationMoveEachMap).Await(visit);
        await RunOn(visit);
        await MeetBoss(visit);
        Scene.BarStar.Owner.MoveTo(Scene.PointBarStar.Position, DurationMoveEachMap).Eased(Ease.InOutBack);
    }
}
