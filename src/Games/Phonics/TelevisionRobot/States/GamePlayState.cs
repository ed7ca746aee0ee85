using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.VADiz;

public sealed record GamePlayStateDependency(
    GamePlayConfig GamePlayConfig, ButtonSpeakerController ButtonSpeakerController, BossController Boss,
    ListButtonAnswerController ListButtonAnswer, List<FireworkController> ListFirework);

/// <summary>Asks for the word's picture. Silence brings the hand, and so does every third wrong one, counted across turns.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const int MAX_WRONG = 3;

    readonly AnswerWait wait = new(silence: 7, unanswered: 21);
    readonly WrongCount countWrong = new(MAX_WRONG);
    readonly SpokenPrompt question = new();

    protected override string LeftEarlyWarning => new StepName("GamePlayState", "OnEnter").Canceled;

    public override void OnUpdate()
    {
        if (wait.Tick(isHeld: question.IsPlaying)) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: eventType.Data is ButtonAnswerController);
        if (eventType.Data is ButtonAnswerController answer) Run(visit => Judge(answer, visit));
        else if (eventType.TypeEvent == AnswerChannel.Type.Speaker) Run(PlayAudioQuestion);
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ListButtonAnswer.SetRaycastAnswers(true);
        if (data is AnswerChannel tap) OnMMEvent(tap);
        else Run(PlayAudioQuestion);
        return Task.CompletedTask;
    }

    Task PlayAudioQuestion(CancellationToken visit) =>
        question.Say([Scene.GamePlayConfig.AudioCTATwo, Scene.ButtonSpeakerController.AudioQuestion], visit);

    void HandleFirework() => Scene.ListFirework.ForEach(firework => firework.Burst(firework.Owner.Position));

    async Task Judge(ButtonAnswerController answer, CancellationToken visit)
    {
        var config = Scene.GamePlayConfig;
        question.Cut();
        Scene.ListButtonAnswer.SetRaycastAnswers(false);
        answer.ShowVerdict(answer.IsCorrect ? config.ColorCorrect : config.ColorWrong);
        PlayAudioHelper.PlayAudio(answer.IsCorrect ? config.SfxCorrect : config.SfxWrong);
        if (answer.IsCorrect)
        {
            Scene.Boss.PlayRight();
            HandleFirework();
        }
        else
        {
            Scene.Boss.PlayWrong();
        }

        await Wait.Milliseconds(config.Delay500 * 2, visit);
        answer.ClearVerdict();
        if (answer.IsCorrect)
        {
            answer.IsChosen = true;
            Raise(new StateChannel(StateName.Status.PlayFinish));
            return;
        }

        Scene.ListButtonAnswer.SetRaycastAnswers(true);
        wait.AfterWrongAnswer(isHelpDue: countWrong.Add());
    }
}
