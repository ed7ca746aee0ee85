using PivranBase.Guiding;

namespace Pivran.Game.DivozUdiVovedi;

[Scene]
public sealed record SoundData(
    AudioClip Background, AudioClip CTA, AudioClip FoodStep01A, AudioClip FoodStep01B, AudioClip Pop1, AudioClip Pop2,
    AudioClip Pop3, AudioClip SfxFireWork, AudioClip Slide, AudioClip Win);

public sealed class DivozUdiVovediDependency : Dependency
{
    [Scene] Canvas canvasBackground, canvasMainGame, canvasItemHand;
    [Scene] InitDataController initDataController;
    [Scene] ItemHandController itemHandController;
    [Scene] LetterController letterController;
    [Scene] ListPartController listPartController;
    [Scene] AnimIntroController animIntroController;
    [Scene] ParticleEffect particleController;
    [Scene] CTAController ctaController;
    [Scene] FireworkSystem fireworks;
    [Scene] GuidingController guidingController;
    [Scene] SoundData soundData;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            itemHandController, letterController, listPartController, initDataController, soundData.Background, ctaController,
            soundData.CTA, canvasBackground, canvasMainGame, canvasItemHand),
        () => new IntroDependency(
            ctaController, animIntroController, letterController, listPartController, soundData.Slide, soundData.Pop1,
            soundData.Pop2, soundData.Pop3, soundData.FoodStep01A, soundData.FoodStep01B),
        () => new GamePlayDependency(
            guidingController, fireworks, letterController, listPartController, itemHandController, soundData.SfxFireWork,
            soundData.Pop1, soundData.Pop2, soundData.Pop3, soundData.Slide),
        () => new GamePlay2Dependency(soundData.Pop1, soundData.Win, letterController, initDataController, particleController),
        () => new NextTurnDependency(initDataController));
}
