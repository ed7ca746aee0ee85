using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

public sealed record BEPS01RFSClickStateEventData(BEPS01RFSTubeItem? ObjectEvent, BEPS01RFSUserInput UserInput);

public sealed record BEPS01RFSClickStateObjectDependency(
    BEPS01RFSClickConfig ClickConfig, FuelLine FuelLine, SideControls Controls);

/// <summary>A tapped tube says its word, and a cat mews.</summary>
public sealed class BEPS01RFSClickState : WordGameState<BEPS01RFSClickStateObjectDependency, BEPS01RFSClickStateEventData>
{
    protected override async Task Visit(BEPS01RFSClickStateEventData data, CancellationToken visit)
    {
        var (tube, input) = data;
        Scene.Controls.Close();
        if (input == BEPS01RFSUserInput.ClickCat) await PlayOver(Scene.ClickConfig.sfxCat, visit);
        if (tube is not null)
        {
            Scene.FuelLine.ListenTo(tube);
            PlayOver(Scene.ClickConfig.sfxClick);
            await Wait.Milliseconds(Scene.ClickConfig.timeDelay, visit);
            await PlayOver(tube.TubeData.audio, visit);
        }

        BEPS01RFSHandleData.TriggerFinishState(BEPS01RFSState.PlayGame);
    }
}
