using Pivran.Game.Helper;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record IntroDependency(
    ZurController ZurController, DragonController DragonController, AudioClip IntroOld, AudioClip Fly);

/// <summary>Zur runs in, and the dragon flies in and challenges him.</summary>
public sealed class DozurudaDerOvoverIntroState : GameState<IntroDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        Scene.ZurController.MoveZurToPointCurrent(seconds: 1);
        PlayAudioHelper.PlayAudio(Scene.Fly);
        Scene.DragonController.StartAnimIntroDragon();
        await PlayAudioHelper.PlayAudio(Scene.IntroOld, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
