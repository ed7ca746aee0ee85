using Pivran.Support.NativeBridge;

namespace Pivran.Course;

/// <summary>
/// The one place that clears up after a game, so that no game has to: multi-touch, the time scale, music and sounds.
/// Whoever started a game calls it. From then on the game raises nothing more.
/// </summary>
public static class GameCleanup
{
    /// <summary>How long a finished game is still drawn, for the celebration or the next cards to fade in over it.</summary>
    const float SecondsUntilCovered = 0.3f;

    /// <summary>For a game that has come to its end: it stops at once, and goes when what follows has covered it.</summary>
    public static void End(SceneObject? game)
    {
        if (game.IsMissing())
            return;

        game.GetAllInChildren<FSMSystem>(includeInactive: true).ForEach(machine => machine.Halt());
        RestoreSoundAndInput();
        Tweens.After(SecondsUntilCovered, game.DestroyNow).For(game);
    }

    /// <summary>For a game that is left, at whatever moment: it goes at once.</summary>
    public static void Close(SceneObject? game)
    {
        if (game.IsMissing())
            return;

        game.DestroyNow();
        RestoreSoundAndInput();
    }

    public static void RestoreSoundAndInput()
    {
        // A clip's done callback would call into the game long after it has gone.
        SoundManager.Existing?.Clear();
        Input.MultiTouch = true;
        Clock.TimeScale = AppVisibilityState.IsTimeStopped ? 0 : 1;
    }
}
