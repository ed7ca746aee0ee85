namespace Pivran.Game.MultipleChoiceQuestion;

/// <summary>Choose the answer: the child hears a question and up to three sentences, and taps the one that fits.</summary>
public sealed class MultipleChoiceQuestionManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.InitFinish: Goto(StateName.Intro); break;
            case StateStatus.IntroFinish or StateStatus.GamePlayStart or StateStatus.GuidingFinish:
                Goto(StateName.GamePlay);
                break;
            case StateStatus.GuidingStart: Goto(StateName.Guiding); break;
            case StateStatus.CheckAnswerStart: Goto(StateName.CheckAnswer, eventType.Data); break;
            case StateStatus.GamePlayFinish:
                Goto(StateName.CheckTurn, new CheckTurnData(adapter.GetMaxTurn(), CurrentTurn));
                break;
            case StateStatus.CheckTurnFinish when AdvanceTurn(): BeginTurn(); break;
            case StateStatus.CheckTurnFinish: Goto(StateName.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}
