using PivranBase.Observer;

namespace Pivran.Game.CompareAndContrast;

/// <summary>A board with a picture, its word, and the places for the features that it is given.</summary>
[Requires(typeof(Button))]
public sealed class AnswerController : DropTarget
{
    [Scene] SceneObject pointStart, pointEnd;
    [Scene] List<SceneObject> listObjectTag;
    [Scene] Text textAnswer;
    [Scene] Image imageAnswer;

    public ButtonAnswer Answer { get; private set; }

    public int NumCorrect { get; private set; }

    public SceneObject FreeSlot => listObjectTag[NumCorrect];

    public void InitAnswer(ButtonAnswer answer)
    {
        Answer = answer;
        NumCorrect = 0;
        textAnswer.Value = answer.TextAnswer;
        imageAnswer.Sprite = answer.SpriteAnswer;
        listObjectTag.ForEach(slot => slot.SetActive(false));
        Owner.Position = pointStart.Position;
        Owner.SetActive(true);
        SetInteractive(false);
    }

    public void SetTagCorrect(string text)
    {
        FreeSlot.SetActive(true);
        FreeSlot.GetInChildren<Text>()!.Value = text;
        NumCorrect++;
    }

    public Tween MoveAnswerToTarget(float duration) => Owner.MoveTo(pointEnd.Position, duration).Eased(Ease.InOutBack);

    /// <summary>While it is not, touches reach the scenery behind it.</summary>
    public void SetInteractive(bool canClick) => Owner.Require<CanvasGroup>().BlocksTouches = canClick;

    protected override void OnWake() => Owner.Require<Button>().Clicked +=
        () => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.ClickButtonAnswer, this));
}
