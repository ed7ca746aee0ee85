using Pivran.Course;
using Pivran.Event;

namespace Pivran.Game.BEPV03;

public sealed record BEPV03EndTurnStateDependency(ItemBoard Board);

public sealed class BEPV03EndTurnState : GameState<BEPV03EndTurnStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.Board.Clear(visit);
        DebugPivran.Log(() => "Init from endturn");
        Raise(new BEPV03Event(GameEvent.Init));
    }
}

public sealed record BEPV03EndGameStateDependency(ItemBoard Board);

/// <summary>Ends the game with a score for each word that could be scored.</summary>
public sealed class BEPV03EndGameState : GameState<BEPV03EndGameStateDependency, Dictionary<int, int>?>
{
    protected override async Task Visit(Dictionary<int, int>? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "EndGaneState---------------");
        await Scene.Board.Clear(visit);
        var end = new LessonEndGameData { ShowAnimationEndGame = true, WordScores = data };
        Raise(new EventChannel(TypeEvent.EndGame, end));
    }
}
