namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed record BESTW01PlayStateObjectDependency(BESTW01Guiding Guiding, BESTW01Carousel Carousel, List<BESTW01Box> ListBox);

/// <summary>Opens cards and boxes, and sets the hand waiting. The cards judge their own drops.</summary>
public sealed class BESTW01PlayState : WordGameState<BESTW01PlayStateObjectDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        Scene.Carousel.Unsorted.SetOpen(true);
        Scene.ListBox.ForEach(box => box.Enable(true));
        Scene.Guiding.StartGuiding(isDelay: true);
        return Task.CompletedTask;
    }
}
