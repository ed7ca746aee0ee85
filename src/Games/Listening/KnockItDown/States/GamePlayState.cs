using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.BuildingDemolition;

public sealed record GamePlayStateDependency(
    ButtonSpeakerController ButtonSpeakerController, ZurSpineController ZurSpine, GameplayConfig GameplayConfig,
    ListButtonAnswerController ListButtonAnswerController);

/// <summary>Silence brings the question again, and in the end the hand, as does every third wrong window.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    readonly AnswerWait wait = new(silence: 9, unanswered: 27);
    readonly WrongCount countWrong = new(untilHelp: 3);
    readonly SpokenPrompt question = new();

    GameplayConfig Config => Scene.GameplayConfig;

    ListButtonAnswerController Windows => Scene.ListButtonAnswerController;

    public override void OnUpdate()
    {
        if (wait.TickUnanswered(isHeld: question.IsPlaying)) Raise(new StateChannel(StateName.Status.GuidingStart));
        else if (wait.TickSilence()) Run(PlayAudioQuestion);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: eventType.Data is ButtonAnswerController);
        Run(eventType.Data is ButtonAnswerController window ? visit => HandleAnswer(window, visit) : PlayAudioQuestion);
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Windows.SetEnableForButton(true);
        Scene.ButtonSpeakerController.IsOpen = true;
        if (data is AnswerChannel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    Task PlayAudioQuestion(CancellationToken visit) =>
        question.Say([Config.AudioTapOn, Scene.ButtonSpeakerController.AudioQuestion], visit);

    Task HandleAnswer(ButtonAnswerController window, CancellationToken visit)
    {
        question.Cut();
        Windows.SetEnableForButton(false);
        return window.IsCorrect ? Smash(window, visit) : Refuse(window, visit);
    }

    async Task Smash(ButtonAnswerController window, CancellationToken visit)
    {
        Scene.ButtonSpeakerController.IsOpen = false;
        PlayAudioHelper.PlayAudio(Config.SfxCorrect);
        window.Crack();
        await PlayAudioHelper.PlayAudio(Config.SfxCrack, visit, isShareAudioSource: true);
        Scene.ZurSpine.PlayAnimHandleCorrect(window.SmashPosition);
        PlayAudioHelper.PlayAudio(Config.SfxVangTa);
        await Wait.Milliseconds(Config.Delay1000 / 2, visit);
        window.Shatter();
        await Wait.Milliseconds(Config.Delay1000, visit);
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    async Task Refuse(ButtonAnswerController window, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Config.SfxWrong);
        Scene.ZurSpine.Wrong();
        window.Shake(0.3f, strength: 10);
        await Wait.Milliseconds(Config.Delay1000, visit);
        Windows.SetEnableForButton(true);
        wait.AfterWrongAnswer(isHelpDue: countWrong.Add());
    }
}
