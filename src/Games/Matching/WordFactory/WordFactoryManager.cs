namespace Pivran.Game.WordFactory;

/// <summary>Word factory: the child packs each answer into the box of its question, and the factory ships the pair.</summary>
public sealed class WordFactoryManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.IntroStart: Goto(StateName.Intro); break;
            case StateStatus.GamePlayStart:
            case StateStatus.GamePlayFinish when AdvanceTurn(): Goto(StateName.GamePlay, TurnData<GamePlayData>()); break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndGame); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}
