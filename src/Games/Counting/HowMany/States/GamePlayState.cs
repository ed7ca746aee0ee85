using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.HowMany;

public sealed record GamePlayStateDependency(
    BarQuestionController BarQuestion, GamePlayConfig GamePlayConfig, List<ButtonAnswerController> ListButtonAnswer);

/// <summary>A tapped picture says its name, a tapped number is judged, and doing nothing brings the question again.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency>, EventListener<AnswerChanel>
{
    readonly IdleTimer timer = new(seconds: 10);

    public override void OnUpdate()
    {
        if (timer.Tick()) Run(_ => Scene.BarQuestion.Ask(Scene.GamePlayConfig.AudioHowMany, Scene.GamePlayConfig.AudioAreThere));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        timer.Reset();
        switch (eventType.Data)
        {
            case ButtonFruitController picture:
                PlayAudioHelper.PlayAudio(picture.AudioFruit, isShareAudioSource: true);
                break;
            case ButtonAnswerController button:
                button.HandelClick();
                Raise(new StateChanel(StateName.Status.ResultAnswerStart, button));
                break;
        }
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ListButtonAnswer.SetOpen(true);
        if (data is AnswerChanel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }
}
