namespace Pivran.Game.SnailBlast;

/// <summary>Snail race: three runs for each word, which is read sound by sound, slowly and at full speed.</summary>
public sealed class SnailBlastOffManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.IntroStart: Goto(StateName.Intro); break;
            case StateStatus.GamePlayStart:
            case StateStatus.GamePlayFinish when AdvanceTurn(): Goto(StateName.GamePlay, TurnData<GameplayData>()); break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndGame); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init);
}
