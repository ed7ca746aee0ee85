using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachineIntroStateDataObjectDependency(
    Controls Controls, Workshop Workshop, SceneObject PointSentenceCenter, BERS02WordMachineIntroConfig IntroConfig);

/// <summary>The sentence comes in on the belt and is read, the pipe moves over its gap, and the answers pop up.</summary>
public sealed class BERS02WordMachineIntroState
    : GameState<BERS02WordMachineIntroStateDataObjectDependency, BERS02WordMachineIntroStateData>
{
    protected override async Task Visit(BERS02WordMachineIntroStateData intro, CancellationToken visit)
    {
        await Wait.Milliseconds(350, visit);
        await QuestionAppear(visit);
        await AnswerAppear(intro.CurrentScale, visit);
        if (intro.TurnNumber == 0) await PlayAudioHelper.PlayAudio(Chance.Pick(Scene.IntroConfig.AudiosCTA), visit);
        Raise(new BERS02WordMachineEvent(Events.Guiding));
    }

    async Task QuestionAppear(CancellationToken visit)
    {
        var (robot, _, pipe, conveyor, sentence) = Scene.Workshop;
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioConveyor);
        robot.Act("look");
        await conveyor.Carry(sentence.Owner, Scene.PointSentenceCenter, visit);
        await Wait.Milliseconds(1000, visit);
        await sentence.SyncText(visit);
        await pipe.Owner.MoveXTo(sentence.GapPosition.X, 0.5f).Await(visit);
    }

    async Task AnswerAppear(float scale, CancellationToken visit)
    {
        var (boxes, question, picture) = Scene.Controls;
        await Wait.Milliseconds(Scene.IntroConfig.MiliSecondStartDelay, visit);
        var popping = boxes.Select(box => box.Owner.ScaleTo(scale, 0.3f).Eased(Ease.Linear).Await(visit));
        await Task.WhenAll([PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPopupAnswer, visit), .. popping]);
        picture.IsOpen = true;
        boxes.SetOpen(true);
        await Wait.Milliseconds(250, visit);
        question.IsOpen = true;
    }
}
