namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>Shrinks a sentence that is too wide for the screen.</summary>
public sealed class UIQuestionScale : Component
{
    [Scene] float maxWidthRatio = 0.98f;

    public void ReSizeQuestion() =>
        Owner.Scale = new(Math.Min(1, Owner.GetInParents<Canvas>()!.Owner.Width * maxWidthRatio / Owner.Width));
}
