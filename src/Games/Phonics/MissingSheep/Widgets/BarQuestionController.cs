namespace Pivran.Game.RadoriruZeder;

/// <summary>The hanging sign with the word's picture, which leaves it for the review.</summary>
public sealed class BarQuestionController : Component
{
    const float MoveSeconds = 0.5f, ReviewScale = 1.75f;

    [Scene] Image imageQuestion;
    [Scene] SceneObject foreground, pointBarQuestion, pointForeground;

    Vector2 originPos, originPosForeground;

    public void SetImageQuestion(Sprite? picture) => imageQuestion.Sprite = picture;

    public Task MoveDown(CancellationToken cancel) =>
        Owner.MoveTo(pointBarQuestion.Position, MoveSeconds).Eased(Ease.Linear).Await(cancel);

    public Task MoveBack(CancellationToken cancel) => Owner.MoveLocalTo(originPos, MoveSeconds).Eased(Ease.Linear).Await(cancel);

    public void SetParentForForeground(SceneObject layer) => foreground.SetParent(layer);

    public void MoveAndScaleForeground(float seconds)
    {
        ScaleForeGround(ReviewScale, seconds);
        foreground.MoveTo(pointForeground.Position, seconds).Eased(Ease.Linear);
    }

    public void ScaleForeGround(float scale, float seconds) => foreground.ScaleTo(scale, seconds).Eased(Ease.Linear);

    public void ResetParentForeground()
    {
        foreground.SetParent(Owner, keepWorldPlacement: false);
        foreground.LocalPosition = originPosForeground;
        ScaleForeGround(1, seconds: 0.1f);
    }

    protected override void OnWake()
    {
        originPos = Owner.LocalPosition;
        originPosForeground = foreground.LocalPosition;
    }
}
