namespace Pivran.PivranGo.BERS02WordMachine;

[Scene]
public sealed record BERS02WordMachineIntroConfig(
    int MiliSecondStartDelay, AudioClip SfxPopupAnswer, AudioClip AudioConveyor, AudioClip[] AudiosCTA);

/// <param name="DistanceAcceptCorrect">In world units, from the middle of the machine's mouth.</param>
[Scene]
public sealed record BERS02WordMachineDragDoneConfig(
    AudioClip AudioGatCan, AudioClip AudioAnswerReturn, AudioClip SfxDropLetter, float DistanceAcceptCorrect);

[Scene]
public sealed record BERS02WordMachineOutroConfig(AudioClip AudioNameGame, AudioClip Yeahhhh);

[Scene]
public sealed record BERS02WordMachineConfigAsset(
    BERS02WordMachineIntroConfig IntroDataConfig, BERS02WordMachineDragDoneConfig DragDoneDataConfig,
    BERS02WordMachineOutroConfig OutroConfig);

/// <summary>All that takes touches.</summary>
public sealed record Controls(
    List<BERS02WordMachineDragAnswer> ListAnswer, BERS02Button Question, ButtonImageQuestionController Picture)
{
    public BERS02WordMachineDragAnswer? GetAnswerDrag(string name) => ListAnswer.Find(box => box.Owner.Name == name);

    public void SetOpen(bool isOpen)
    {
        ListAnswer.SetOpen(isOpen);
        Question.IsOpen = Picture.IsOpen = isOpen;
    }
}

/// <summary>The actors, and the belt with the sentence on it.</summary>
public sealed record Workshop(
    SkeletonGraphic Robot, SkeletonGraphic Machine, SkeletonGraphic Pipe, BERS02QuadLoop Conveyor, BERS02SyncText Sentence);

public sealed class BERS02WordMachineDependency : Dependency
{
    [Scene] BERS02WordMachineConfigAsset configSO;
    [Scene] List<BERS02WordMachineDragAnswer> listAnswer;
    [Scene] BERS02Button question;
    [Scene] ButtonImageQuestionController buttonImageQuestion;
    [Scene] BERS02QuadLoop conveyor;
    [Scene] BERS02SyncText bERS02SyncText;
    [Scene] SkeletonGraphic machine, robot, pipe;
    [Scene] SceneObject objListAnswer, mountPipe, pointTopMountPipe, fireworks;
    [Scene] SceneObject poinSentenceFadeOut, pointSentenceLoad, pointSentenceCenter;
    [Scene] BERS02WordMachineGuiding bERS02WordMachineGuiding;
    [Scene] IntroNameGameController introController;

    Controls Controls => new(listAnswer, question, buttonImageQuestion);

    Workshop Workshop => new(robot, machine, pipe, conveyor, bERS02SyncText);

    public override T GetStateData<T>() => Serve<T>(
        () => new BERS02WordMachineInitStateDataObjectDependency(
            Controls, Workshop, objListAnswer, introController, configSO.OutroConfig.AudioNameGame),
        () => new BERS02WordMachineIntroStateDataObjectDependency(
            Controls, Workshop, pointSentenceCenter, configSO.IntroDataConfig),
        () => new BERS02WordMachineDragStateDataObjectDependency(listAnswer, bERS02WordMachineGuiding),
        () => new BERS02WordMachineClickStateDataObjectDependency(Controls, robot, bERS02WordMachineGuiding),
        () => new BERS02WordMachineDragDoneStateDataObjectDependency(
            Controls, Workshop, mountPipe, pointTopMountPipe, poinSentenceFadeOut,
            configSO.IntroDataConfig.AudioConveyor, configSO.DragDoneDataConfig),
        () => new BERS02WordMachinePrepareNextTurnStateDataObjectDependency(question.Owner, pointSentenceLoad),
        () => new BERS02WordMachineOutroStateDataObjectDependency(fireworks, robot, configSO.OutroConfig.Yeahhhh),
        () => new BERS02WordMachineGuidingStateDataObjectDependency(
            Controls, bERS02WordMachineGuiding, configSO.IntroDataConfig.AudiosCTA));
}
