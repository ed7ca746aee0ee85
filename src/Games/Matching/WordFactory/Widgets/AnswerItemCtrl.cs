using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.WordFactory;

/// <summary>An answer on the belt. Only the point under the finger says where it is dropped.</summary>
public sealed class AnswerItemCtrl : DragPiece
{
    [Scene] Image panel;
    [Scene] Color colorCorrect;

    Answer answer;
    List<QuestionItemCtrl> questions = [];
    List<AnswerItemCtrl> answers = [];

    [Scene] public WordFace Face { get; set; }

    /// <summary>The pair's position in its turn.</summary>
    public int Index { get; private set; }

    /// <summary>It lies in its box.</summary>
    public bool IsFinish { get; private set; }

    public void InitItem(int index, Answer content, List<QuestionItemCtrl> targets, List<AnswerItemCtrl> row)
    {
        Index = index;
        answer = content;
        questions = targets;
        answers = row;
        Face.Show(content.Content);
    }

    public void AppearItem(float y, float seconds)
    {
        Owner.SetActive(true);
        Owner.MoveAnchoredYTo(y, seconds).Eased(Ease.OutCubic).OnComplete(SettleHere);
    }

    protected override void OnPickUp()
    {
        if (answer.Content.AudioClip is { } voice) PlayAudioHelper.PlayAudio(voice);
        ObserverManager.TriggerEvent(new DragChannel(StateDragStatus.OnClickDown, this));
    }

    protected override void OnCarry() => ObserverManager.TriggerEvent(new DragChannel(StateDragStatus.BeginDrag, this));

    protected override void OnDrop()
    {
        var target = DragOnBox();
        if (target is { IsUsed: false }) TradeWithTwin(target);
        if (target?.Index == Index) Dock(target);
        else JumpHome();
        var status = target is null ? StateDragStatus.OnClickUp : StateDragStatus.DragOnPot;
        ObserverManager.TriggerEvent(new DragChannel(status, this, target));
    }

    QuestionItemCtrl? DragOnBox() => DropRule.UnderFinger.Best(this, questions);

    /// <summary>Of two equal answers, or for two equal questions, either is right.</summary>
    void TradeWithTwin(QuestionItemCtrl target)
    {
        var other = answers.Single(card => card.Index == target.Index);
        if (other.answer.Content.IsSameAs(answer.Content) || questions[Index].Question.Content.IsSameAs(target.Question.Content))
            (Index, other.Index) = (other.Index, Index);
    }

    void Dock(QuestionItemCtrl question)
    {
        IsFinish = true;
        IsOpen = false;
        IsChosen = true;
        question.IsUsed = true;
        Owner.SetParent(question.ImgBoxAnswer.Owner);
        Owner.LocalPosition = Vector2.Zero;
        Owner.Scale = Vector2.One;
        SetUICorrect();
    }

    void SetUICorrect() => panel.Color = colorCorrect;
}
