using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed record BERS01InitStateObjectDependecy(BERS01IntroController IntroController, AudioClip NameGame);

/// <summary>The game's name is spoken, and its title gives way.</summary>
public sealed class BERS01InitState : GameState<BERS01InitStateObjectDependecy>
{
    protected override string LeftEarlyWarning => "Intro OnEnter was cancelled.";

    protected override async Task Visit(CancellationToken visit)
    {
        GameHelper.SetMultiTouchEnabled(false);
        await Wait.Milliseconds(200, visit);
        await PlayAudioHelper.PlayAudio(Scene.NameGame, visit, isShareAudioSource: true);
        await Wait.Milliseconds(200, visit);
        DebugPivran.Log(() => "FADE PANEL1");
        await Scene.IntroController.FadeInPanelDark(visit);
        Scene.IntroController.UnActiveIntro();
        DebugPivran.Log(() => "FADE PANEL2");
        Raise(new BERS01Event(BERS01Event.InitFinish));
    }
}
