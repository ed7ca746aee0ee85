/*
 * Closes a turn. It clears the wrong picks, moves the turn counter on and either ends the game or
 * sends the pictures, the banner, the buttons and both bars back to where InitState and
 * NextMiniTurnTwoState expect them. InitStart then begins the next turn.
 */
namespace Pivran.Game.LetCount;

public sealed record NextTurnStateDependency(
    SceneObject ParentImageQuestion, BarQuestionController BarQuestionController, SceneObject TransformBarAnswer,
    List<ButtonAnswerController> ListButtonAnswer, SceneObject PointBarAnswerOutScene, SceneObject PointOriginBarImageQuestion,
    SceneObject TransformBarImageQuestion);

/// <summary>Clears the scene for the next turn. After the last, everything stays where it is.</summary>
public sealed class NextTurnState : GameState<NextTurnStateDependency, int>
{
    const int DELAY = 1000;
    const float StepSeconds = 0.1f;

    protected override async Task Visit(int maxTurn, CancellationToken visit)
    {
        StaticValue.CountWrong.Reset();
        // The counter moves before the comparison: with three turns it becomes 1 and 2 and play
        // goes on, and at 3 the game ends.
        if (++StaticValue.CurrentTurn >= maxTurn)
        {
            await Wait.Milliseconds(DELAY, visit);
            Raise(new StateChanel(StateName.Status.EndGameStart));
            return;
        }

        DestroyAllChildImageQuestion();
        BarQuestionMoveBack();
        Scene.TransformBarImageQuestion.MoveTo(Scene.PointOriginBarImageQuestion.Position, 0.3f).Eased(Ease.Linear);
        await ButtonAnswerMoveBack().Await(visit);

        // The reset waits for the bar to arrive, because a button's OriginPos is a world position
        // that fits the bar only while it is out of view. The state itself does not wait, so the
        // next turn starts while the bar is still leaving.
        Scene.TransformBarAnswer.MoveTo(Scene.PointBarAnswerOutScene.Position, 0.5f).Eased(Ease.Linear)
            .OnComplete(() => Scene.ListButtonAnswer.ForEach(button => button.HandleResetButton()));
        Raise(new StateChanel(StateName.Status.InitStart));
    }

    void DestroyAllChildImageQuestion() => Scene.ParentImageQuestion.DestroyAllChildren();

    void BarQuestionMoveBack() =>
        Scene.BarQuestionController.SlideTo(Scene.BarQuestionController.OriginPos, Ease.Linear);

    Tween ButtonAnswerMoveBack()
    {
        var sequence = new Sequence();
        foreach (var (place, button) in Scene.ListButtonAnswer.Index())
        {
            // The first button leaves at once, so four buttons have three pauses between them.
            if (place > 0) sequence.Wait(StepSeconds);
            sequence.Then(button.Owner.MoveTo(button.OriginPos, StepSeconds).Eased(Ease.Linear));
        }

        return sequence.For(Scene.TransformBarAnswer);
    }
}
