namespace Pivran.Server;

/// <summary>A mistake in a source of the library, told so that its author can mend it.</summary>
/// <param name="place">"file(line)", the form that builds and editors link to.</param>
public sealed class SourceException(string place, string problem) : Exception($"{place}: {problem}")
{
    public string Place => place;

    public string Problem => problem;

    /// <summary>Further mistakes that were found with this one.</summary>
    public IReadOnlyList<SourceException> Others { get; init; } = [];

    /// <summary>What would not have stopped the build.</summary>
    public IReadOnlyList<SourceException> Warnings { get; init; } = [];
}
