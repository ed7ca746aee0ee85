using Pivran.Event;

namespace Pivran.Testing;

/// <summary>The check plays without the scoring server, and then the game says so and closes.</summary>
[PlayerOf("SayIt")]
public sealed class SayItPlayer : GamePlayer
{
    public override TypeEvent Ending => TypeEvent.CloseGame;
}
