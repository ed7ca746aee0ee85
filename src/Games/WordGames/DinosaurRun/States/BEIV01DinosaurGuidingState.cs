using Pivran.Game.Helper;

namespace Pivran.Game.BEIV01Dinosaur;

public sealed record BEIV01DinosaurGuidingStateDataObjectDependecy(BEIV01DinosaurGuidingConfig Config, BEIV01UserInput Zur);

/// <summary>The world stands still, and hand and voice ask for a tap. The state itself lasts until Zur meets the group.</summary>
public sealed class BEIV01DinosaurGuidingState : GameState<BEIV01DinosaurGuidingStateDataObjectDependecy>
{
    const float PauseSeconds = 3;
    const int PassesToAVoice = 4;

    readonly Interruptible guiding = new();
    BEIV01GuidingHand itemGuiding;

    /// <summary>It runs on from one visit to the next.</summary>
    int numberCountToPlayAudio;

    public override void OnExit()
    {
        itemGuiding.Owner.SetActive(false);
        base.OnExit();
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        itemGuiding = (BEIV01GuidingHand)data!;
        Run(cancel => guiding.Run(LoopGuiding, cancel));
        await Wait.Until(() => !Scene.Zur.IsEndGuiding, visit);
        guiding.Stop();
        itemGuiding.Owner.SetActive(false);
    }

    async Task LoopGuiding(CancellationToken cancel)
    {
        await SpeakAndShow(cancel);
        while (true)
        {
            numberCountToPlayAudio++;
            await Wait.Seconds(PauseSeconds, cancel);
            if (numberCountToPlayAudio < PassesToAVoice)
            {
                await itemGuiding.Tap(cancel);
                continue;
            }

            numberCountToPlayAudio = 0;
            await SpeakAndShow(cancel);
        }
    }

    Task SpeakAndShow(CancellationToken cancel)
    {
        itemGuiding.Tap(cancel).Forget();
        return PlayAudioHelper.PlayAudio(Chance.Pick(Scene.Config.LstAudioGuiding), cancel);
    }
}
