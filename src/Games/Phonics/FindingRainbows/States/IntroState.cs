/*
 * Sets up one turn and presents it. The turn's word, clip and answers go to the widgets first,
 * then the companion moves aside, the question is spoken, and the clouds fly in before their
 * numbers pop up. IntroFinish is raised last.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FindingRainbows;

public sealed record IntroStateDependency(
    ButtonSpeakerController ButtonSpeakerController, ListButtonAnswerController ListButtonAnswer,
    RezodaController RezodaController, HandleReviewWordController HandleReviewWordController, List<SceneObject> ListPointCloud,
    IntroConfig IntroConfig);

/// <summary>Asks the question, and lets the wind bring the clouds.</summary>
public sealed class IntroState : GameState<IntroStateDependency, DataTurn>
{
    protected override StepName? LoggedAs => new("IntroState", "OnEnter");

    protected override async Task Visit(DataTurn turn, CancellationToken visit)
    {
        Scene.ButtonSpeakerController.SetAudioWord(turn.Question.AudioNormal);
        Scene.HandleReviewWordController.InitData(turn.Question);
        // This also shrinks the numbers to nothing, so the clouds arrive blank and PopupListAnswer
        // below has something to reveal.
        Scene.ListButtonAnswer.SetAnswers(turn.ListAnswer);

        Scene.RezodaController.Scale(1, seconds: 0.7f);
        await Scene.RezodaController.MoveLeftDown(seconds: 1).Await(visit);
        await Scene.ButtonSpeakerController.PlayAudioCTA(visit);

        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxWind);
        // With four clouds and four places this takes 13 delays: one after each cloud, and nine
        // more at the end.
        await Scene.ListButtonAnswer.MoveListAnswer(Scene.ListPointCloud, Scene.IntroConfig.Delay200, visit);
        Scene.ListButtonAnswer.PopupListAnswer(1, seconds: 0.2f);
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPop);
        await Wait.Milliseconds(Scene.IntroConfig.Delay200, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
