using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.ZerizOroRido;

public sealed record GameplayStateDependency(
    AnimZurConfig AnimZurConfig, AnimZurController AnimZurController, FireworkController FireworkController,
    GamePlayConfig GamePlayConfig, List<ElementController> ListElement, List<ButtonSpeakerController> ListButtonSpeaker);

/// <summary>Silence brings the question again, and in the end the hand, as does every third wrong card.</summary>
public sealed class GameplayState : GameState<GameplayStateDependency, AnswerChanel?>, EventListener<AnswerChanel>
{
    readonly AnswerWait wait = new(silence: 15, unanswered: 45);
    readonly WrongCount countWrong = new(untilHelp: 3);
    readonly Interruptible question = new();

    public override void OnUpdate()
    {
        if (wait.TickUnanswered(isHeld: question.IsRunning)) Raise(new StateChanel(StateName.Status.GuidingStart));
        else if (wait.TickSilence()) Run(AskAgain);
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        wait.Restart(byAnswer: eventType.Data is ElementController);
        switch (eventType.Data)
        {
            case ElementController { IsCorrect: true } card: Run(visit => Praise(card, visit)); break;
            case ElementController card: Refuse(card); break;
            case ButtonSpeakerController speaker: PlayAudioHelper.PlayAudio(speaker.AudioWord); break;
        }
    }

    protected override Task Visit(AnswerChanel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ListElement.SetOpen(true);
        Scene.ListButtonSpeaker.SetOpen(true);
        if (data is AnswerChanel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    /// <summary>A card's speaker that is tapped meanwhile has the word.</summary>
    Task AskAgain(CancellationToken visit) => question.Run(
        own => PlayAudioHelper.Say(
            [Scene.GamePlayConfig.SfxTapOn, Scene.ListButtonSpeaker.First(speaker => speaker.IsCorrect).AudioWord], own),
        visit);

    async Task Praise(ElementController card, CancellationToken visit)
    {
        Scene.ListElement.SetOpen(false);
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        LetZurPlay(Scene.AnimZurConfig.Correct);
        card.ShowVerdict(ElementController.RightWordColor);
        Scene.ListButtonSpeaker.ForEach(speaker => speaker.SetActive(false));
        Scene.ListElement.ForEach(each => each.SetActiveAnswer(true));

        await Scene.FireworkController.Burst(card.Owner, visit);
        Raise(new StateChanel(StateName.Status.PlayFinish));
    }

    void Refuse(ElementController card)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxWrong);
        LetZurPlay(Scene.AnimZurConfig.Wrong);
        card.IsChosen = false;
        card.Shake(0.1f, strength: 40);
        wait.AfterWrongAnswer(isHelpDue: countWrong.Add());
    }

    void LetZurPlay(string movement)
    {
        var zur = Scene.AnimZurController;
        zur.PlayAnim(movement, loop: false, () => zur.PlayAnim(Scene.AnimZurConfig.Idle, loop: true));
    }
}
