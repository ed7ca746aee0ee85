using Pivran.Game.Helper;

namespace Pivran.Game.SnailBlast;

public sealed record IntroDependency(TitleCard LogoGame, AudioClip AudioClipNameGame, AudioClip AudioClipBgr);

public sealed class SnailBlastIntroState : GameState<IntroDependency>
{
    protected override StepName? LoggedAs => new("SnailBlast", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.AudioClipNameGame, visit);
        Scene.LogoGame.Owner.ScaleTo(0, 1);
        await Scene.LogoGame.FadeTo(0, 0.5f).Await(visit);
        Scene.LogoGame.Owner.SetActive(false);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.AudioClipBgr, loop: true);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
