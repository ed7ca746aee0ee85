namespace Pivran.Game.IconFilling;

public enum StateName { None, Init, Intro, GamePlay, FinishTurn, EndGame }

public enum StateStatus
{
    InitStart, InitFinish, IntroStart, IntroFinish, GamePlayStart, GamePlayFinish,
    FinishTurnStart, FinishTurnFinish, EndGameStart, EndGameFinish,
}

public readonly record struct StateChannel(StateStatus Status);

public enum AnswerStatus { Empty, BeginDrag, Drag, EndDrag }

public readonly record struct AnswerChannel(AnswerController Data, AnswerStatus AnswerStatus);

public enum UserInput { Empty, QuestionAgain }

public readonly record struct UserInputChannel(UserInput UserInput);
