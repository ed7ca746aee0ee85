using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DiamondSeeker;

public sealed record GamePlayDependency(
    ListButtonAnswerController ListButtonAnswerController, QuestionController QuestionController, float TimeToGuiding,
    AudioClip AudioSlide);

/// <summary>Picture and words slide in, the words are read one by one, and the child may tap from then on.</summary>
public sealed class DiamondSeekerGamePlayState : GameState<GamePlayDependency, GamePlayData?>, EventListener<ButtonAnswerChannel>
{
    const float BetweenWords = 0.5f;

    IdleTimer Idle => field ??= new(Scene.TimeToGuiding);

    List<ButtonAnswerController> Buttons => Scene.ListButtonAnswerController.ListButtonAnswerControllerCurrent;

    public override void OnUpdate()
    {
        if (Idle.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        var button = eventType.Data;
        Idle.Reset();
        Buttons.SetOpen(false);
        button.IsChosen = true;
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        Raise(new StateChannel(button.IsCorrect ? StateName.Status.CorrectStart : StateName.Status.FalseStart, eventType));
    }

    protected override async Task Visit(GamePlayData? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        ListenDuring(visit, this);
        if (data is GamePlayData resumed)
        {
            Resume(resumed);
            return;
        }

        PlayAudioHelper.PlayAudio(Scene.AudioSlide);
        Scene.QuestionController.MoveQuestionTarget();
        await Scene.ListButtonAnswerController.MoveAnswerTarget().Await(visit);
        Buttons.SetOpen(true);
        foreach (var button in Buttons)
        {
            await Wait.Seconds(BetweenWords, visit);
            await Read(button, visit);
        }
    }

    void Resume(GamePlayData turn)
    {
        Buttons.SetOpen(true);
        if (turn.IsStateFalse) return;
        if (turn.IndexButtonClick < 0) DebugPivran.Log(() => $"indexClick{turn.IndexButtonClick}");
        else Buttons[turn.IndexButtonClick].OnClickAnswerButton();
    }

    static async Task Read(ButtonAnswerController button, CancellationToken visit)
    {
        button.SetColorTextHighLight();
        try
        {
            await PlayAudioHelper.PlayAudio(button.AudioAnswer, visit, isShareAudioSource: true);
        }
        finally
        {
            button.ResetColorText();
        }
    }
}
