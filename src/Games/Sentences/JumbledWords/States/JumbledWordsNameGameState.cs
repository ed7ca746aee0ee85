using Pivran.Game.Helper;

namespace Pivran.Game.JumbledWords;

public sealed record NameGameDependency(IntroNameGameController IntroNameGameController, SoundConfig Sounds);

public sealed class JumbledWordsNameGameState : TitleState<NameGameDependency>
{
    const int DELAY_START_GAME = 500;

    protected override AudioClip Music => Scene.Sounds.BackGround;

    protected override AudioClip SpokenName => Scene.Sounds.NameGame;

    protected override string LeftEarlyWarning => "NameGameState.OnEnter was cancelled.";

    protected override Task BeforeName(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate None");
        return Wait.Milliseconds(DELAY_START_GAME, visit);
    }

    protected override async Task AfterName(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Sounds.ZurJumb);
        await Scene.IntroNameGameController.AnimZurJump(visit);
        await Scene.IntroNameGameController.FadeInPanel(visit);
    }

    protected override void Finish() => Raise(new StateChannel(StateName.Status.InitStart));
}
