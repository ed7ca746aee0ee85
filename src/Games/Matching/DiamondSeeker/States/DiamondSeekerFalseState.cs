using Pivran.Game.Helper;

namespace Pivran.Game.DiamondSeeker;

public sealed record FalseDependency(AudioClip AudioFalse);

public sealed class DiamondSeekerFalseState : GameState<FalseDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate False");
        PlayAudioHelper.PlayAudio(Scene.AudioFalse);
        await ((ButtonAnswerController)data!).StartAnimationFalse(visit);
        Raise(new StateChannel(StateName.Status.FalseFinish));
    }
}
