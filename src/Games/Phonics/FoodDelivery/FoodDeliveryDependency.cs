/*
 * Holds the scene's objects and hands each state the record of those it needs. GetStateData offers
 * one factory for each dependency record, and the type asked for decides which one serves.
 */
using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.FoodDelivery;

/// <summary>
/// The clips change their names on the way to the states: Woosh is Pop in the intro and next-turn
/// states and Slide in gameplay, and CloseCurtain sounds when a curtain opens as well as when it
/// closes.
/// </summary>
[Scene]
public sealed record SoundData(
    AudioClip Background, AudioClip CloseCurtain, AudioClip CTA, AudioClip MoveBack, AudioClip Correct, AudioClip Wrong,
    AudioClip ReceiveCoin, AudioClip Touch, AudioClip Woohoo, AudioClip Woosh);

public sealed class FoodDeliveryDependency : Dependency
{
    [Scene] Canvas canvasBackground, canvasMainGame;
    [Scene] InitDataController initDataController;
    [Scene] SoundData soundData;
    [Scene] ListFoodController listFoodController;
    [Scene] FireworkController fireworkController;
    [Scene] GuidingController guidingController;
    [Scene] CoinController coinController;
    [Scene] FadeGuidingController fadeGuidingController;
    [Scene] List<AnimFishController> listAnimFish;

    /// <summary>
    /// The arguments are matched by position, and gameplay takes nine clips in a row, so two
    /// swapped clips would compile and merely sound wrong. Keep the order in step with the records.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            coinController, initDataController, soundData.Background, canvasBackground, canvasMainGame, listAnimFish),
        () => new IntroDependency(soundData.Woosh, initDataController),
        () => new GamePlayDependency(
            fireworkController, guidingController, fadeGuidingController, listFoodController, initDataController, soundData.Wrong,
            soundData.Correct, soundData.Touch, soundData.Woosh, soundData.CloseCurtain, soundData.Woohoo, soundData.CTA,
            soundData.ReceiveCoin, soundData.MoveBack, coinController),
        () => new NextTurnDependency(initDataController, soundData.Woosh),
        () => new FinishDependency(listAnimFish));
}
