using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02RezodaMissStateObjectDependency(CastleCast Cast, AudioClip ThrowSfx, AudioClip TapOnSfx);

/// <summary>The balloon flies past the octopus, and the same answers come back.</summary>
public sealed class MGMC02RezodaMissState : GameState<MGMC02RezodaMissStateObjectDependency, MGMC02AnswerButton>
{
    static readonly string[] RezodaThrowAnimations =
        ["3.1 - Rezoda nem truot - Trai", "3.1 - Rezoda nem truot - Giua", "3.1 - Rezoda nem truot - Phai"];

    protected override async Task Visit(MGMC02AnswerButton data, CancellationToken visit)
    {
        var side = data.Position;
        PlayAudioHelper.PlayAudio(Scene.ThrowSfx);
        await Scene.Cast.Throw(RezodaThrowAnimations[(int)side], $"dodge {side}", visit);
        Scene.Cast.SetMoving(false);
        Scene.Cast.StandReady();
        PlayAudioHelper.PlayAudio(Scene.TapOnSfx, isShareAudioSource: true);
        Raise(new MGMC02GameEvent(GameEvent.ShowAnswers));
    }
}
