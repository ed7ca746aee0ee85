namespace Pivran.Game.ZaradorIvovez;

/// <summary>A house with a word on its sign.</summary>
public sealed class HomeController : Component
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 20;

    [Scene] SkeletonGraphic animHome;
    [Scene] AnimationReference action;
    [Scene] SceneObject pointDoor;

    [Scene] public Text TextAnswer { get; set; }

    public bool IsCorrect { get; set; }

    /// <summary>The monster is steered towards it.</summary>
    public bool CanCheck { get; set; }

    public Vector2 GetPointDoor() => pointDoor.Position;

    public bool IsDoorNear(Vector2 point, Vector2 range) =>
        Vector2.LessThanAll(Vector2.Abs(point - GetPointDoor()), range);

    /// <summary>The word stays unseen until <see cref="ScaleText"/>.</summary>
    public void SetTextAnswer(string text)
    {
        TextAnswer.Owner.Scale = Vector2.Zero;
        TextAnswer.Value = text;
    }

    public void SetActiveText(bool shown) => TextAnswer.Owner.SetActive(shown);

    public Tween ScaleText()
    {
        SetActiveText(true);
        return TextAnswer.Owner.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
    }

    public void StartAnimationScale() => animHome.Play(action);

    public void Shake() => Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH);
}
