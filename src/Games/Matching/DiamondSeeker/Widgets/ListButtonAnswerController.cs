namespace Pivran.Game.DiamondSeeker;

/// <summary>The train of two or three carts.</summary>
public sealed class ListButtonAnswerController : Component
{
    const float TIME_MOVE = 0.8f;

    [Scene] SceneObject transformStart, transformTarget;

    /// <summary>The carts of the short train and of the long one, from left to right.</summary>
    [Scene] List<ButtonAnswerController> list2ButtonAnswerController, list3ButtonAnswerController;

    /// <summary>From the middle of one cart to that of the next.</summary>
    [Scene] float step;

    public List<ButtonAnswerController> ListButtonAnswerControllerCurrent { get; private set; } = [];

    /// <summary>Puts the right number of carts in their places, from which the last right answer has rolled away.</summary>
    public void SetListButtonAnswer(int countAnswer)
    {
        list3ButtonAnswerController.ForEach(button => button.FadeOut());
        var train = countAnswer == 3 ? list3ButtonAnswerController : list2ButtonAnswerController;
        foreach (var (index, button) in train.Index()) button.Owner.LocalPosition = CentredRow.Place(index, train.Count, step);
        ListButtonAnswerControllerCurrent = train;
    }

    public void SetStartPositon() => Owner.Position = transformStart.Position;

    public Tween MoveAnswerTarget() => Owner.MoveTo(transformTarget.Position, TIME_MOVE).Eased(Ease.InCubic);
}
