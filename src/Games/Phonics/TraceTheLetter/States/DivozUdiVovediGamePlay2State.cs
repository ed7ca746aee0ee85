namespace Pivran.Game.DivozUdiVovedi;

public sealed record GamePlay2Dependency(
    AudioClip AudioPop, AudioClip AudioWin, LetterController LetterController, InitDataController InitDataController,
    ParticleEffect ParticleController);

/// <summary>The finished letter is cheered and named, and then shown in its word.</summary>
public sealed class DivozUdiVovediGamePlay2State : GameState<GamePlay2Dependency>
{
    InitDataController Words => Scene.InitDataController;

    protected override string FailureText => "OnEnter Exception: ";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "GO TO GAME PLAY222222222 STATE");
        await PlayStartEffectsAsync(visit);
        if (Words.Turn.Word is { } word)
        {
            await Reveal(word, visit);
        }
        else
        {
            Scene.LetterController.SetActiveFalseImage();
            Scene.LetterController.ShowDoodle();
        }

        Raise(new StateChannel(StateName.Status.NexTurnStart));
    }

    protected override void OnLeftEarly(OperationCanceledException reason) => DebugPivran.Log(() => "OnEnter canceled safely.");

    async Task PlayStartEffectsAsync(CancellationToken visit)
    {
        Scene.ParticleController.Play();
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.AudioWin, visit);
        Scene.LetterController.Bounce();
        await Task.WhenAll(
            SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, Words.Turn.AudioChar, visit), Wait.Seconds(2, visit));
        Scene.ParticleController.Stop(clear: true);
    }

    async Task Reveal(ExampleWord word, CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.AudioPop);
        Words.PopImage();
        if (Words.Turn.Letter.JoinsWord)
        {
            Words.SetWordRight();
            Scene.LetterController.MoveAndScaleImageLetter(Words.getPosWord());
            await Words.MoveAndScaleWordRight().Await(visit);
        }

        Scene.LetterController.SetActiveFalseImage();
        await Words.SetTextWord().Await(visit);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, word.AudioWord, visit);
    }
}
