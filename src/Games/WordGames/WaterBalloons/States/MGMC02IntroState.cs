namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02IntroStateObjectDependency(
    CastleCast Cast, MGMC02TimingConfig TimingConfig, IntroNameGame IntroNameGame, AudioClip NameGameAudio);

/// <summary>Plays the title and Rezoda's entrance before the first turn; later it only poses her.</summary>
public sealed class MGMC02IntroState : GameState<MGMC02IntroStateObjectDependency>
{
    const float TitlePause = 0.5f, TalkingSpeed = 0.84f;

    bool isFirstTime = true;

    protected override async Task Visit(CancellationToken visit)
    {
        if (isFirstTime) await Open(visit);
        else Scene.Cast.StandReady();

        Scene.Cast.SetMoving(false);
        Raise(new MGMC02GameEvent(GameEvent.FinishIntro));
    }

    async Task Open(CancellationToken visit)
    {
        isFirstTime = false;
        await TitlePanel.Read(Scene.NameGameAudio, TitlePause, visit);
        DebugPivran.Log(() => "FADE PANEL1");
        await Scene.IntroNameGame.FadeInPanelDark(visit);
        Uncover().Forget();
        Scene.Cast.Show();
        await RezodaShowUp(visit);
    }

    async Task Uncover()
    {
        await Scene.IntroNameGame.FadeOutPanelDark();
        DebugPivran.Log(() => "FADE PANEL2");
    }

    async Task RezodaShowUp(CancellationToken visit)
    {
        DebugPivran.Log(() => "it is the first time ");
        var (rezoda, octopus, _, _) = Scene.Cast;
        await rezoda.Perform("1.0 - Rezoda xuat hien", visit);
        rezoda.Play("idle", loop: true);
        await octopus.Perform("1.0 - Bach tuoc noi", visit);
        octopus.Play(CastleCast.OctopusIdle, loop: true);
        await Wait.Until(() => !Mixer.IsSpeaking, visit);

        var talk = rezoda.Play("1.0 - Rezoda noi")!;
        talk.TimeScale = TalkingSpeed;
        await talk.UntilCompleted(visit);
        await Wait.Until(() => !Mixer.IsSpeaking, visit);
        rezoda.Play(CastleCast.RezodaTurnsAway);
        await Wait.Seconds(Scene.TimingConfig.delayForActionsAmongIntro, visit);
    }
}
