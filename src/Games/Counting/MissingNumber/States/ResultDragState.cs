using Pivran.Game.Helper;
using PivranBase.Firework;

namespace Pivran.Game.NumberChallenge;

public sealed record ResultDragDependency(
    FireworkSpineController Firework, ResultDragConfig ResultDragConfig, List<BarNumberController> ListBarNumber,
    List<ButtonAnswerController> ListButtonAnswer);

/// <summary>Judges a drop. Every third wrong attempt of the game brings the hand, and a miss is one too.</summary>
public sealed class ResultDragState : GameState<ResultDragDependency, DataTransform>
{
    const float LeastOverlap = 40, ReturnSeconds = 0.3f, ShakeSeconds = 0.5f, ShakeStrength = 50;

    readonly WrongCount countWrong = new(untilHelp: 3);

    protected override async Task Visit(DataTransform data, CancellationToken visit)
    {
        var (button, overlap) = data;
        button.IsOpen = false;
        if (overlap < LeastOverlap)
        {
            await button.ReturnHome(ReturnSeconds, visit);
            CheckWrong();
        }
        else if (button.IsCorrect)
        {
            await FillGap(button, visit);
        }
        else
        {
            await HandleWrongButton(button, visit);
            CheckWrong();
        }
    }

    Task HandleWrongButton(ButtonAnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.ResultDragConfig.SfxWrong);
        return button.ShakeAndReturn(ShakeSeconds, new(ShakeStrength), ReturnSeconds, visit);
    }

    async Task FillGap(ButtonAnswerController button, CancellationToken visit)
    {
        var bar = Scene.ListBarNumber.First(each => each.IsHidden);
        PlayAudioHelper.PlayAudio(Scene.ResultDragConfig.SfxCorrect);
        button.FadeButton(0);
        bar.SetActiveImageHidden(false);
        bar.SetActiveAnswer(true);
        StaticValue.CurrentTurn++;
        Scene.Firework.Burst(bar.Owner);
        await Wait.Milliseconds(Scene.ResultDragConfig.Delay1000, visit);

        button.JumpHome();
        Raise(new StateChanel(StateName.Status.ResultDragFinish));
    }

    void CheckWrong()
    {
        Scene.ListButtonAnswer.SetOpen(true);
        Raise(new StateChanel(countWrong.Add() ? StateName.Status.GuidingStart : StateName.Status.PlayStart));
    }
}
