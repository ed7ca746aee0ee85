using Pivran.Game.Helper;
using PivranBase.Firework;

namespace Pivran.Game.HowMany;

public sealed record ResultAnswerStateDependency(
    ResultAnswerConfig ResultAnswerConfig, FireworkController Firework, List<ButtonAnswerController> ListButtonAnswer);

public sealed class ResultAnswerState : GameState<ResultAnswerStateDependency, ButtonAnswerController>
{
    const int AfterNumberMilliseconds = 200;

    ResultAnswerConfig Config => Scene.ResultAnswerConfig;

    protected override Task Visit(ButtonAnswerController button, CancellationToken visit)
    {
        return button.IsCorrect ? Praise(button, visit) : Refuse(button, visit);
    }

    async Task Praise(ButtonAnswerController button, CancellationToken visit)
    {
        StaticValue.CurrentTurn++;
        Scene.ListButtonAnswer.SetOpen(false);
        button.IsChosen = true;
        Scene.Firework.Burst(button.Owner);
        button.SetImageButton(Config.ShadowCorrect, Config.ForeGroundCorrect);
        await PlayAudioHelper.PlayAudio(Config.SfxCorrect, visit);

        await PlayAudioHelper.PlayAudio(button.AudioAnswer, visit); // the fruits stay until their number has been said
        await Wait.Milliseconds(AfterNumberMilliseconds, visit);
        button.ResetImageButton();
        button.IsChosen = false;
        Raise(new StateChanel(StateName.Status.NextTurnStart));
    }

    async Task Refuse(ButtonAnswerController button, CancellationToken visit)
    {
        var needsHelp = StaticValue.CountWrong.Add();
        PlayAudioHelper.PlayAudio(Config.SfxWrong);
        await Wait.Milliseconds(Config.Delay200, visit);

        button.Owner.Shake(0.3f, 20).Eased(Ease.OutQuad);
        button.SetImageButton(Config.ShadowWrong, Config.ForeGroundWrong);
        await Wait.Milliseconds(2 * Config.Delay200, visit);
        button.ResetImageButton();
        Raise(new StateChanel(needsHelp ? StateName.Status.GuidingStart : StateName.Status.PlayStart));
    }
}
