/*
 * Judges the picked button. A right pick is celebrated, said aloud and followed by the next turn.
 * A wrong one is shown and shaken, and then the child may pick again or gets the hint, depending
 * on the count of wrong picks in StaticValue.
 */
using Pivran.Game.Helper;
using PivranBase.Firework;

namespace Pivran.Game.LetCount;

public sealed record ResultStateDependency(
    FireworkSpineController AnimFirework, HandleResultConfig HandleResultConfig, AudioNumber AudioNumber,
    List<ButtonAnswerController> ListButtonAnswer);

public sealed class HandleResultState : GameState<ResultStateDependency, ButtonAnswerController>
{
    HandleResultConfig Config => Scene.HandleResultConfig;

    protected override Task Visit(ButtonAnswerController button, CancellationToken visit)
    {
        // Closed while the verdict plays, so that a second pick cannot cut in. After a right pick
        // they stay closed until the next turn's picking opens them.
        Scene.ListButtonAnswer.SetOpen(false);
        return button.IsCorrect ? HandleCorrectButton(button, visit) : HandleWrongButton(button, visit);
    }

    async Task HandleCorrectButton(ButtonAnswerController button, CancellationToken visit)
    {
        Scene.AnimFirework.Burst(button.Owner);
        PlayAudioHelper.PlayAudio(Config.Sfx_Correct);
        HandlePlayAudioNumber.PlayAudioNumber(button.GetAnswer(), Scene.AudioNumber);
        await Wait.Milliseconds(Config.Delay200, visit);
        Raise(new StateChanel(StateName.Status.NextTurnStart));
    }

    async Task HandleWrongButton(ButtonAnswerController button, CancellationToken visit)
    {
        // Add both counts this mistake and tells whether help is due; the counter is set up with
        // untilHelp: 3.
        var needsHelp = StaticValue.CountWrong.Add();
        button.SetImageWrong(Config.ImageWrong);
        PlayAudioHelper.PlayAudio(Config.Sfx_Wrong);
        // The wrong image stays for the whole shake, and only then does the button get its own
        // back.
        await button.Shake(0.3f, strength: 50).Await(visit);

        button.SetOriginImage();
        Scene.ListButtonAnswer.SetOpen(true);
        HandleChangeState(needsHelp);
    }

    void HandleChangeState(bool needsHelp) =>
        Raise(new StateChanel(needsHelp ? StateName.Status.GuidingStart : StateName.Status.HandleResultFinish));
}
