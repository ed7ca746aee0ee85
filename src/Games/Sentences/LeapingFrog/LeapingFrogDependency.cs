/*
 * Collects the objects that the scene provides and hands each state a record with the ones it
 * works with. The controllers are shared: the same row, board and frog go into several records, so
 * a state finds them as the state before it left them. A state names its record as its type
 * argument, and GetStateData serves the record of that type.
 */
using PivranBase.Guiding;

namespace Pivran.Game.LeapingFrog;

[Scene]
public sealed record SoundConfig(
    AudioClip BackGround, AudioClip NameGame, AudioClip Correct, AudioClip Wrong, AudioClip Drag, AudioClip Guide, AudioClip Jump,
    AudioClip Slide);

public sealed class LeapingFrogDependency : Dependency
{
    [Scene] Canvas canvasBackground, canvasMainGame;
    [Scene] BoardQuestionController boardQuestionController;
    [Scene] MapController mapController;
    [Scene] FrogController frogController;
    [Scene] IntroNameGameController introNameGameController;
    [Scene] InitDataController initDataController;
    [Scene] SoundConfig soundData;
    [Scene] ListObjectAnswerController listObjectAnswerController;
    [Scene] GuidingController guidingController;
    [Scene] FadeGuidingController fadeGuidingController;
    [Scene] LoudSpeakerController loudSpeakerController;

    /// <summary>
    /// Arguments go by position, and many share the type AudioClip, so swapping two of them still
    /// compiles and plays the wrong sound. The Drag clip serves twice: as Pop in Intro1 and as Drag
    /// in GamePlay.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(
            listObjectAnswerController, frogController, introNameGameController, soundData.BackGround, soundData.NameGame,
            canvasBackground, canvasMainGame),
        () => new InitDependency(listObjectAnswerController, initDataController, boardQuestionController),
        () => new IntroDependency(listObjectAnswerController, frogController, soundData.Guide),
        () => new Intro1Dependency(boardQuestionController, soundData.Drag),
        () => new GamePlayDependency(
            loudSpeakerController, mapController, boardQuestionController, listObjectAnswerController, initDataController,
            frogController, guidingController, fadeGuidingController, soundData.Correct, soundData.Wrong, soundData.Jump,
            soundData.Slide, soundData.Drag),
        () => new NextTurnDependency(
            initDataController, listObjectAnswerController, boardQuestionController, mapController, frogController),
        () => new FinishDependency(frogController));
}
