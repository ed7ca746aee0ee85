using Pivran.Game.Helper;

namespace Pivran.Game.LeapingFrog;

public sealed record Intro1Dependency(BoardQuestionController BoardQuestionController, AudioClip Pop);

/// <summary>The board pops up, and the sentence lights up as it is read.</summary>
public sealed class LeapingFrogIntro1State : GameState<Intro1Dependency>
{
    protected override string FailureText => "Intro1 crash: ";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro1");
        var board = Scene.BoardQuestionController;
        board.ActiveBoard(true);
        PlayAudioHelper.PlayAudio(Scene.Pop);
        board.PopUpBoard();
        await Wait.Seconds(0.1f, visit);
        PlayAudioHelper.PlayAudio(Scene.Pop);
        await board.PopUpTextQuestion().Await(visit);
        await Wait.Seconds(0.2f, visit);

        var sentence = board.Question.Sentence;
        if (sentence.Clip is null) DebugPivran.LogError(() => "Null AudioQuestion");
        await Task.WhenAll(
            SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, sentence.Clip, visit),
            sentence.LightUp(KeepLit, visit));

        board.FadeOutElement();
        await Wait.Seconds(0.5f, visit);
        Raise(new StateChannel(StateName.Status.Intro1Finish));
    }

    protected override void OnLeftEarly(OperationCanceledException reason) => DebugPivran.Log(() => "Intro1 cancelled safely");

    /// <summary>A word stays lit until the next one comes, and the last one until the board fades.</summary>
    void KeepLit(int word, bool isLit)
    {
        if (isLit) Scene.BoardQuestionController.HightLightText(word);
    }
}
