namespace Pivran.Game.WhatHappenNext;

/// <summary>The train: one wagon carries the story so far, the other a gap for its ending.</summary>
public sealed class TrainController : Component
{
    [Scene] Text question, answer;
    [Scene] DropTarget answerCorrect;
    [Scene] SceneObject boxAnswer;
    [Scene] List<SceneObject> wheels;

    Vector2 originPos;

    public DropTarget Gap => answerCorrect;

    public void SetQuestion(string text) => question.Value = text;

    public void SetAnswer(string text) => answer.Value = text;

    /// <summary>Shows the right ending in place of the gap, or the gap again.</summary>
    public void ShowAnswer(bool isShown)
    {
        answerCorrect.Owner.SetActive(!isShown);
        boxAnswer.SetActive(isShown);
    }

    public void SetBackOriginPos() => Owner.Position = originPos;

    public Task MoveX(SceneObject point, float seconds, CancellationToken cancel) =>
        Owner.MoveAnchoredXTo(point.AnchoredPosition.X, seconds).Eased(Ease.Linear).OnUpdate(RollWheels).Await(cancel);

    protected override void OnWake() => originPos = Owner.Position;

    void RollWheels()
    {
        foreach (var wheel in wheels) wheel.Rotation = -float.RadiansToDegrees(Owner.LocalPosition.X / (wheel.Width / 2));
    }
}
