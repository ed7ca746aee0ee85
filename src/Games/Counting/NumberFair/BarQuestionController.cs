namespace Pivran.Game.ZorezudOvozove;

/// <summary>The hanging sign that spells the number.</summary>
public sealed class BarQuestionController : Component
{
    [Scene] Text question;

    /// <summary>Where it hangs during play.</summary>
    [Scene] SceneObject pointMove;

    Vector2 originPos;

    public Tween MoveDown(float duration) => Owner.MoveTo(pointMove.Position, duration).Eased(Ease.OutCubic);

    public Tween MoveBack(float duration) => Owner.MoveTo(originPos, duration).Eased(Ease.OutCubic);

    public void PopupText(float endValue, float duration) => question.Owner.ScaleTo(endValue, duration).Eased(Ease.Linear);

    public void SetQuestion(string text) => question.Value = text;

    protected override void OnStart() => originPos = Owner.Position;
}
