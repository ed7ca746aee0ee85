using PivranBase.Guiding;

namespace Pivran.Game.SnailBlast;

[Scene]
public sealed record AudioClipConfig(
    AudioClip AudioBackground, AudioClip SfxGameName, AudioClip SfxCTA1, AudioClip SfxCorrect, AudioClip SfxPop,
    AudioClip SfxSnailApear, AudioClip SfxSnailMove, AudioClip SfxSnailSkateboard, AudioClip SfxSnailRocket);

public sealed class SnailBlastOffDepency : Dependency
{
    [Scene] AudioClipConfig audioClipConfig;
    [Scene] TitleCard logoGame;
    [Scene] SceneObject spawnPoint, startPoint, endPoint, rectRiver, parentWords;
    [Scene] List<SceneObject> movePoints;
    [Scene] SnailCharacterCtrl characterCtrl;
    [Scene] WordItemCtrl wordItemTemplate;
    [Scene] List<ButtonAnswerCtrl> buttonAnswerCtrls;
    [Scene] GuidingController guidingCtrl;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(logoGame, spawnPoint, characterCtrl, rectRiver, Owner.Height),
        () => new IntroDependency(logoGame, audioClipConfig.SfxGameName, audioClipConfig.AudioBackground),
        () => new GameplayDependency(
            spawnPoint, startPoint, [.. movePoints, endPoint], characterCtrl, wordItemTemplate, parentWords, buttonAnswerCtrls,
            guidingCtrl, audioClipConfig),
        () => new EndGameDependency());
}
