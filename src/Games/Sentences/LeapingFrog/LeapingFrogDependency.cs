namespace Pivran.Game.LeapingFrog;

[Scene]
public sealed record SoundConfig(
    AudioClip BackGround, AudioClip NameGame, AudioClip Correct, AudioClip Wrong, AudioClip Drag, AudioClip Guide, AudioClip Jump,
    AudioClip Slide);

/// <summary>What scrolls together.</summary>
public sealed record Pond(ListObjectAnswerController Row, MapController Map, FrogController Frog)
{
    /// <summary>Moves row, background and frog sideways by that many of the row's units.</summary>
    public Task MoveNext(float x, float seconds, CancellationToken cancel)
    {
        Frog.MoveNextFrog(x, seconds);
        return MoveWithoutFrog(x, seconds).Await(cancel);
    }

    public Tween MoveWithoutFrog(float x, float seconds)
    {
        Map.MoveNext(x, seconds);
        return Row.MoveNext(x, seconds);
    }
}

public sealed class LeapingFrogDependency : Dependency
{
    [Scene] BoardQuestionController boardQuestionController;
    [Scene] MapController mapController;
    [Scene] FrogController frogController;
    [Scene] IntroNameGameController introNameGameController;
    [Scene] InitDataController initDataController;
    [Scene] SoundConfig soundData;
    [Scene] ListObjectAnswerController listObjectAnswerController;
    [Scene] FadeGuidingController fadeGuidingController;
    [Scene] LoudSpeakerController loudSpeakerController;

    Pond Pond => new(listObjectAnswerController, mapController, frogController);

    public override T GetStateData<T>() => Serve<T>(
        () => new NameGameDependency(Pond, introNameGameController, soundData),
        SetUpRecord,
        () => new IntroDependency(Pond, soundData.Guide),
        () => new Intro1Dependency(boardQuestionController, soundData.Drag),
        () => new GamePlayDependency(Pond, boardQuestionController, loudSpeakerController, fadeGuidingController, soundData),
        () => new NextTurnDependency(SetUpRecord(), Pond),
        () => new FinishDependency(frogController));

    InitDependency SetUpRecord() => new(listObjectAnswerController, initDataController, boardQuestionController);
}
