using Pivran.Game.Helper;

namespace Pivran.Game.DiamondSeeker;

public sealed record CorrectDependency(
    ListButtonAnswerController ListButtonAnswerController, QuestionController QuestionController, AudioClip AudioCorrect);

/// <summary>The right cart is left alone, rolls to the middle and gives up its diamond.</summary>
public sealed class DiamondSeekerCorrectState : GameState<CorrectDependency, ButtonAnswerChannel>
{
    protected override async Task Visit(ButtonAnswerChannel data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Correct");
        var right = data.Data;
        foreach (var other in Scene.ListButtonAnswerController.ListButtonAnswerControllerCurrent.Where(button => button != right))
            other.FadeOut();
        Scene.QuestionController.FadeOutQuestion();
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        await right.MoveToCenter().Await(visit);
        await right.StartAnimationCorrect(visit);
        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }
}
