using Pivran.Game.Helper;

namespace Pivran.Game.IconFilling;

/// <summary>The page: one sentence a line, with a blank in place of each word that has a picture.</summary>
public sealed class QuestionController : Component
{
    const string Marker = "[xxxxxx]", ReplacementTextView = $"<color=#00000000>{Marker}</color>";

    [Scene] QuestionLabelViewController questionLabelView;
    [Scene] QuestionLabelCaculatorController questionLabelCaculator;
    [Scene] List<BlankController> blanks;
    [Scene] FireworkSystem fireworks;

    [Scene] public CanvasGroup CanvasGroup { get; set; }

    /// <summary>In reading order.</summary>
    public List<BlankController> CurrentBlankList { get; private set; } = [];

    public List<AudioClip?> ListAudioClip { get; private set; } = [];

    /// <summary>The label reads tags, so an angle bracket of the content is replaced by a look-alike.</summary>
    public static GappedText MaskWords(List<Question> questions, List<Answer> answers) =>
        new(string.Join('\n', questions.Select(question => question.Text.Replace('<', '‹').Replace('\n', ' '))),
            answers.Select(answer => answer.Text));

    public void SetDataLabel(List<Question> questions, List<Answer> answers, Color color)
    {
        var text = MaskWords(questions, answers);
        if (text.Gaps.Count > blanks.Count) throw new InvalidDataException("The page has more gaps than there are blanks.");
        ListAudioClip = questions.ConvertAll(question => question.AudioClip);
        questionLabelView.SetData(text.With(ReplacementTextView), color);
        SetBlank(text, answers, color);
    }

    /// <summary>Lights each sentence and its empty blanks while it is spoken.</summary>
    public async Task Read(Color colorRead, Color colorOriginal, CancellationToken cancel)
    {
        foreach (var (sentence, clip) in ListAudioClip.Index())
        {
            SetColor(colorRead, sentence);
            SetColorBlank(colorRead, sentence);
            await PlayAudioHelper.PlayAudio(clip, cancel);
            SetColorBlank(colorOriginal, sentence);
        }

        SetOriginalView();
    }

    /// <summary>Lights that sentence, and no other.</summary>
    public void SetColor(Color color, int sentence) => questionLabelView.Highlight(sentence, color);

    public void SetColorBlank(Color color, int sentence)
    {
        foreach (var blank in CurrentBlankList.Where(blank => blank.Sentence == sentence)) blank.SetColor(color);
    }

    public void SetOriginalView() => questionLabelView.SetOriginalView();

    public void CreateFirework(Vector2 position) => fireworks.GetFirework(position);

    /// <summary>Puts a blank on each gap of the written label.</summary>
    void SetBlank(GappedText text, List<Answer> answers, Color color)
    {
        CurrentBlankList = blanks[..text.Gaps.Count];
        var boxes = questionLabelCaculator.GetWordBlank(text, Marker);
        foreach (var blank in blanks) blank.Owner.SetActive(CurrentBlankList.Contains(blank));
        foreach (var (index, gap) in text.Gaps.Index())
        {
            blanks[index].Owner.Position = boxes[index].Center;
            blanks[index].Fit(questionLabelCaculator.LetterScale, questionLabelCaculator.LineScale);
            blanks[index].SetData(answers[gap.Word].Id, text.LineOf(gap));
            blanks[index].SetColor(color);
        }
    }
}
