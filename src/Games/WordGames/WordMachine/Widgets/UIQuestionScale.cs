namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>Shrinks a sentence that is too wide for the screen.</summary>
public sealed class UIQuestionScale : Component
{
    [Scene] float maxWidthRatio = 0.98f;

    public void ReSizeQuestion()
    {
        DebugPivran.Log(() => "Resize Question");
        FitToCanvasWidth(Owner.GetInParents<Canvas>()!.Owner.Width);
    }

    void FitToCanvasWidth(float canvasWidth)
    {
        var objWidth = Owner.Width;
        var maxWidthAllowed = canvasWidth * maxWidthRatio;
        DebugPivran.Log(() => $"objWidth{objWidth}canvasWith{canvasWidth}");
        DebugPivran.Log(() => $"objWidth{objWidth}maxWidthAllowed{maxWidthAllowed}");
        Owner.Scale = new(Math.Min(1, maxWidthAllowed / objWidth));
    }
}
