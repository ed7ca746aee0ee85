using Pivran.Game.Helper;

namespace Pivran.Game.DiamondSeeker;

public sealed record FalseDependency(AudioClip AudioFalse);

/// <summary>The rock in the tapped cart is only a rock, and the child tries again.</summary>
public sealed class DiamondSeekerFalseState : GameState<FalseDependency, ButtonAnswerChannel>
{
    protected override async Task Visit(ButtonAnswerChannel data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate False");
        var wrong = data.Data;
        PlayAudioHelper.PlayAudio(Scene.AudioFalse);
        await wrong.StartAnimationFalse(visit);
        wrong.StartAnimationNomal();
        Raise(new StateChannel(StateName.Status.FalseFinish));
    }
}
