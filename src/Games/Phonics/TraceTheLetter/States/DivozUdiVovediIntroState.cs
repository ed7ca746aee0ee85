namespace Pivran.Game.DivozUdiVovedi;

public sealed record IntroDependency(
    InitDataController InitDataController, AnimIntroController AnimIntroController, LetterController LetterController,
    ListPartController Strokes, SoundData Sounds);

/// <summary>Zur strolls by, the letter comes, the task is spoken, and the first stroke gets its markers.</summary>
public sealed class DivozUdiVovediIntroState : GameState<IntroDependency>
{
    protected override string LeftEarlyWarning => "DivozUdiVovediIntroState.OnEnter was canceled.";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "IntroState");
        await Task.WhenAll(Scene.AnimIntroController.StartAnim(Scene.Sounds, visit), Wait.Seconds(2.6f, visit));
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Sounds.Slide);
        await Scene.LetterController.PopLetter().Await(visit);
        var call = Scene.InitDataController.Turn.AudioCTA ?? Scene.Sounds.CTA;
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, call, visit);
        Scene.Strokes.NextPart();
        await Scene.Strokes.PopItemsSequentiallyAsync(Scene.Sounds, visit);
        await Wait.While(() => Tweens.IsTweening(Scene.Strokes.Markers[^1].Owner), visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
