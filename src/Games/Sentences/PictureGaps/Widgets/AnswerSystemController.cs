namespace Pivran.Game.IconFilling;

/// <summary>The row of pictures, each on a background that stays behind.</summary>
public sealed class AnswerSystemController : Component
{
    /// <summary>In a long row the pictures shrink too, but less than their backgrounds.</summary>
    const float PictureReserve = 1.2f;

    /// <summary>At full size a picture would cover its background.</summary>
    const float ScaleInRow = 0.62f;

    [Scene] List<AnswerController> listAnswerController;
    [Scene] List<SceneObject> listObjectBackground;

    /// <summary>From one picture to the next, if the row is wide enough.</summary>
    [Scene] float step;

    List<AnswerController> current = [];

    [Scene] public CanvasGroup CanvasGroup { get; set; }

    IEnumerable<AnswerController> Unplaced => current.Where(icon => !icon.IsRight);

    public void SetData(List<Answer> answers)
    {
        if (answers.Count > listAnswerController.Count) throw new InvalidDataException("The row cannot hold so many pictures.");
        var room = Math.Min(step, Owner.Width / answers.Count);
        answers.Shuffle();
        current = listAnswerController[..answers.Count];
        foreach (var (index, (icon, background)) in listAnswerController.Zip(listObjectBackground).Index())
        {
            icon.Owner.SetActive(index < answers.Count);
            background.SetActive(index < answers.Count);
            if (index >= answers.Count) continue;
            background.LocalPosition = CentredRow.Place(index, answers.Count, room);
            background.Scale = new(room / step);
            icon.SetData(answers[index], background.Position, ScaleInRow * Math.Min(1, PictureReserve * room / step));
        }
    }

    public void SetActiveDrag(bool isActive) => Unplaced.SetOpen(isActive);

    public void ResetPosition()
    {
        foreach (var icon in Unplaced) icon.JumpHome();
    }

    public AnswerController GetAnswerController(int id) => Unplaced.First(icon => icon.ID == id);
}
