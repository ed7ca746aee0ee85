using Pivran.Game.Helper;

namespace Pivran.Game.JumbledWords;

public sealed record IntroDependency(
    QuestionController Question, SentenceController Sentence, ZurIntroController Zur, SoundConfig Sounds);

/// <summary>The sentence slides in and is read; then Zur bounds past, and its words end up on the lawn.</summary>
public sealed class JumbledWordsIntroState : GameState<IntroDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro1");
        PlayAudioHelper.PlayAudio(Scene.Sounds.SentenceActive);
        await Scene.Sentence.MoveSentence().Await(visit);
        await Wait.Milliseconds(200, visit);
        await Scene.Question.Read(Scene.Sentence.HightLightText, visit);

        Scene.Sentence.ActiveAllWord();
        PlayAudioHelper.PlayAudio(Scene.Sounds.ZurActive, isShareAudioSource: true);
        await Task.WhenAll(Scene.Zur.AnimZurJump(visit), Scatter(visit));
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task Scatter(CancellationToken visit)
    {
        await Scene.Sentence.MoveTextToRandomAsync(visit);
        await Wait.Milliseconds(1000, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.ZurJumb, isShareAudioSource: true);
        await Wait.Milliseconds(200, visit);

        // On a source of its own: the call to action follows at once, and would cut it off.
        PlayAudioHelper.PlayAudio(Scene.Sounds.LeapDrop);
    }
}
