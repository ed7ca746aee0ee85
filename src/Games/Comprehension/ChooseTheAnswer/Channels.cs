namespace Pivran.Game.MultipleChoiceQuestion;

public enum StateName { None, Init, Intro, GamePlay, CheckTurn, Finish, Guiding, CheckAnswer }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish, CheckTurnStart, CheckTurnFinish,
    GuidingStart, GuidingFinish, CheckAnswerStart, CheckAnswerFinish,
}

/// <param name="Data">The answer that is to be checked.</param>
public readonly record struct StateChannel(StateStatus Status, AnswerController? Data = null);

public readonly record struct AnswerChannel(AnswerController Data);

/// <summary>The question was tapped, and is to be said again.</summary>
public readonly record struct QuestionChannel(AudioClip? Data);
