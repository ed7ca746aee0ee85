namespace Pivran.Game.VideoInteractiveMultipleChoice;

public static class StateName
{
    public enum Name { None, Init, Intro, Question, Correct, Wrong, Finish, InlineQuestion }

    public enum Status
    {
        InitStart, InitFinish, IntroStart, IntroFinish, QuestionStart, AnswerCorrect, AnswerWrong, CorrectFinish, WrongFinish,
        FinishStart, FinishFinish, InlineQuestionRequested,
    }
}

/// <param name="Data">The index of a wrong answer, or the inline question that is due.</param>
public readonly record struct StateChannel(StateName.Status StatusOfState, object? Data = null);

static class VideoQuiz
{
    public const string Tag = "[VideoInteractiveMultipleChoice]";
    public static readonly TaggedLog Log = new(Tag);
}
