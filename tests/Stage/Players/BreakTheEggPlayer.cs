namespace Pivran.Testing;

/// <summary>Sees the egg in the middle wriggle and hop while the others sleep.</summary>
[PlayerOf("BreakTheEgg")]
public sealed class BreakTheEggPlayer : GamePlayer
{
    public override bool SeesOtherHelp => true;
}
