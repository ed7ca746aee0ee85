using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.RadoriruZeder;

public sealed record GamePlayStateDependency(
    ButtonSpeakerController ButtonSpeakerController, ListSheepAnswerController ListSheepAnswerController,
    ListSheepQuestionController ListSheepQuestionController, GamePlayConfig GamePlayConfig, FireworkController Firework);

/// <summary>
/// Silence brings the question again, and in the end the hand. So do two wrong sheep, until the child has once been right.
/// </summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    /// <summary>Milliseconds for the firework.</summary>
    const int DELAY = 1300;

    readonly AnswerWait wait = new(silence: 7, unanswered: 21);
    readonly WrongCount countWrong = new(untilHelp: 2);

    /// <summary>Sheep that are being judged, and an idle question that is being asked: the wait rests meanwhile.</summary>
    int underWay;

    /// <summary>The right sheep was tapped in this turn or an earlier one.</summary>
    bool isCLickCorrect;

    public override void OnUpdate()
    {
        if (underWay > 0) return;
        var speaker = Scene.ButtonSpeakerController;
        if (wait.TickUnanswered(isHeld: speaker.IsAsking)) Raise(new StateChannel(StateName.Status.GuidingStart));
        else if (wait.TickSilence()) RunWithoutTimer(speaker.PlayAudioCTA);
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: eventType.Data is SheepAnswerController);
        if (eventType.Data is SheepAnswerController sheep) RunWithoutTimer(visit => Judge(sheep, visit));
        else Run(Scene.ButtonSpeakerController.PlayAudioCTA);
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        underWay = 0;
        countWrong.Reset();
        Scene.ButtonSpeakerController.IsOpen = true;
        Scene.ListSheepAnswerController.SetRaycastTargetListAnswer(true);
        if (data is AnswerChannel tap) OnMMEvent(tap);
        return Task.CompletedTask;
    }

    void RunWithoutTimer(Func<CancellationToken, Task> steps) => Run(async visit =>
    {
        underWay++;
        await steps(visit);
        underWay--;
    });

    async Task Judge(SheepAnswerController sheep, CancellationToken visit)
    {
        Scene.ButtonSpeakerController.CutAudioCTA();
        sheep.MarkTried();
        isCLickCorrect |= sheep.IsCorrect;
        await PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxTap, visit, isShareAudioSource: true);
        PlayAudioHelper.PlayAudio(sheep.AudioLetter, isShareAudioSource: true);

        (sheep.JumpsInFront ? Scene.ListSheepAnswerController.Owner : Scene.ListSheepQuestionController.Owner).MoveToFront();
        await (sheep.IsCorrect ? FillGap(sheep, visit) : SendBack(sheep, visit));
    }

    async Task SendBack(SheepAnswerController sheep, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxWrong);
        await sheep.JumpIntoTheBarn(visit);
        await sheep.MoveBack(visit);
        if (!isCLickCorrect) wait.AfterWrongAnswer(isHelpDue: countWrong.Add());
    }

    async Task FillGap(SheepAnswerController sheep, CancellationToken visit)
    {
        var config = Scene.GamePlayConfig;
        var missing = Scene.ListSheepQuestionController.GetCoverSheepQuestion();
        Scene.ListSheepAnswerController.SetRaycastTargetListAnswer(false);
        Scene.ButtonSpeakerController.IsOpen = false;
        PlayAudioHelper.PlayAudio(config.SfxSheepBleat);
        await sheep.JumpIntoTheBarn(visit);

        PlayAudioHelper.PlayAudio(config.SfxWhee);
        PlayAudioHelper.PlayAudio(config.SfxSheepRun);
        await sheep.JumpToTarget(missing.Owner.Position, missing.Index, visit);
        missing.Reveal();
        sheep.Owner.SetActive(false);
        Scene.ListSheepQuestionController.Rejoice();
        await HandleFirework(missing, visit);
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    Task HandleFirework(SheepQuestionController sheep, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.GamePlayConfig.SfxCorrect);
        Scene.Firework.Burst(sheep.Owner);
        return Wait.Milliseconds(DELAY, visit);
    }
}
