using Pivran.Game.Helper;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record IntroStateDependency(
    IntroConfig IntroConfig, AnimCharacter AnimCharacter, List<CharacterController> ListCharacter, SceneObject ChooseCharacter,
    AnimPip AnimPip, List<SceneObject> ListPointStart, HandleAnimController HandleAnimController, AnimSignalLight AnimSignalLight,
    ScrollBackgroundController ScrollBackground, AnimTransitionController AnimTransition,
    List<CharacterAwardController> ListCharacterAward);

/// <summary>The runners line up, the lights count down and the race begins.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    const int ChildLane = 1;
    const float LineUpSeconds = 2;

    HandleAnimController Officials => Scene.HandleAnimController;

    protected override async Task Visit(CancellationToken visit)
    {
        await Wait.Milliseconds(200, visit);
        Scene.AnimTransition.PlayAnimTransition();
        await Wait.Milliseconds(500, visit);
        Scene.ChooseCharacter.SetActive(false);
        Scene.ScrollBackground.ActiveBackgroundStart();
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.IntroConfig.AudioInGame, loop: true);
        Officials.PlayAnimPip(Scene.AnimPip.Idle);
        await Wait.Milliseconds(1000, visit);

        var line = PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioCTAChoose, visit);
        Run(LineUp);
        await Wait.Milliseconds(3000, visit);
        Officials.PlayAnimArrow();
        await CountDown(line, visit);

        Officials.PlayAnimPip(Scene.AnimPip.Flutter, then: Scene.AnimPip.Idle);
        await Wait.Milliseconds(500, visit);
        Officials.PlayAnimSignalLights(Scene.AnimSignalLight.Disappear);
        Scene.ListCharacter.ForEach(runner => runner.PlayAnimation(Scene.AnimCharacter.Start, then: Scene.AnimCharacter.Normal));
        Scene.ScrollBackground.MoveOutBackgroundStart();
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    static void MoveToChildLane<T>(List<T> lanes, int from)
    {
        var moved = lanes[from];
        lanes.RemoveAt(from);
        lanes.Insert(ChildLane, moved);
    }

    /// <summary>The lamps light up, each with its tone, once the task has been said.</summary>
    async Task CountDown(Task line, CancellationToken visit)
    {
        var light = Scene.AnimSignalLight;
        Officials.ActiveSignalLight();
        await Officials.PlayAnimSignalLights(light.Appear).UntilCompleted(visit);
        await Officials.PlayAnimSignalLights(light.Gray).UntilCompleted(visit);
        await line;
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxLamp);
        await Officials.PlayAnimSignalLights(light.Countdown).UntilCompleted(visit);
        await Officials.PlayAnimSignalLights(light.Green).UntilCompleted(visit);
    }

    async Task LineUp(CancellationToken visit)
    {
        var runners = Scene.ListCharacter;
        var chosen = runners.FindIndex(runner => runner.IsChoose);
        MoveToChildLane(runners, chosen);
        MoveToChildLane(Scene.ListCharacterAward, chosen);
        runners[ChildLane].Owner.SiblingIndex = ChildLane;

        JogToStart(ChildLane);
        for (var lane = 0; lane < runners.Count; lane++)
        {
            await Wait.Milliseconds(500, visit);
            if (lane != ChildLane) JogToStart(lane);
        }
    }

    void JogToStart(int lane)
    {
        var runner = Scene.ListCharacter[lane];
        var mark = Scene.ListPointStart[lane].Position;
        runner.Owner.Position = runner.Owner.Position with { Y = mark.Y };
        runner.PlayAnimation(Scene.AnimCharacter.Idle);
        runner.MoveTo(mark, LineUpSeconds, Ease.OutCubic);
    }
}
