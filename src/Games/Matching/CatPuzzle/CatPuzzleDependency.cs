using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.CatPuzzle;

/// <param name="Zurrun">Zur's feet in the opening.</param>
/// <param name="AudioHand">The stroke of the cat's paw.</param>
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
        () => new InitDependency(
            introController, questionController, listButton, soundData.CatAngry, soundData.Zurrun, soundData.BackgroundInGame,
            soundData.BackgroundIntro, soundData.AudioPop, soundData.Sing),
        () => new GamePlayDependency(
            animHandCat, listButton, questionController, fireworkController, guidingController, soundData.AudioWrong,
            soundData.AudioCorrect, soundData.AudioDrag, soundData.AudioHand, soundData.BackgroundInGame, soundData.CTA,
            fadeGuidingController),
        () => new NextTurnDependency(animHandCat, listButton, questionController, soundData.AudioHand),
        () => new FinishDependency(particleWin));
}
