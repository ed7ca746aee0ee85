using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02RezodaMissStateObjectDependency(CastleCast Cast, AudioClip ThrowSfx, AudioClip TapOnSfx);

/// <summary>The balloon flies past the octopus, and the same answers come back.</summary>
public sealed class MGMC02RezodaMissState : GameState<MGMC02RezodaMissStateObjectDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.ThrowSfx);
        await Scene.Cast.Miss(((MGMC02AnswerButton)data!).Position, visit);
        Scene.Cast.SetMoving(false);
        Scene.Cast.StandReady();
        PlayAudioHelper.PlayAudio(Scene.TapOnSfx, isShareAudioSource: true);
        Raise(new MGMC02GameEvent(GameEvent.ShowAnswers));
    }
}
