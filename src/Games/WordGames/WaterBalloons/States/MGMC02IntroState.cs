namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02IntroStateObjectDependency(
    CastleCast Cast, MGMC02TimingConfig TimingConfig, IntroNameGame IntroNameGame, AudioClip NameGameAudio);

/// <summary>Plays the title and Rezoda's entrance before the first turn; later it only poses her.</summary>
public sealed class MGMC02IntroState : GameState<MGMC02IntroStateObjectDependency>
{
    const float TitlePause = 0.5f, TalkingSpeed = 0.84f;

    bool hasOpened;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        if (hasOpened) Scene.Cast.StandReady();
        else await Open(visit);

        Scene.Cast.SetMoving(false);
        Raise(new MGMC02GameEvent(GameEvent.FinishIntro));
    }

    async Task Open(CancellationToken visit)
    {
        hasOpened = true;
        await Scene.IntroNameGame.ReadAndLeave(Scene.NameGameAudio, TitlePause, visit);
        Scene.Cast.Show();

        var (rezoda, octopus, _, _) = Scene.Cast;
        await rezoda.Perform("1.0 - Rezoda xuat hien", visit);
        rezoda.Play("idle", loop: true);
        await octopus.Perform("1.0 - Bach tuoc noi", visit);
        octopus.Play(CastleCast.OctopusIdle, loop: true);

        var talk = rezoda.Play("1.0 - Rezoda noi")!;
        talk.TimeScale = TalkingSpeed;
        await talk.UntilCompleted(visit);
        rezoda.Play(CastleCast.RezodaTurnsAway);
        await Wait.Seconds(Scene.TimingConfig.delayForActionsAmongIntro, visit);
    }
}
