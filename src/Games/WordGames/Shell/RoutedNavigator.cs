namespace Pivran.XQ5;

/// <summary>A navigator that counts the turns and ends its game. <c>GetData</c> is the game's table of events.</summary>
public abstract class RoutedNavigator : Navigator
{
    /// <summary>The answer to an event that leaves the current state entered.</summary>
    protected static (string State, object? Data) Stay => ("", null);

    /// <summary>Silences the game and reports it as played through.</summary>
    protected static (string State, object? Data) EndGame(bool showAnimationEndGame)
    {
        SoundCommand.Play(SoundChannel.STOP_ALL_SOUND_BY_DESTROY, null);
        GameEnd.Announce(showAnimationEndGame);
        return Stay;
    }

    /// <summary>For a game whose last state reports the end itself.</summary>
    protected static (string State, object? Data) SilenceAndEnter(string state, object? data = null)
    {
        SoundCommand.Play(SoundChannel.STOP_ALL_SOUND_BY_DESTROY, null);
        return (state, data);
    }

    /// <summary>Counts on. False when the last turn has been played.</summary>
    protected bool AdvanceTurn(Adapter adapter) => ++turn < adapter.GetMaxTurn();

    protected override void OnDestroy() => Tweens.KillUnder(Owner);
}
