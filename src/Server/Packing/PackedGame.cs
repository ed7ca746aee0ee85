namespace Pivran.Server;

/// <summary>A game whose archive lies in the games folder of the media.</summary>
/// <param name="Group">Games of one group can be tried with each other's activities.</param>
public sealed record PackedGame(int Id, string Name, string Group, string Version, string File)
{
    /// <summary>Where its sources lie, below src.</summary>
    internal string Folder { get; init; } = "";

    /// <summary>The name of the scene with which it starts.</summary>
    internal string Address { get; init; } = "";
}
