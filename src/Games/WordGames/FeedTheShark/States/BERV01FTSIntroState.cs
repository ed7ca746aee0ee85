/*
 * Opens a turn to play: the fish set off at shuffled delays, the call and the word are spoken,
 * then the fish are opened to touch and the play state is asked for.
 */
using Pivran.Model.Word;

namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed record BERV01FTSIntroStateData(AudioClip? AudioData, TypeWord TypeData);

public sealed record BERV01FTSIntroStateObjectDependency(BERV01FTSIntroConfig IntroConfig, List<BERV01FTSFish> FishesPlay);

/// <summary>Lets the fish swim in one after another and says which word to find.</summary>
public sealed class BERV01FTSIntroState : WordGameState<BERV01FTSIntroStateObjectDependency, BERV01FTSIntroStateData>
{
    const int AwaitedFish = 2;

    readonly float[] timesDelayFish = [0, 1.5f, 2.5f, 3.5f];

    public override void OnExit()
    {
        base.OnExit();
        SoundManager.Instance.StopFx();
    }

    protected override async Task Visit(BERV01FTSIntroStateData word, CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        timesDelayFish.Shuffle();
        foreach (var (fish, delay) in Scene.FishesPlay.Zip(timesDelayFish)) fish.MoveFish(delay);
        // After the shuffle this is the delay of the third fish, anywhere from 0 to 3.5 seconds.
        await Wait.Seconds(timesDelayFish[AwaitedFish], visit);
        // One and a half times the delay: 1000 gives 1500 milliseconds.
        await Wait.Milliseconds(config.timeDelay + config.timeDelay / 2, visit);

        var call = word.TypeData == TypeWord.Word ? config.audioCTAWord : config.audioCTAPhonic;
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, call, visit);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, word.AudioData, visit);

        // Opened only after the word, as a release on a fish that is not open is ignored.
        Scene.FishesPlay.SetOpen(true);
        BERV01FTSHandleData.TriggerFinishState(BERV01State.PlayGame);
    }
}
