using Pivran.Game.Helper;

namespace Pivran.Game.JumbledWords;

public sealed record IntroDependency(
    QuestionController QuestionController, SentenceController SentenceController, ZurIntroController ZurIntroController,
    AudioClip Slide, AudioClip ZurActive, AudioClip ZurJump, AudioClip LeapDrop);

/// <summary>The sentence slides in and is read; then Zur bounds past, and its words end up on the lawn.</summary>
public sealed class JumbledWordsIntroState : GameState<IntroDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro1");
        PlayAudioHelper.PlayAudio(Scene.Slide);
        await Scene.SentenceController.MoveSentence().Await(visit);
        await Wait.Milliseconds(200, visit);
        await Scene.QuestionController.Read(Scene.SentenceController.HightLightText, visit);

        Scene.SentenceController.ActiveAllWord();
        PlayAudioHelper.PlayAudio(Scene.ZurActive, isShareAudioSource: true);
        await Task.WhenAll(Scene.ZurIntroController.AnimZurJump(visit), Scatter(visit));
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task Scatter(CancellationToken visit)
    {
        await Scene.SentenceController.MoveTextToRandomAsync(visit);
        await Wait.Milliseconds(1000, visit);
        PlayAudioHelper.PlayAudio(Scene.ZurJump, isShareAudioSource: true);
        await Wait.Milliseconds(200, visit);

        // On a source of its own: the call to action follows at once, and would cut it off.
        PlayAudioHelper.PlayAudio(Scene.LeapDrop);
    }
}
