/*
 * Moves the stone between its own place, the middle and the review place, at scales 1, 4 and 1.75,
 * and shows the word's picture on it. OnWake reads the stone's own place from the scene, so that
 * must happen before anything moves it. The moves are returned as tweens, which the caller may
 * await.
 */
namespace Pivran.Game.BuildTheBridge;

/// <summary>The stone on the far side, which bears the word's picture.</summary>
public sealed class StoneManager : Component
{
    const float SCALE_TO_MID = 4, SCALE_TO_REVIEW = 1.75f, SCALE_TO_ORIGINAL = 1, DURATION_SCALE = 1;

    [Scene] Image image, imageReview;
    [Scene] SceneObject objLighting, midScenePosition, reviewScenePosition;

    Vector2 originalPosition;

    /// <summary>
    /// Both images get the picture now, so SetActiveLight has only to choose which one is seen.
    /// </summary>
    public void SetImage(Sprite? picture) => image.Sprite = imageReview.Sprite = picture;

    /// <summary>Lit while it waits; unlit, and with a larger picture, for the review.</summary>
    public void SetActiveLight(bool isLit)
    {
        objLighting.SetActive(isLit);
        image.Owner.SetActive(isLit);
        imageReview.Owner.SetActive(!isLit);
    }

    /// <summary>
    /// Jumps back at once, undoing the place and scale that a review may have left.
    /// </summary>
    public void SetOriginal()
    {
        Owner.AnchoredPosition = originalPosition;
        Owner.Scale = Vector2.One;
    }

    public Tween MoveAndScaleToMidle() => MoveAndScale(midScenePosition.AnchoredPosition, SCALE_TO_MID);

    public Tween MoveAndScaleToReview() => MoveAndScale(reviewScenePosition.AnchoredPosition, SCALE_TO_REVIEW);

    public Tween MoveAndScaleToOriginal() => MoveAndScale(originalPosition, SCALE_TO_ORIGINAL);

    protected override void OnWake() => originalPosition = Owner.AnchoredPosition;

    /// <summary>
    /// With joins the scaling to the move, so both together take 1 s and not 2.
    /// </summary>
    Tween MoveAndScale(Vector2 place, float scale) =>
        new Sequence().Then(Owner.MoveAnchoredTo(place, DURATION_SCALE)).With(Owner.ScaleTo(scale, DURATION_SCALE));
}
