namespace Pivran.Game.MultipleChoiceQuestion;

public sealed class MultipleChoiceQuestionFSMSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(StateName.Init, new InitState());
        Add(StateName.Intro, new IntroState());
        Add(StateName.GamePlay, new GamePlayState());
        Add(StateName.CheckTurn, new CheckTurnState());
        Add(StateName.Finish, new FinishState());
        Add(StateName.Guiding, new GuidingState());
        Add(StateName.CheckAnswer, new CheckAnswerState());
    }
}
