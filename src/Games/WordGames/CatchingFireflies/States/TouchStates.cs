/*
 * Reacts to the touch and to the start of a drag. Both states do their work at once and return a
 * completed task without raising an event, so what follows must come from elsewhere.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BERV08.CatchingFireflies;

public sealed record BERV08ChooseStateDependency(BERV08ConfigAsset ConfigSO);

/// <summary>A firefly was touched. Entering this state ends the hint.</summary>
public sealed class BERV08ChooseState : GameState<BERV08ChooseStateDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "CHoosestate------------------");
        // Not awaited, so the sound does not hold up the visit.
        PlayAudioHelper.PlayAudio(Scene.ConfigSO.chooseSfx, isShareAudioSource: true);
        return Task.CompletedTask;
    }
}

public sealed record BERV08BeginDragStateData(BERV08Firefly Firefly);

public sealed record BERV08BeginDragStateDependency(List<BERV08Firefly> ListFireflies);

/// <summary>Closes all fireflies but the dragged one, until its drop has been handled.</summary>
public sealed class BERV08BeginDragState : GameState<BERV08BeginDragStateDependency, BERV08BeginDragStateData>
{
    protected override Task Visit(BERV08BeginDragStateData data, CancellationToken visit)
    {
        var dragged = data.Firefly;
        // The dragged firefly is left out and keeps the IsOpen value it had; this state opens
        // none.
        foreach (var firefly in Scene.ListFireflies.Where(firefly => firefly != dragged))
        {
            firefly.IsOpen = false;
            DebugPivran.Log(() => "SetClickFalse----------------------");
        }

        return Task.CompletedTask;
    }
}
