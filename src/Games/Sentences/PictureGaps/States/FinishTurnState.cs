using Pivran.Game.Helper;

namespace Pivran.Game.IconFilling;

public sealed record FinishTurnDependency(
    QuestionController QuestionController, AudioClip SfxDoneAudioClip, Color ColorOriginalContent, Color ColorReadContent);

/// <summary>Reads the finished page once more.</summary>
public sealed class FinishTurnState : GameState<FinishTurnDependency>
{
    protected override StepName? LoggedAs => new("FinishTurnState", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.SfxDoneAudioClip, visit);
        await Scene.QuestionController.Read(Scene.ColorReadContent, Scene.ColorOriginalContent, visit);
        Raise(new StateChannel(StateStatus.FinishTurnFinish));
    }
}
