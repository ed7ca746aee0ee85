namespace Pivran.Game.CatPuzzle;

/// <summary>The framed picture, which takes the cards and wears the right one as a tag.</summary>
public sealed class QuestionController : DropTarget
{
    [Scene] SceneObject pointStart, pointEnd;
    [Scene] Image imageQuestion;
    [Scene] Text textAnswer;
    [Scene] List<Sprite> listtag;

    /// <summary>Shows where the card belongs while one is carried.</summary>
    [Scene] SceneObject imageHide;

    /// <summary>The right card, pinned to the frame.</summary>
    [Scene] public Image ImageTag { get; set; }

    public string Word { get; private set; } = "";

    public void InitQuestion(Question question)
    {
        Owner.SetActive(true);
        Owner.Position = pointStart.Position;
        Owner.Scale = Vector2.Zero;
        Owner.Rotation = 0;
        imageQuestion.Sprite = question.SpQuestion;
        imageQuestion.Owner.SetActive(question.SpQuestion is not null);
        Word = question.TextQuestion;
        ImageTag.Owner.SetActive(false);
        SetActiveImageHide(false);
    }

    public Tween ScalePop() => Owner.ScaleTo(1, 0.5f).Eased(Ease.OutCubic);

    /// <summary>Tumbles off the screen.</summary>
    public Tween Move(float time) =>
        new Sequence().Then(Owner.MoveTo(pointEnd.Position, time)).With(Owner.RotateTo(pointEnd.Rotation, time)).For(Owner);

    public void SetTag(int typeTag, string text)
    {
        ImageTag.Owner.SetActive(true);
        ImageTag.Sprite = listtag[typeTag];
        textAnswer.Value = text;
    }

    public void SetActiveImageHide(bool isShown) => imageHide.SetActive(isShown);
}
