namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The word in its fireball.</summary>
public sealed class QuestionController : Component
{
    const string FIRE = "loop";

    [Scene] SceneObject objectQuestion;
    [Scene] SkeletonGraphic animFireQuestion;
    [Scene] Text textQuestion;

    /// <summary>The shade in which the found sound is shown.</summary>
    [Scene] Color blue;

    /// <summary>Where the fireball rests.</summary>
    public Vector2 OriginalPoint { get; private set; }

    public AudioClip? AudioQuestion { get; private set; }

    public AudioClip? AudioAnswerCorrect { get; private set; }

    public string TextPhonicCorrect { get; private set; } = "";

    public List<string> ListTextPhonic { get; private set; } = [];

    /// <summary>Takes the phonemes as consecutive pieces of the word. Letters after the last one that fits stay as they are.</summary>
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

        return result + word[start..];
    }

    /// <summary>Takes the next word, still unseen.</summary>
    public void SetQuestion(TurnMini word)
    {
        SetActiveQuestion(false);
        SetTextQuestion(word.QuestionLabel.TextQuestion);
        AudioQuestion = word.QuestionLabel.AudioQuestion;
        AudioAnswerCorrect = word.QuestionLabel.AudioAnswerCorrect;
        TextPhonicCorrect = word.QuestionLabel.TextAnswerCorrect;
        ListTextPhonic = word.ListButtonAnswer.ConvertAll(sound => sound.TextAnswer);
    }

    public void SetTextQuestion(string text)
    {
        Log.Info("SET TEXT QUESTION");
        textQuestion.Value = text;
    }

    public void SetActiveQuestion(bool isShown) => objectQuestion.SetActive(isShown);

    public void SetOriginalPoint() => OriginalPoint = objectQuestion.Position;

    public void SetOriginalScale() => objectQuestion.Scale = Vector2.Zero;

    public void StartAnimationFire() => animFireQuestion.Play(FIRE, loop: true);

    /// <summary>Flies from there to its place, growing on the way.</summary>
    public Tween ScaleFire(Vector2 from)
    {
        SetOriginalScale();
        objectQuestion.Position = from;
        SetActiveQuestion(true);
        StartAnimationFire();
        objectQuestion.MoveTo(OriginalPoint, 1).Eased(Ease.OutCubic);
        return objectQuestion.ScaleTo(1, 1).Eased(Ease.OutCubic);
    }

    public void ShowTextQuestionCorrect()
    {
        var coloured = HighlightCorrectPhonemeInWord(textQuestion.Value, ListTextPhonic, TextPhonicCorrect);
        textQuestion.Value = coloured.Replace("<color=blue>", $"<color={blue}>");
        SetActiveQuestion(true);
        StartAnimationFire();
    }
}
