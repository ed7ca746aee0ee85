namespace Pivran.Testing;

/// <summary>Has nothing to answer, only time to talk. The arrow on Next nudges all the while.</summary>
[PlayerOf("OpenQuestion")]
public sealed class OpenQuestionPlayer : GamePlayer
{
    public override bool SeesOtherHelp => true;
}
