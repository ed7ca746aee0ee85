using PivranBase.Guiding;

namespace Pivran.Game.DiamondSeeker;

/// <param name="AudioPregame">Heard when the rock of the opening breaks.</param>
[Scene]
public sealed record SoundData(
    AudioClip NameGame, AudioClip AudioCTA, AudioClip AudioPregame, AudioClip Correct, AudioClip Wrong, AudioClip Slide);

/// <param name="TimeToGuidingState">Seconds without a tap until the hand helps.</param>
[Scene] public sealed record DiamondSeekerConfigData(float TimeToGuidingState);

public sealed class DiamondSeekerDependency : Dependency
{
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] QuestionController questionController;
    [Scene] IntroGameController introGameController;
    [Scene] GuidingController guidingController;
    [Scene] SoundData soundData;
    [Scene] DiamondSeekerConfigData configDataDiamondSeeker;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(listButtonAnswerController, questionController),
        () => new IntroDependency(introGameController, soundData.NameGame, soundData.AudioCTA, soundData.AudioPregame),
        () => new GamePlayDependency(
            listButtonAnswerController, questionController, configDataDiamondSeeker.TimeToGuidingState, soundData.Slide),
        () => new CorrectDependency(listButtonAnswerController, questionController, soundData.Correct),
        () => new FalseDependency(soundData.Wrong),
        () => new GuidingDependency(guidingController, listButtonAnswerController),
        () => new FinishDependency());
}
