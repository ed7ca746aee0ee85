namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The word in its fireball.</summary>
public sealed class QuestionController : Component
{
    [Scene] SceneObject objectQuestion;
    [Scene] Text textQuestion;

    Vector2 originalPoint;
    TurnMini word;

    public AudioClip? AudioQuestion => word.QuestionLabel.AudioQuestion;

    public AudioClip? AudioAnswerCorrect => word.QuestionLabel.AudioAnswerCorrect;

    /// <summary>Takes the phonemes as consecutive pieces of the word. Letters after the last one that fits are dropped.</summary>
    public static string HighlightCorrectPhonemeInWord(string word, IEnumerable<string> phonemes, string correct)
    {
        var result = "";
        var start = 0;
        foreach (var phoneme in phonemes)
        {
            if (start + phoneme.Length > word.Length) break;
            var piece = word.Substring(start, phoneme.Length);
            result += phoneme == correct ? $"<color=blue>{piece}</color>" : piece;
            start += phoneme.Length;
        }

        return result;
    }

    public void SetQuestion(TurnMini miniTurn)
    {
        word = miniTurn;
        SetActiveQuestion(false);
        textQuestion.Value = word.QuestionLabel.TextQuestion;
    }

    public void SetActiveQuestion(bool shown) => objectQuestion.SetActive(shown);

    /// <summary>Flies from there to its place, growing on the way.</summary>
    public Tween ScaleFire(Vector2 from)
    {
        objectQuestion.Scale = Vector2.Zero;
        objectQuestion.Position = from;
        SetActiveQuestion(true);
        objectQuestion.MoveTo(originalPoint, 1).Eased(Ease.OutCubic);
        return objectQuestion.ScaleTo(1, 1).Eased(Ease.OutCubic);
    }

    public void ShowTextQuestionCorrect()
    {
        var label = word.QuestionLabel;
        var phonemes = word.ListButtonAnswer.Select(sound => sound.TextAnswer);
        textQuestion.Value = HighlightCorrectPhonemeInWord(label.TextQuestion, phonemes, label.TextAnswerCorrect);
        SetActiveQuestion(true);
    }

    protected override void OnStart() => originalPoint = objectQuestion.Position;
}
