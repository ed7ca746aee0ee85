namespace Pivran.Game.VARirerad;

/// <summary>What Zur and the monster throw in each turn of the running game.</summary>
public static class HandleAttackTurnController
{
    static List<ConfigAttackTurn> configAttackTurns = [];

    static HandleAttackTurnController() => Runtime.OnReset(() => configAttackTurns = []);

    public static void SetConfigAttackTurns(List<ConfigAttackTurn> turns) => configAttackTurns = turns;

    public static ConfigAttackTurn GetConfigAttackTurnByIndex(int index) => configAttackTurns[index];
}
