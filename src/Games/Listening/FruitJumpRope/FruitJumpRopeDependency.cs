using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.FruitJumpRope;

[Scene]
public sealed record SoundData(
    AudioClip Background, AudioClip NameGame, AudioClip CTA, AudioClip Pop1, AudioClip Pop2, AudioClip Pop3, AudioClip Correct,
    AudioClip Wrong, AudioClip Intro, AudioClip Jump);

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
        () => new NameGameDependency(
            introNameGameController, soundData.Background, soundData.NameGame, soundData.Pop1, soundData.Pop2),
        SetUpRecord,
        () => new IntroDependency(
            groupFruitController, listAnswerButtonController, soundData.CTA, soundData.Intro, soundData.Pop1),
        () => new GamePlayDependency(
            groupFruitController, listAnswerButtonController, soundData.Jump, fireworkController, soundData.Pop1,
            guidingController),
        () => new GamePlay2Dependency(
            listAnswerButtonController, groupFruitController, listAnswer2Controller, fireworkController, guidingController,
            soundData.Pop1, soundData.Pop2, soundData.Pop3, soundData.CTA, soundData.Correct, soundData.Wrong),
        () => new NextTurnDependency(
            SetUpRecord(), groupFruitController, listAnswer2Controller, soundData.Pop1, soundData.Pop2, soundData.Pop3,
            soundData.Jump));

    InitDependency SetUpRecord() =>
        new(listAnswer2Controller, groupFruitController, initDataController, listAnswerButtonController);
}
