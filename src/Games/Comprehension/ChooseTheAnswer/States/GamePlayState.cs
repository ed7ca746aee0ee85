using PivranBase.Observer;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record GamePlayDependency(
    QuestionController QuestionController, AnswerSystemController AnswerSystemController, GamePlayConfig GamePlayConfig);

/// <summary>Waits for a tap. Hints come only from idleness: wrong answers are not counted.</summary>
public sealed class GamePlayState : GameState<GamePlayDependency>, EventListener<AnswerChannel>, EventListener<QuestionChannel>
{
    AnswerWait wait;

    public override void OnUpdate()
    {
        if (wait.Tick()) Raise(new StateChannel(StateStatus.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType) => Raise(new StateChannel(StateStatus.CheckAnswerStart, eventType.Data));

    public void OnMMEvent(QuestionChannel eventType)
    {
        wait.Restart(byAnswer: false);
        SoundCommand.Play(SoundChannel.PLAY_SOUND, eventType.Data);
    }

    protected override Task Visit(CancellationToken visit)
    {
        ListenDuring<AnswerChannel>(visit, this);
        ListenDuring<QuestionChannel>(visit, this);
        var seconds = Scene.GamePlayConfig.TimeToGuiding;
        wait = new AnswerWait(silence: seconds, unanswered: 3 * seconds);
        Scene.QuestionController.IsOpen = true;
        Scene.AnswerSystemController.ListAnswerCurrent.SetOpen(true);
        return Task.CompletedTask;
    }
}
