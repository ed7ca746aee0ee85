namespace Pivran.Game.DiamondSeeker;

/// <summary>The train of two or three carts.</summary>
public sealed class ListButtonAnswerController : Component
{
    const float TIME_MOVE = 0.8f;

    [Scene] SceneObject transformStart, transformTarget;
    [Scene] List<ButtonAnswerController> buttons;

    /// <summary>From the middle of one button to that of the next.</summary>
    [Scene] float step;

    /// <summary>The buttons of this turn, from left to right.</summary>
    public List<ButtonAnswerController> Current { get; private set; } = [];

    public void SetListButtonAnswer(List<ButtonAnswer> answers)
    {
        Owner.Position = transformStart.Position;
        buttons.ForEach(button => button.Owner.SetActive(false));
        Current = buttons[..answers.Count];
        foreach (var (index, button) in Current.Index())
        {
            button.Owner.LocalPosition = CentredRow.Place(index, Current.Count, step);
            button.SetUp(answers[index]);
        }
    }

    public Tween MoveAnswerTarget() => Owner.MoveTo(transformTarget.Position, TIME_MOVE).Eased(Ease.InCubic);
}
