using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

public sealed record EndGameDependency(
    CharacterCtrl CharacterCtrl, BlockBackGroundCtrl BlockBackGroundCtrl, AudioClip AudioClipThrowBom, AudioClip AudioClipOuttro,
    SceneObject Party);

/// <summary>The ninja's trick with a smoke bomb stands in for the common celebration.</summary>
public sealed class NinjaEscapeEndGameState : GameState<EndGameDependency>, EventListener<EventAudioChannel>
{
    protected override StepName? LoggedAs => new("NinjaEscape", "OnEnter");

    public void OnMMEvent(EventAudioChannel eventType)
    {
        if (eventType.EventAudio != EventAudio.Throw_bomb) return;
        PlayAudioHelper.PlayAudio(Scene.AudioClipThrowBom);
        Scene.Party.SetActive(true);
    }

    protected override async Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        Raise(new SoundChannel(SoundChannel.FADE_OUT_MUSIC, volume: 0, duration: 1));
        await Wait.Seconds(1, visit);
        Scene.BlockBackGroundCtrl.StopLoopMoveBlock();
        await Scene.CharacterCtrl.Owner.MoveAnchoredXTo(0, 0.5f).Eased(Ease.Linear).Await(visit);

        Raise(new SoundChannel(SoundChannel.STOP_SOUND));
        Scene.CharacterCtrl.SetAnimOuttro();
        await PlayAudioHelper.PlayAudio(Scene.AudioClipOuttro, visit);
        await Wait.Seconds(2, visit);
        DebugPivran.Log(() => "event EndGame");
        GameEnd.Announce(celebrate: false);
    }
}
