using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed record IntroData(AudioClip? AudioCTA);

public sealed record BESTW01IntroStateObjectDependency(
    BESTW01IntroConfig IntroConfig, BESTW01BoxConfig BoxConfig, BESTW01Carousel Carousel, List<BESTW01Box> ListBox);

/// <summary>Starts the belt, says what to do, and lets one box after the other draw attention to itself.</summary>
public sealed class BESTW01IntroState : WordGameState<BESTW01IntroStateObjectDependency, IntroData>
{
    const int BeforeBoxes = 2500, ForEachBox = 2000;

    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        Scene.Carousel.EnableMovingConveyor(true);
        await Wait.Milliseconds(Scene.IntroConfig.timeDelay, visit);
        StartCardsAfter(data.AudioCTA).Forget();
        await Wait.Milliseconds(BeforeBoxes, visit);
        foreach (var box in Scene.ListBox)
        {
            if (box.Owner.ActiveSelf) box.Act(Scene.BoxConfig.boxTap);
            await Wait.Milliseconds(ForEachBox, visit);
        }

        BESTW01HandleData.TriggerFinishState(BESTW01State.PlayGame);
    }

    /// <summary>The instruction may outlast this state.</summary>
    async Task StartCardsAfter(AudioClip? instruction)
    {
        await PlayOver(instruction, Scene.Carousel.DestroyToken);
        Scene.Carousel.EnableMovingCarousel(true);
    }
}
