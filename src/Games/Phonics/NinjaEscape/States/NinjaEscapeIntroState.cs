using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

/// <param name="BlockGate">Holds gate, road and ninja: scaling and moving it is the camera's work.</param>
public sealed record IntroDependency(
    TitleCard LogoGame, AudioClip AudioClipNameGame, AudioClip AudioClipBgr, AudioClip AudioClipFlip, AudioClip AudioClipDrum,
    AudioClip AudioClipRun, CharacterCtrl CharacterCtrl, List<SceneObject> LstPosGate, List<SceneObject> LstPosGround,
    SceneObject BlockGate, SceneObject PointGateMoveTo, SceneObject PointZoomInGate);

/// <summary>The ninja leaps on to the gate, beats its drum, and jumps down to the road.</summary>
public sealed class NinjaEscapeIntroState : GameState<IntroDependency>, EventListener<EventAudioChannel>
{
    protected override StepName? LoggedAs => new("NinjaEscape", "OnEnter");

    CharacterCtrl Ninja => Scene.CharacterCtrl;

    public void OnMMEvent(EventAudioChannel eventType)
    {
        switch (eventType.EventAudio)
        {
            case EventAudio.Front_flip:
                PlayAudioHelper.PlayAudio(Scene.AudioClipFlip);
                break;
            case EventAudio.Drum:
                PlayAudioHelper.PlayAudio(Scene.AudioClipDrum);
                Run(ZoomInCharacter, new("NinjaEscape", "ZoomInCharacter"));
                break;
        }
    }

    protected override async Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        await PlayAudioHelper.PlayAudio(Scene.AudioClipNameGame, visit);
        await Scene.LogoGame.FadeTo(0, 0.5f).Await(visit);
        Scene.LogoGame.Owner.SetActive(false);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.AudioClipBgr, loop: true);
        SetAnimCharacterJumpInGate();
    }

    async Task ZoomInCharacter(CancellationToken visit)
    {
        Scene.BlockGate.ScaleTo(Scene.PointZoomInGate.Scale, 0.2f).Eased(Ease.Linear);
        Scene.BlockGate.MoveAnchoredTo(Scene.PointZoomInGate.AnchoredPosition, 0.2f).Eased(Ease.Linear);
        await Wait.Seconds(1.2f, visit);
        await SetAnimCharacterJumpOutGate(visit);
        SetAnimCharacterRun();
    }

    void SetAnimCharacterJumpInGate()
    {
        Ninja.Owner.SetActive(true);
        Ninja.PathsMove(Scene.LstPosGate, seconds: 1);
        Ninja.SetAnimAppear();
        Scene.BlockGate.MoveAnchoredXTo(Scene.PointGateMoveTo.AnchoredPosition.X, 1).Eased(Ease.Linear);
    }

    Task SetAnimCharacterJumpOutGate(CancellationToken visit)
    {
        Scene.BlockGate.ScaleTo(1, 1);
        Scene.BlockGate.MoveAnchoredTo(Vector2.Zero, 1);
        Ninja.Owner.ScaleTo(1, 1);
        Ninja.PathsMove(Scene.LstPosGround, seconds: 1.33f);
        return Ninja.SetAnimJumpInGround(visit);
    }

    /// <summary>The sound of his steps goes on until something else takes the shared source.</summary>
    void SetAnimCharacterRun()
    {
        Ninja.SetAnimRun();
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.AudioClipRun, loop: true);
        Raise(new StateChannel(StateStatus.GamePlayStart));
    }
}
