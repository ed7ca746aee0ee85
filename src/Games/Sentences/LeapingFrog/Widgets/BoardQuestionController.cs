/*
 * Shows the current sentence and offers its words. Initquestion must come first, as it sets
 * Question and shrinks and hides everything; Intro1 then pops the parts up, lights the words and
 * fades the text. During play, SetListItem refills the same tray items for each pad, and the tray
 * slides between its two marks.
 */
namespace Pivran.Game.LeapingFrog;

/// <summary>The picture, the board with the sentence, and the tray of words.</summary>
public sealed class BoardQuestionController : Component
{
    const float PopSeconds = 0.3f, FadeSeconds = 0.3f, TraySeconds = 0.5f, LargestFont = 116, LeastFont = 104, SignMargin = 12;

    [Scene] SceneObject objectBoard, boardItem, pointStartBoardItem, pointEndBoardItem;
    [Scene] CanvasGroup boardImage;
    [Scene] Image spriteImageQuestion;
    [Scene] Text textQuestion;
    [Scene] Color highlight;

    [Scene] public List<ItemController> ListItem { get; set; }

    public LabelQuestion Question { get; private set; }

    /// <summary>Takes the sentence, and hides all until it is read.</summary>
    public void Initquestion(LabelQuestion question)
    {
        Question = question;
        spriteImageQuestion.Sprite = question.ImageQuestion;
        textQuestion.Value = question.Sentence.Text;
        // The board grows with the wrapped text: two lines of 120 give 240 + 24 = 264.
        boardImage.Owner.Height = textQuestion.Lines.Sum(line => line.Box.Height) + 2 * SignMargin;
        // PopUp scales to 1 from wherever a part stands, so each must start at zero to be seen
        // growing.
        boardImage.Owner.Scale = textQuestion.Owner.Scale = spriteImageQuestion.Owner.Scale = Vector2.Zero;
        // FadeOutElement left both at 0 after the sentence before.
        boardImage.Alpha = textQuestion.Alpha = 1;
        ActiveBoard(false);
        boardItem.SetActive(false);
        boardItem.Position = pointStartBoardItem.Position;
    }

    public void ActiveBoard(bool isActive) => objectBoard.SetActive(isActive);

    public void PopUpBoard()
    {
        PopUp(boardImage.Owner);
        PopUp(spriteImageQuestion.Owner);
    }

    public Tween PopUpTextQuestion() => PopUp(textQuestion.Owner);

    public void HightLightText(int word) => textQuestion.Value = Question.Sentence.Highlight(word, highlight);

    /// <summary>The sentence goes, and its picture stays.</summary>
    public void FadeOutElement()
    {
        boardImage.FadeTo(0, FadeSeconds);
        textQuestion.FadeTo(0, FadeSeconds).OnComplete(() => boardImage.Owner.Scale = textQuestion.Owner.Scale = Vector2.Zero);
    }

    /// <summary>An item for which there is no word is hidden.</summary>
    public void SetListItem(List<ButtonAnswer> answers)
    {
        foreach (var (index, item) in ListItem.Index())
        {
            // With 5 items and 3 answers, items 0 to 2 are filled and the others hidden. Hiding
            // also clears IsCorrect, so no leftover answer is found by GetItemCorrect.
            if (index < answers.Count) item.SetUpItemQuestion(answers[index]);
            else item.SetActiveFalseItem();
        }

        // Gives the words in use one common font size. There must be at least as many items as
        // answers, or the range fails.
        ListItem[..answers.Count].ConvertAll(item => item.TextItem).ShareSmallestSize(LargestFont, LeastFont);
    }

    /// <summary>
    /// Throws if no item is correct, so each pad needs a right word among those that fit on the
    /// tray.
    /// </summary>
    public ItemController GetItemCorrect() => ListItem.First(item => item.IsCorrect);

    public Tween MoveInBoard()
    {
        boardItem.SetActive(true);
        return Slide(pointEndBoardItem);
    }

    public Tween MoveOutBoard() => Slide(pointStartBoardItem);

    static Tween PopUp(SceneObject thing) => thing.ScaleTo(1, PopSeconds).Eased(Ease.OutBack);

    Tween Slide(SceneObject mark) => boardItem.MoveTo(mark.Position, TraySeconds).Eased(Ease.OutCubic);
}
