using PivranBase.Guiding;

namespace Pivran.Game.NinjaEscape;

[Scene] public sealed record DataConfig(Audio Audio);

[Scene]
public sealed record Audio(
    AudioClip AudioClipNameGame, AudioClip AudioClipBgr, AudioClip AudioClipOutro, AudioClip AudioClipCTA,
    AudioClip AudioClipSlide, AudioClip AudioClipCorrect, AudioClip AudioClipWrong, AudioClip AudioClipDrum,
    AudioClip AudioClipFlip, AudioClip AudioClipBlast, AudioClip AudioClipDropBom, AudioClip AudioClipRun,
    AudioClip AudioClipTapOn);

public sealed class NinjaEscapeDependency : Dependency
{
    [Scene] DataConfig dataConfig;
    [Scene] TitleCard logoGame;
    [Scene] CharacterCtrl characterCtrl;
    [Scene] List<SceneObject> lstPosGate, lstPosGround;
    [Scene] SceneObject blockGate, pointGateMoveTo, pointZoomInGate, posSurikenGoto, party;
    [Scene] PanelWordCtrl panelWordCtrl;
    [Scene] PanelSurikenCtrl panelSurikenCtrl;
    [Scene] BtnSpeakCtrl btnSpeakCtrl;
    [Scene] BlockBackGroundCtrl blockBackGroundCtrl;
    [Scene] GuidingController guidingCtrl;
    [Scene] Canvas canvasBgr, canvasGameplay;

    Audio Audio => dataConfig.Audio;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(logoGame, blockGate, canvasBgr, canvasGameplay),
        () => new IntroDependency(
            logoGame, Audio.AudioClipNameGame, Audio.AudioClipBgr, Audio.AudioClipFlip, Audio.AudioClipDrum, Audio.AudioClipRun,
            characterCtrl, lstPosGate, lstPosGround, blockGate, pointGateMoveTo, pointZoomInGate),
        () => new GamePlayDependency(
            blockBackGroundCtrl, characterCtrl, panelWordCtrl, guidingCtrl, panelSurikenCtrl, btnSpeakCtrl, posSurikenGoto,
            Audio.AudioClipCTA, Audio.AudioClipSlide, Audio.AudioClipWrong, Audio.AudioClipCorrect,
            AudioClipSwing: Audio.AudioClipBlast, Audio.AudioClipTapOn),
        () => new EndGameDependency(
            characterCtrl, blockBackGroundCtrl, AudioClipThrowBom: Audio.AudioClipDropBom,
            AudioClipOuttro: Audio.AudioClipOutro, party));
}
