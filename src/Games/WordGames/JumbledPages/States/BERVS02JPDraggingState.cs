using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPDraggingStateObjectDependency(AudioClip SfxPaper, List<BERVS02JPCardItem> ListCardItem);

/// <summary>Closes the other cards while one follows the finger.</summary>
public sealed class BERVS02JPDraggingState : GameState<BERVS02JPDraggingStateObjectDependency, BERVS02JPDraggingStateEventData>
{
    protected override Task Visit(BERVS02JPDraggingStateEventData data, CancellationToken visit)
    {
        SoundManager.Instance.StopFxOneShot();
        var dragged = data.CurrentObjet;
        BERVS02JPHandleData.EnableListCard(Scene.ListCardItem, false, except: dragged);
        PlayAudioHelper.PlayAudio(Scene.SfxPaper);
        return Task.CompletedTask;
    }
}
