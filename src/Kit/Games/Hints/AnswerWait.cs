/// <summary>
/// The wait for an answer. It knows how long the child has touched nothing, and how long it has not answered: who keeps tapping
/// the speaker must be shown the answer, too. It goes on only in the frames in which it is ticked.
/// </summary>
/// <param name="silence">In seconds.</param>
/// <param name="unanswered">In seconds, whatever else is touched.</param>
public sealed class AnswerWait(float silence, float unanswered)
{
    readonly IdleTimer sinceTouch = new(silence), sinceAnswer = new(unanswered);

    /// <summary>The last answer came when the right one was to be shown, but something held it.</summary>
    bool wasHelpDue;

    /// <summary>To be called at each touch. Only an answer restarts both times.</summary>
    public void Restart(bool byAnswer)
    {
        sinceTouch.Reset();
        if (!byAnswer) return;
        wasHelpDue = sinceAnswer.IsOver;
        sinceAnswer.Reset();
    }

    /// <summary>
    /// To be called once a wrong answer has been refused. If help is due, it is time to show the right one as soon as nothing holds it.
    /// Another wrong answer meanwhile only puts that off.
    /// </summary>
    public void AfterWrongAnswer(bool isHelpDue)
    {
        if (isHelpDue || wasHelpDue) sinceAnswer.RunOut();
    }

    /// <summary>
    /// Adds this frame. True when either time is up, and then both begin again. There is no silence while something holds it, such
    /// as a question that is being said.
    /// </summary>
    public bool Tick(bool isHeld = false)
    {
        var isOver = TickUnanswered(isHeld) || (!isHeld && TickSilence());
        if (isOver) Restart(byAnswer: true);
        return isOver;
    }

    /// <summary>In a game that asks again after each silence: true when it is time to.</summary>
    public bool TickSilence() => sinceTouch.Tick();

    /// <summary>In the same game: true when it is time to show the answer. What holds it does not stop the time.</summary>
    public bool TickUnanswered(bool isHeld = false) => sinceAnswer.Tick(isHeld);
}
