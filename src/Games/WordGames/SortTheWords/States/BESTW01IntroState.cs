using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed record IntroData(AudioClip? AudioCTA);

public sealed record BESTW01IntroStateObjectDependency(
    BESTW01IntroConfig IntroConfig, BESTW01BoxConfig BoxConfig, BESTW01Carousel Carousel, List<BESTW01Box> ListBox);

/// <summary>Starts the belt, says what to do, and lets one box after the other draw attention to itself.</summary>
public sealed class BESTW01IntroState : WordGameState<BESTW01IntroStateObjectDependency, IntroData>
{
    /// <summary>In milliseconds, for an instruction that does not tell when it names each box.</summary>
    const int BeforeBoxes = 2500, ForEachBox = 2000;

    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        Scene.Carousel.EnableMovingConveyor(true);
        await Wait.Milliseconds(Scene.IntroConfig.timeDelay, visit);
        StartCardsAfter(data.AudioCTA).Forget();
        var passed = 0;
        foreach (var (box, time) in Scene.ListBox.Zip(TimesOfBoxes(data.AudioCTA)))
        {
            await Wait.Milliseconds(time - passed, visit);
            passed = time;
            if (box.Owner.ActiveSelf) box.Act(Scene.BoxConfig.boxTap);
        }

        await Wait.Milliseconds(ForEachBox, visit);
        BESTW01HandleData.TriggerFinishState(BESTW01State.PlayGame);
    }

    /// <summary>The first sentence says what to do. Each of the others names a box.</summary>
    IEnumerable<int> TimesOfBoxes(AudioClip? instruction)
    {
        var words = instruction?.Speech?.Words ?? [];
        var sentences = words.Skip(1).Where((_, before) => words[before].Word.EndsWith('.')).Select(word => word.Start).ToList();
        return sentences.Count == Scene.ListBox.Count
            ? sentences
            : Scene.ListBox.Select((_, place) => BeforeBoxes + place * ForEachBox);
    }

    /// <summary>The instruction may outlast this state.</summary>
    async Task StartCardsAfter(AudioClip? instruction)
    {
        await PlayOver(instruction, Scene.Carousel.DestroyToken);
        Scene.Carousel.EnableMovingCarousel(true);
    }
}
