using PivranBase.Guiding;

namespace Pivran.Game.DivozUdiVovedi;

[Scene]
public sealed record SoundData(
    AudioClip Background, AudioClip CTA, AudioClip FoodStep01A, AudioClip FoodStep01B, AudioClip Pop1, AudioClip Pop2,
    AudioClip Pop3, AudioClip SfxFireWork, AudioClip Slide, AudioClip Win)
{
    /// <summary>The three pops take turns.</summary>
    public AudioClip Pop(int index) => (index % 3) switch { 0 => Pop1, 1 => Pop2, _ => Pop3 };
}

public sealed class DivozUdiVovediDependency : Dependency
{
    [Scene] InitDataController initDataController;
    [Scene] ItemHandController itemHandController;
    [Scene] LetterController letterController;
    [Scene] ListPartController listPartController;
    [Scene] AnimIntroController animIntroController;
    [Scene] ParticleEffect particleController;
    [Scene] FireworkSystem fireworks;
    [Scene] GuidingController guidingController;
    [Scene] SoundData soundData;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            itemHandController, letterController, listPartController, initDataController, soundData.Background),
        () => new IntroDependency(initDataController, animIntroController, letterController, listPartController, soundData),
        () => new GamePlayDependency(
            guidingController, fireworks, letterController, listPartController, itemHandController, soundData),
        () => new GamePlay2Dependency(soundData.Pop1, soundData.Win, letterController, initDataController, particleController),
        () => new NextTurnDependency(initDataController));
}
