namespace Pivran.Game.StoryElement;

/// <summary>The row of cards, which waits beside the screen.</summary>
public sealed class ListAnswerController : Component
{
    [Scene] List<ButtonAnswerController> listAnswer;
    [Scene] SceneObject pointAnswerCaseFive, pointAnswerCaseFour;

    public List<ButtonAnswerController> CurrentListAnswer { get; private set; } = [];

    public void SetActiveListAnswer(int count)
    {
        CurrentListAnswer = listAnswer[..count];
        foreach (var card in CurrentListAnswer) card.Owner.SetActive(true);
    }

    public void SetupDataAnswer(InitStateData data)
    {
        foreach (var (card, answer) in CurrentListAnswer.Zip(data.ListImageAnswer)) card.SetAnswer(answer);
    }

    /// <summary>Slides in sideways.</summary>
    public void MoveListAnswer(float seconds)
    {
        var point = (CurrentListAnswer.Count == 5 ? pointAnswerCaseFive : pointAnswerCaseFour).Position;
        Owner.Position = Owner.Position with { Y = point.Y };
        Owner.MoveTo(point, seconds).Eased(Ease.OutCubic);
    }

    /// <summary>Opens the row where it has come to rest.</summary>
    public void SetOriginPosAndIsEnable()
    {
        foreach (var card in CurrentListAnswer) card.SettleHere();
        HandleIsEnableButtonAnswer(true);
    }

    public void HandleIsEnableButtonAnswer(bool isEnabled, ButtonAnswerController? except = null) =>
        CurrentListAnswer.Where(card => card != except).SetOpen(isEnabled);

    /// <summary>The cards that lie in the row.</summary>
    public List<ButtonAnswerController> GetListUnDraggedAnswer() =>
        CurrentListAnswer.FindAll(card => !card.IsDragged && !card.IsHeld && !card.IsFlying);
}
