using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.CatPuzzle;

[Scene]
public sealed record SoundData(
    AudioClip BackgroundIntro, AudioClip BackgroundInGame, AudioClip CatAngry, AudioClip Zurrun, AudioClip AudioWrong,
    AudioClip AudioCorrect, AudioClip AudioPop, AudioClip AudioDrag, AudioClip AudioHand, AudioClip CTA, AudioClip Sing);

public sealed class CatPuzzleDependency : Dependency
{
    [Scene] IntroController introController;
    [Scene] QuestionController questionController;
    [Scene] ListButton listButton;
    [Scene] FireworkController fireworkController;
    [Scene] AnimHandCat animHandCat;
    [Scene] GuidingController guidingController;
    [Scene] FadeGuidingController fadeGuidingController;
    [Scene] SoundData soundData;
    [Scene] SceneObject particleWin;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(introController, questionController, listButton, soundData),
        () => new GamePlayDependency(
            animHandCat, listButton, questionController, fireworkController, guidingController, fadeGuidingController, soundData),
        () => new NextTurnDependency(animHandCat, listButton, questionController, soundData.AudioHand),
        () => new FinishDependency(particleWin));
}
