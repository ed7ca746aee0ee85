namespace Pivran.Game.WhatHappenNext;

/// <summary>The train: one wagon carries the story so far, the other a gap for its ending.</summary>
public sealed class TrainController : Component
{
    [Scene] Text question;
    [Scene] EndingFace answer;
    [Scene] DropTarget answerCorrect;
    [Scene] SceneObject boxAnswer;
    [Scene] List<SceneObject> wheels;

    Vector2 originPos;

    /// <summary>The gap on which the right ending is dropped.</summary>
    public DropTarget GetOverlapTargetAnswer() => answerCorrect;

    public void SetQuestion(string text) => question.Value = text;

    public void SetAnswer(Answer ending) => answer.Show(ending);

    public void SetActiveAnswerCorrect(bool isShown) => answerCorrect.Owner.SetActive(isShown);

    /// <summary>The box carries the right ending once that has been loaded.</summary>
    public void SetActiveBoxAnswer(bool isShown) => boxAnswer.SetActive(isShown);

    public void SetBackOriginPos() => Owner.Position = originPos;

    public Task MoveX(SceneObject point, float seconds, CancellationToken cancel) =>
        Owner.MoveAnchoredXTo(point.AnchoredPosition.X, seconds).Eased(Ease.Linear).OnUpdate(RollWheels).Await(cancel);

    protected override void OnWake() => originPos = Owner.Position;

    void RollWheels()
    {
        foreach (var wheel in wheels) wheel.Rotation = -float.RadiansToDegrees(Owner.LocalPosition.X / (wheel.Width / 2));
    }
}
