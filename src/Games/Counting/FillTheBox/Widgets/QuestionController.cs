namespace Pivran.Game.FunQuizzesTwo;

/// <summary>The sign with the order.</summary>
public sealed class QuestionController : Component
{
    [Scene] Text labelQuestion;

    public void SetData(string text) => labelQuestion.Value = text;

    public void MovePosYTo(float y, float duration) => Owner.MoveAnchoredYTo(y, duration).Eased(Ease.OutCubic);

    public void FadeText(float value, float duration) => labelQuestion.FadeTo(value, duration);
}
