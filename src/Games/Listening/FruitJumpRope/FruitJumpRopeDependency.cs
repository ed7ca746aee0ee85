using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.FruitJumpRope;

[Scene]
public sealed record SoundData(
    AudioClip Background, AudioClip NameGame, AudioClip CTA, AudioClip Pop1, AudioClip Pop2, AudioClip Pop3, AudioClip Correct,
    AudioClip Wrong, AudioClip Intro, AudioClip Jump)
{
    /// <summary>The three pops take turns.</summary>
    public AudioClip Pop(int index) => (index % 3) switch { 0 => Pop1, 1 => Pop2, _ => Pop3 };
}

public sealed class FruitJumpRopeDependency : Dependency
{
    [Scene] IntroNameGameController introNameGameController;
    [Scene] InitDataController initDataController;
    [Scene] GroupFruitController groupFruitController;
    [Scene] ListAnswerButtonController listAnswerButtonController;
    [Scene] SoundData soundData;
    [Scene] FireworkController fireworkController;
    [Scene] List<Answer2Controller> listAnswer2Controller;
    [Scene] GuidingController guidingController;

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(introNameGameController, soundData),
        SetUpRecord,
        () => new IntroDependency(groupFruitController, listAnswerButtonController, soundData),
        () => new GamePlayDependency(
            groupFruitController, listAnswerButtonController, fireworkController, guidingController, soundData),
        () => new GamePlay2Dependency(
            listAnswerButtonController, groupFruitController, listAnswer2Controller, fireworkController, guidingController,
            soundData),
        () => new NextTurnDependency(SetUpRecord(), groupFruitController, listAnswer2Controller, soundData));

    InitDependency SetUpRecord() =>
        new(listAnswer2Controller, groupFruitController, initDataController, listAnswerButtonController);
}
