using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.FindingRainbows;

public sealed record GamePlayStateDependency(
    ButtonSpeakerController ButtonSpeaker, ListButtonAnswerController ListButtonAnswerController,
    RezodaController RezodaController, GamePlayConfig GamePlayConfig, FireworkController FireworkController,
    HandleBackSkyController HandleBackSkyController);

/// <summary>Judges each tap. The third wrong one, or doing nothing, brings the hand.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChannel?>, EventListener<AnswerChannel>
{
    const float TIME_GUIDING = 7, StormFadeSeconds = 0.25f;

    readonly AnswerWait wait = new(silence: TIME_GUIDING, unanswered: 3 * TIME_GUIDING);
    readonly WrongCount countWrong = new(untilHelp: 3);

    protected override string LeftEarlyWarning => new StepName("GamePlayState", "OnMMEvent").Canceled;

    GamePlayConfig Config => Scene.GamePlayConfig;

    ListButtonAnswerController Clouds => Scene.ListButtonAnswerController;

    public override void OnUpdate()
    {
        if (wait.Tick(isHeld: Scene.ButtonSpeaker.IsAsking)) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        wait.Restart(byAnswer: eventType.Data is ButtonAnswerController);
        if (eventType.Data is ButtonAnswerController cloud) Run(visit => Judge(cloud, visit));
        else Run(Scene.ButtonSpeaker.PlayAudioCTA);
    }

    protected override Task Visit(AnswerChannel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ButtonSpeaker.IsOpen = true;
        if (data is AnswerChannel tap)
        {
            OnMMEvent(tap);
        }
        else
        {
            countWrong.Reset();
            Clouds.SetRaycastListAnswer(true);
        }

        return Task.CompletedTask;
    }

    Task Judge(ButtonAnswerController cloud, CancellationToken visit)
    {
        Scene.ButtonSpeaker.Silence();
        Clouds.SetRaycastListAnswer(false);
        return cloud.IsCorrect ? Praise(cloud, visit) : Storm(cloud, visit);
    }

    async Task Praise(ButtonAnswerController cloud, CancellationToken visit)
    {
        Scene.RezodaController.PlayAnimationCorrect();
        PlayAudioHelper.PlayAudio(Config.SfxYeah);
        cloud.PlayAnimationCorrect();
        Scene.FireworkController.Burst(cloud.Owner);
        PlayAudioHelper.PlayAudio(Config.SfxCorrect);
        await Wait.Milliseconds(3 * Config.Delay500, visit);
        Scene.ButtonSpeaker.Silence();
        Scene.ButtonSpeaker.IsOpen = false;
        Raise(new StateChannel(StateName.Status.PlayFinish));
    }

    async Task Storm(ButtonAnswerController cloud, CancellationToken visit)
    {
        Scene.HandleBackSkyController.Fade(1, StormFadeSeconds);
        await Wait.Milliseconds(Config.Delay500 / 2, visit);

        Scene.RezodaController.PlayAnimationWrong();
        PlayAudioHelper.PlayAudio(Config.SfxScary);
        cloud.PlayAnimationWrong();
        PlayAudioHelper.PlayAudio(Config.SfxThunder);
        await Wait.Milliseconds(4 * Config.Delay500, visit);

        Scene.HandleBackSkyController.Fade(0, StormFadeSeconds);
        await Wait.Milliseconds(Config.Delay500 / 2, visit);
        Clouds.SetRaycastListAnswer(true);
        wait.AfterWrongAnswer(isHelpDue: countWrong.Add());
    }
}
