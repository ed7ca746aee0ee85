using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed record BESTW01ClickStateEventData(SceneObject ObjectEvent, BESTW01UserInput UserInput);

public sealed record BESTW01ClickStateData(BESTW01ClickStateEventData EventData);

public sealed record BESTW01ClickStateObjectDependency(
    BESTW01BoxConfig BoxConfig, BESTW01Guiding Guiding, List<BESTW01Box> ListBox);

/// <summary>Puts the hand away. A tapped box says the first word of its kind.</summary>
public sealed class BESTW01ClickState : WordGameState<BESTW01ClickStateObjectDependency, BESTW01ClickStateData>
{
    const int timeDelay = 500;

    protected override async Task Visit(BESTW01ClickStateData data, CancellationToken visit)
    {
        var (touched, input) = data.EventData;
        Scene.ListBox.ForEach(box => box.Enable(false));
        Scene.Guiding.ResetGuiding();
        if (input == BESTW01UserInput.ClickBox) await Speak(touched.Require<BESTW01Box>(), visit);
        BESTW01HandleData.TriggerFinishState(BESTW01State.PlayGame);
    }

    async Task Speak(BESTW01Box box, CancellationToken visit)
    {
        var movement = Wait.Seconds(box.Act(Scene.BoxConfig.boxTap), visit);
        PlayOver(Scene.BoxConfig.sfxSelect);
        await Wait.Milliseconds(timeDelay, visit);
        await PlayOver(box.AudioBox, visit);
        await movement;
    }
}
