using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.HowMany;

public sealed record GamePlayStateDependency(
    BarQuestionController BarQuestion, GamePlayConfig GamePlayConfig, List<ButtonAnswerController> ListButtonAnswer);

/// <summary>A tapped picture says its name, a tapped number is judged, and doing nothing brings the question again.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChanel?>, EventListener<AnswerChanel>
{
    readonly IdleTimer timer = new(seconds: 10);
    readonly WrongCount unanswered = new(untilHelp: 3);

    /// <summary>Who only taps the pictures is asked again too. After the third time in a row, the hand taps the number.</summary>
    public override void OnUpdate()
    {
        if (!timer.Tick()) return;
        Run(_ => Scene.BarQuestion.Ask(Scene.GamePlayConfig.AudioHowMany, Scene.GamePlayConfig.AudioAreThere));
        if (unanswered.Add()) Raise(new StateChanel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        switch (eventType.Data)
        {
            case ButtonFruitController picture:
                PlayAudioHelper.PlayAudio(picture.AudioFruit, isShareAudioSource: true);
                break;
            case ButtonAnswerController button:
                timer.Reset();
                unanswered.Reset();
                if (button.IsCorrect) Scene.BarQuestion.StopAsking();
                button.HandelClick();
                Raise(new StateChanel(StateName.Status.ResultAnswerStart, button));
                break;
        }
    }

    protected override Task Visit(AnswerChanel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ListButtonAnswer.SetOpen(true);
        if (data is AnswerChanel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }
}
