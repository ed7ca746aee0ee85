using Pivran.Game.Helper;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record Intro2Dependency(
    QuestionController QuestionController, ListButtonAnswerController ListButtonAnswerController,
    DragonController DragonController, AudioClip FindTheSound, AudioClip Breath, AudioClip Word);

/// <summary>The dragon breathes out the word, the word bursts into its sounds, and one of them is asked for.</summary>
public sealed class DozurudaDerOvoverIntro2State : GameState<Intro2Dependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro2");
        var question = Scene.QuestionController;
        await Task.WhenAll(Scene.DragonController.StartAnimBreath(Scene.Breath, visit), SendFireball(visit));
        Scene.DragonController.AnimDragonController.AnimDragonIdle();
        await PlayAudioHelper.PlayAudio(question.AudioQuestion, visit);

        PlayAudioHelper.PlayAudio(Scene.Word);
        question.SetActiveQuestion(false);
        await Scene.ListButtonAnswerController.MoveOutPhonic(visit);
        await PlayAudioHelper.PlayAudio(Scene.FindTheSound, visit);
        await PlayAudioHelper.PlayAudio(question.AudioAnswerCorrect, visit);
        Raise(new StateChannel(StateName.Status.Intro2Finish));
    }

    async Task SendFireball(CancellationToken visit)
    {
        await Wait.Milliseconds(300, visit);
        await Scene.QuestionController.ScaleFire(Scene.DragonController.GetPointFaceDragon()).Await(visit);
    }
}
