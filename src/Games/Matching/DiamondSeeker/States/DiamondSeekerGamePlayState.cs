using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DiamondSeeker;

/// <summary>Marks a return to a turn under way, with the button that was tapped during the hint.</summary>
public sealed record GamePlayData(ButtonAnswerController? Tapped);

public sealed record GamePlayDependency(
    ListButtonAnswerController Buttons, QuestionController QuestionController, float TimeToGuiding, AudioClip AudioSlide);

/// <summary>Picture and words slide in, the words are read one by one, and the child may tap at any time.</summary>
public sealed class DiamondSeekerGamePlayState : GameState<GamePlayDependency>, EventListener<ButtonAnswerChannel>
{
    IdleTimer Idle => field ??= new(Scene.TimeToGuiding);

    public override void OnUpdate()
    {
        if (Idle.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        var button = eventType.Data;
        Idle.Reset();
        Scene.Buttons.Current.SetOpen(false);
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        Raise(new StateChannel(button.IsCorrect ? StateName.Status.CorrectStart : StateName.Status.FalseStart, button));
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        if (data is GamePlayData resumed)
        {
            if (resumed.Tapped is { } button) OnMMEvent(new ButtonAnswerChannel(button));
            else Scene.Buttons.Current.SetOpen(true);
            return;
        }

        PlayAudioHelper.PlayAudio(Scene.AudioSlide);
        Scene.QuestionController.MoveQuestionTarget();
        await Scene.Buttons.MoveAnswerTarget().Await(visit);
        Scene.Buttons.Current.SetOpen(true);
        foreach (var button in Scene.Buttons.Current)
        {
            await Wait.Seconds(0.5f, visit);
            await button.Read(visit);
        }
    }
}
