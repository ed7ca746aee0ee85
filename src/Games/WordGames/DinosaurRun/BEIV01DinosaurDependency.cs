/*
 * Collects the objects and settings of the scene and gives each state a record with just what it
 * uses. Several records hold the same runner, world or pool, so a speed or an input switch set by
 * one state is still in force in the next.
 */
using Pivran.XQ5;

namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>
/// AnimationPhone is the name of the animation that the phone's skeleton plays in the opening.
/// </summary>
[Scene]
public sealed record BEIV01DinosaurIntroConfig(AudioClip NameGame, AudioClip AudioIntro, string AnimationPhone);

/// <summary>
/// One clip is picked at random each time the hint speaks.
/// </summary>
[Scene]
public sealed record BEIV01DinosaurGuidingConfig(List<AudioClip> LstAudioGuiding);

/// <summary>
/// AudioOhno accompanies the fall and AudioAttack the chase; AudioDinosaurMove sounds whenever the
/// chase animation completes a pass.
/// </summary>
[Scene]
public sealed record BEIV01DinosaurTriggerConfig(AudioClip AudioAttack, AudioClip AudioDinosaurMove, AudioClip AudioOhno);

/// <summary>
/// The clips play in the order given: the outro to its end, then the breaking egg, and two seconds
/// later the blink.
/// </summary>
[Scene]
public sealed record BEIV01DinosaurEndGameConfig(
    AudioClip AudioOutro, AudioClip AudioBreakEgg, AudioClip AudioDinosaurChildBlink, string AnimOutroPhone);

[Scene]
public sealed record BEIV01DinosaurConfigAsset(
    BEIV01DinosaurIntroConfig IntroDataConfig, BEIV01DinosaurGuidingConfig GuidingDataConfig,
    BEIV01DinosaurTriggerConfig TriggerDataConfig, BEIV01DinosaurEndGameConfig EndGameDataConfig);

public sealed class BEIV01DinosaurDependency : Dependency
{
    [Scene] BEIV01DinosaurConfigAsset bEIV01DinosaurConfigAsset;
    [Scene] GameMusic music;
    [Scene] ItemPool objListItem;
    [Scene] SceneObject canvasBG, intro, outro, eggEndGame;
    /// <summary>
    /// Marks for the runners: the states read only their X, so moving one up or down changes
    /// nothing.
    /// </summary>
    [Scene] SceneObject pointReturnLeft, pointCharacterPlayTarget, pointZurPlay, pointDinosaurAttack, pointZurScary;
    [Scene] SkeletonGraphic dinosaur, phoneSkeleton, outroAnimPhone;
    [Scene] LoopBackGround loopBackGround;
    [Scene] BEIV01UserInput zurPlay;
    [Scene] BEIV01Trigger bEIV01Trigger;
    [Scene] Image maskBlack;
    [Scene] IntroNameGame introNameGame;

    /// <summary>
    /// Offers one factory for each state's record. A state with a new record type needs its own
    /// entry here.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new BEIV01DinosaurInitStateDataObjectDependecy(objListItem),
        () => new BEIV01DinosaurIntroStateDataObjectDependecy(
            bEIV01DinosaurConfigAsset.IntroDataConfig, introNameGame, intro, phoneSkeleton, maskBlack, canvasBG, music,
            loopBackGround, zurPlay, pointZurPlay, objListItem),
        () => new BEIV01DinosaurGuidingStateDataObjectDependecy(bEIV01DinosaurConfigAsset.GuidingDataConfig, zurPlay),
        () => new BEIV01DinosaurTriggerStateDataObjectDependecy(
            bEIV01DinosaurConfigAsset.TriggerDataConfig, objListItem, zurPlay, dinosaur, bEIV01Trigger, pointZurScary,
            pointZurPlay, pointDinosaurAttack, pointReturnLeft),
        () => new BEIV01DinosaurTriggerDoneStateDataObjectDependecy(objListItem, loopBackGround, zurPlay, bEIV01Trigger),
        () => new BEIV01DinosaurEndGameStateDataObjectDependecy(
            bEIV01DinosaurConfigAsset.EndGameDataConfig, zurPlay, pointCharacterPlayTarget, maskBlack, loopBackGround, canvasBG,
            outro, outroAnimPhone, eggEndGame));
}
