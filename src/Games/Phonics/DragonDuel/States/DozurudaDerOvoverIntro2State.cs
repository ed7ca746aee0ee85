using Pivran.Game.Helper;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record Intro2Dependency(
    DragonController DragonController, ListButtonAnswerController ListButtonAnswerController,
    QuestionController QuestionController, ConfigSound Sounds);

/// <summary>The dragon breathes out the word, the word bursts into its sounds, and one of them is asked for.</summary>
public sealed class DozurudaDerOvoverIntro2State : GameState<Intro2Dependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro2");
        var question = Scene.QuestionController;
        PlayAudioHelper.PlayAudio(Scene.Sounds.Breath);
        await Task.WhenAll(Scene.DragonController.StartAnimBreath(visit), SendFireball(visit));
        await PlayAudioHelper.PlayAudio(question.AudioQuestion, visit);

        PlayAudioHelper.PlayAudio(Scene.Sounds.WordShow);
        question.SetActiveQuestion(false);
        await Scene.ListButtonAnswerController.MoveOutPhonic(visit);
        await PlayAudioHelper.PlayAudio(Scene.Sounds.FindTheSound, visit);
        await PlayAudioHelper.PlayAudio(question.AudioAnswerCorrect, visit);
        Raise(new StateChannel(StateName.Status.Intro2Finish));
    }

    async Task SendFireball(CancellationToken visit)
    {
        await Wait.Milliseconds(300, visit);
        await Scene.QuestionController.ScaleFire(Scene.DragonController.GetPointFaceDragon()).Await(visit);
    }
}
