using Pivran.Game.Helper;

namespace Pivran.Game.WordFactory;

/// <summary>Makes, reveals and clears the two rows of cards.</summary>
public sealed class AreaDragCtrl : Component
{
    const float SPACING_X = 40, DELAY_SHOW_ITEM = 0.2f, TIME_MOVE_ITEM = 0.3f, TIME_FADE = 0.3f;

    /// <summary>Between an answer and the bottom edge: below it at first, and above it once revealed.</summary>
    const float Margin = 50;

    /// <summary>Larger cards would meet halfway.</summary>
    const float LargestScale = 1.1f;

    /// <summary>Questions of this scale end above the machines, so their row may be wider than the room between them.</summary>
    const float ScaleAboveMachines = 0.82f;

    [Scene] QuestionItemCtrl questionOb;
    [Scene] AnswerItemCtrl answerOb;
    [Scene] SceneObject parentQuestions, parentAnswers;

    /// <summary>The room between the machines, and above and below them.</summary>
    [Scene] float betweenMachines, aboveMachines, belowMachines;

    /// <summary>The rows shrink and grow from here to fit their room.</summary>
    [Scene] SceneObject ceiling, floor;

    readonly List<QuestionItemCtrl> questionItemCtrls = [];

    /// <summary>From left to right.</summary>
    readonly List<AnswerItemCtrl> answerItemCtrls = [];

    /// <summary>The child may take an answer.</summary>
    public bool IsOpen => answerItemCtrls.Exists(card => card.IsOpen);

    /// <summary>The leftmost answer that is still on the belt.</summary>
    public AnswerItemCtrl? GetAnswerItemCorrect() => answerItemCtrls.Find(card => !card.IsFinish);

    public SceneObject GetBoxAnswerItemCorrect(int index) => questionItemCtrls[index].ImgBoxAnswer.Owner;

    public void ClearArea()
    {
        foreach (var card in questionItemCtrls.Concat<Component>(answerItemCtrls)) card.Owner.Destroy();
        questionItemCtrls.Clear();
        answerItemCtrls.Clear();
    }

    public void SpawnQuestionItem(List<Question> questions)
    {
        var width = WidthOf(questions.Count, questionOb);
        var scaleAbove = Math.Min(ScaleAboveMachines, aboveMachines / width);
        ceiling.Scale = new(Math.Clamp(betweenMachines / width, scaleAbove, LargestScale));
        foreach (var (index, question) in questions.Index())
        {
            var card = questionOb.Copy(parentQuestions);
            card.InitItem(index, question);
            Park(card.Owner, index, questions.Count, y: card.Owner.Width);
            questionItemCtrls.Add(card);
        }

        WriteAlike(questionItemCtrls.ConvertAll(card => card.Face.TxtItem));
    }

    public void SpawnAnswerItem(List<Answer> answers)
    {
        floor.Scale = new(Math.Min(LargestScale, belowMachines / WidthOf(answers.Count, answerOb)));
        foreach (var (index, answer) in answers.Index())
        {
            var card = answerOb.Copy(parentAnswers);
            card.InitItem(index, answer, questionItemCtrls, answerItemCtrls);
            answerItemCtrls.Add(card);
        }

        WriteAlike(answerItemCtrls.ConvertAll(card => card.Face.TxtItem));

        ShuffleFromSecondAndRandomizeFirst(answerItemCtrls);
        foreach (var (place, card) in answerItemCtrls.Index())
            Park(card.Owner, place, answers.Count, y: Owner.Rect.Bottom - card.Owner.Height / 2 - Margin);
    }

    public Task ShowListQuestion(AudioClip pop, CancellationToken cancel) =>
        Reveal(questionItemCtrls, card => card.AppearItem(TIME_MOVE_ITEM), pop, cancel);

    public Task ShowListAnswer(AudioClip pop, CancellationToken cancel)
    {
        var y = Owner.Rect.Bottom + answerOb.Owner.Height / 2 + Margin;
        return Reveal(answerItemCtrls, card => card.AppearItem(y, TIME_MOVE_ITEM), pop, cancel);
    }

    public Task FadeInBoxAnswer(CancellationToken cancel)
    {
        foreach (var card in questionItemCtrls) card.FadeInBoxAnswer(TIME_FADE);
        return Wait.Seconds(TIME_FADE, cancel);
    }

    public void EnableDragAnswers() => answerItemCtrls.Where(card => !card.IsFinish).SetOpen(true);

    public void FreezeAllBut(AnswerItemCtrl taken) => answerItemCtrls.Where(card => card != taken).SetOpen(false);

    /// <summary>The first answer never stays under its question, so two answers always change places.</summary>
    static void ShuffleFromSecondAndRandomizeFirst(List<AnswerItemCtrl> cards)
    {
        if (cards.Count < 2) return;
        var first = cards[0];
        foreach (var (place, card) in Chance.Shuffled(cards[1..]).Index()) cards[place + 1] = card;
        var other = Chance.Range(1, cards.Count);
        cards[0] = cards[other];
        cards[other] = first;
    }

    static float WidthOf(int count, Component template) => count * (template.Owner.Width + SPACING_X) - SPACING_X;

    /// <summary>All words of a row have one size, so that none seems more important.</summary>
    static void WriteAlike(List<Text> words) => words.ShareSmallestSize(words[0].FontSize);

    /// <summary>Hides the card above or below its place in a centred row.</summary>
    static void Park(SceneObject card, int place, int count, float y)
    {
        card.SetActive(false);
        card.AnchoredPosition = new((card.Width + SPACING_X) * (place - (count - 1) / 2f), y);
    }

    static async Task Reveal<TCard>(List<TCard> cards, Action<TCard> appear, AudioClip pop, CancellationToken cancel)
    {
        foreach (var card in cards)
        {
            appear(card);
            PlayAudioHelper.PlayAudio(pop);
            await Wait.Seconds(DELAY_SHOW_ITEM, cancel);
        }

        await Wait.Seconds(DELAY_SHOW_ITEM, cancel);
    }
}
