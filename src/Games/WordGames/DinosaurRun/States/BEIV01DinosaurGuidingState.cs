/*
 * Repeats the hint until the player taps. One task shows the hand and speaks, while the visit
 * watches the flag that Zur's input clears at a touch and then stops that task. The flag must be
 * set by AwaitTouch before this state is entered, or the hint would end at once.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BEIV01Dinosaur;

public sealed record BEIV01DinosaurGuidingStateData(BEIV01GuidingHand ItemGuiding);

public sealed record BEIV01DinosaurGuidingStateDataObjectDependecy(BEIV01DinosaurGuidingConfig Config, BEIV01UserInput Zur);

/// <summary>The world stands still, and hand and voice ask for a tap. The state itself lasts until Zur meets the group.</summary>
public sealed class BEIV01DinosaurGuidingState : GameState<BEIV01DinosaurGuidingStateDataObjectDependecy, BEIV01DinosaurGuidingStateData>
{
    const float PauseSeconds = 3;
    const int PassesToAVoice = 4;

    readonly Interruptible guiding = new();
    BEIV01GuidingHand itemGuiding;

    /// <summary>It runs on from one visit to the next.</summary>
    int numberCountToPlayAudio;

    public override void OnExit()
    {
        // Covers leaving before a tap as well; after a tap the hand is already hidden.
        itemGuiding.Owner.SetActive(false);
        base.OnExit();
    }

    protected override async Task Visit(BEIV01DinosaurGuidingStateData data, CancellationToken visit)
    {
        itemGuiding = data.ItemGuiding;
        // Not awaited, so that the visit can go on to watch for the tap.
        Run(cancel => guiding.Run(DoWork, cancel));
        await EndGuidingEmediately(visit);
    }

    /// <summary>Ends the hint at the first tap.</summary>
    async Task EndGuidingEmediately(CancellationToken visit)
    {
        await Wait.Until(() => !Scene.Zur.IsEndGuiding, visit);
        guiding.Stop();
        itemGuiding.Owner.SetActive(false);
    }

    async Task DoWork(CancellationToken cancel)
    {
        await SpeakAndShow(cancel);
        await LoopGuiding(cancel);
    }

    async Task LoopGuiding(CancellationToken cancel)
    {
        while (true)
        {
            // From 0, passes 1 to 3 show the hand alone, and the fourth speaks and sets the count
            // back. A visit that starts at 2 speaks on its second pass.
            numberCountToPlayAudio++;
            await Wait.Seconds(PauseSeconds, cancel);
            if (numberCountToPlayAudio < PassesToAVoice)
            {
                await itemGuiding.PlayGuidingHand(cancel);
                continue;
            }

            numberCountToPlayAudio = 0;
            await SpeakAndShow(cancel);
        }
    }

    Task SpeakAndShow(CancellationToken cancel)
    {
        // The hand moves beside the voice and is not waited for; the returned task follows the
        // voice alone.
        itemGuiding.PlayGuidingHand(cancel).Forget();
        return PlayAudioHelper.PlayAudio(Chance.Pick(Scene.Config.LstAudioGuiding), cancel);
    }
}
