using PivranBase.Guiding;

namespace Pivran.Game.NinjaEscape;

[Scene]
public sealed record Audio(
    AudioClip AudioClipNameGame, AudioClip AudioClipBgr, AudioClip AudioClipOutro, AudioClip AudioClipCTA,
    AudioClip AudioClipSlide, AudioClip AudioClipCorrect, AudioClip AudioClipWrong, AudioClip AudioClipDrum,
    AudioClip AudioClipFlip, AudioClip AudioClipBlast, AudioClip AudioClipDropBom, AudioClip AudioClipRun,
    AudioClip AudioClipTapOn);

public sealed class NinjaEscapeDependency : Dependency
{
    [Scene] Audio audio;
    [Scene] TitleCard logoGame;
    [Scene] CharacterCtrl characterCtrl;
    [Scene] List<SceneObject> lstPosGate, lstPosGround;
    [Scene] SceneObject blockGate, pointGateMoveTo, pointZoomInGate, posSurikenGoto;
    [Scene] PanelWordCtrl panelWordCtrl;
    [Scene] PanelSurikenCtrl panelSurikenCtrl;
    [Scene] BtnSpeakCtrl btnSpeakCtrl;
    [Scene] BlockBackGroundCtrl blockBackGroundCtrl;
    [Scene] GuidingController guidingCtrl;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(logoGame, blockGate),
        () => new IntroDependency(
            audio, logoGame, characterCtrl, lstPosGate, lstPosGround, blockGate, pointGateMoveTo, pointZoomInGate),
        () => new GamePlayDependency(
            audio, blockBackGroundCtrl, characterCtrl, panelWordCtrl, panelSurikenCtrl, btnSpeakCtrl, guidingCtrl,
            posSurikenGoto),
        () => new EndGameDependency(characterCtrl, blockBackGroundCtrl, audio.AudioClipDropBom, audio.AudioClipOutro));
}
