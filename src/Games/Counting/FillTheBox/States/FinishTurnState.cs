namespace Pivran.Game.FunQuizzesTwo;

public sealed record FinishTurnDependency(
    IconSystemController IconSystemController, QuestionController QuestionController, BoxController BoxController);

/// <summary>Clears shelf, sign and box between two turns.</summary>
public sealed class FinishTurnState : GameState<FinishTurnDependency>
{
    const float FadeSeconds = 0.5f;

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.QuestionController.FadeText(0, FadeSeconds);
        Scene.BoxController.SetActiveIcon(false);
        await Scene.IconSystemController.Fade(0, FadeSeconds, visit);
        Raise(new StateChannel(StateStatus.FinishTurnFinish));
    }
}
