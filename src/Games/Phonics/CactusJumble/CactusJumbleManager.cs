namespace Pivran.Game.CactusJumble;

/// <summary>Cactus jumble: the child swaps potted cacti until their letters spell the word, and then they dance.</summary>
public sealed class CactusJumbleManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.IntroStart: Goto(StateName.Intro); break;
            case StateStatus.GamePlayStart:
            case StateStatus.GamePlayFinish when AdvanceTurn(): Goto(StateName.GamePlay, TurnData<GamePlayStateData>()); break;
            case StateStatus.GamePlayFinish: Goto(StateName.EndGame); break;
        }
    }

    /// <summary>Only the first turn begins here; the others go straight to their play.</summary>
    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitStateData>());
}
