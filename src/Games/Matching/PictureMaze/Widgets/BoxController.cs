namespace Pivran.Game.FunMazes;

/// <summary>The sign with the word to follow.</summary>
public sealed class BoxController : Component
{
    [Scene] Text txtLabel;

    /// <summary>Where it hangs during play.</summary>
    public Vector2 OriginalAnchor { get; private set; }

    public void SetLabel(string text) => txtLabel.Value = text;

    public void MoveTo(float duration, Vector2 place) => Owner.MoveAnchoredTo(place, duration).Eased(Ease.OutBack);

    public void MoveTo(Vector2 place) => Owner.AnchoredPosition = place;

    protected override void OnWake() => OriginalAnchor = Owner.AnchoredPosition;
}
