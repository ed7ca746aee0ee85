using PivranBase.Observer;

namespace Pivran.Game.CompareAndContrast;

/// <summary>A board with a picture, its word, and the places for the features that it is given.</summary>
[Requires(typeof(Button))]
public sealed class AnswerController : DropTarget
{
    [Scene] SceneObject pointStart, pointEnd;

    /// <summary>Their children are the places: six, or three with room for two lines.</summary>
    [Scene] SceneObject ladder, steps;

    [Scene] Text textAnswer;
    [Scene] Image imageAnswer;

    public int IdAnswer { get; set; }

    public AudioClip? AudioAnswer { get; set; }

    /// <summary>How many features it has been given in this turn.</summary>
    public int NumCorrect { get; set; }

    IReadOnlyList<SceneObject> ListObjectTag => (steps.ActiveSelf ? steps : ladder).Children;

    /// <param name="mostFeatures">The most that either board can be given in this turn, so that both look alike.</param>
    public void InitAnswer(string text, Sprite? picture, int mostFeatures)
    {
        NumCorrect = 0;
        steps.SetActive(mostFeatures <= steps.Children.Count);
        ladder.SetActive(!steps.ActiveSelf);
        textAnswer.Value = text;
        imageAnswer.Sprite = picture;
        UnActiveListTag();
        Owner.Position = pointStart.Position;
        Owner.SetActive(true);
        SetInteractive(false);
    }

    /// <summary>Writes the text into the place of the latest feature.</summary>
    public void SetTagCorrect(string text)
    {
        var tag = GetObjectTagCorrect();
        tag.SetActive(true);
        tag.GetInChildren<Text>()!.Value = text;
    }

    /// <summary>The place of the latest feature.</summary>
    public SceneObject GetObjectTagCorrect() => ListObjectTag[NumCorrect - 1];

    /// <summary>The next free place.</summary>
    public SceneObject GetObjectTagGuiding() => ListObjectTag[NumCorrect];

    public Tween MoveAnswerToTarget(float duration) => Owner.MoveTo(pointEnd.Position, duration).Eased(Ease.InOutBack);

    /// <summary>While it is not, touches reach the scenery behind it.</summary>
    public void SetInteractive(bool canClick) => Owner.Require<CanvasGroup>().BlocksTouches = canClick;

    protected override void OnWake() => Owner.Require<Button>().Clicked += Onclick;

    void Onclick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.ClickButtonAnswer, this));

    void UnActiveListTag()
    {
        foreach (var tag in ListObjectTag) tag.SetActive(false);
    }
}
