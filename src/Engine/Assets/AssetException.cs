namespace Pivran.Engine;

/// <summary>A file that cannot become an asset; the message begins with the place.</summary>
public sealed class AssetException(string place, string problem, Exception? cause = null)
    : Exception($"{place}: {problem}", cause)
{
    /// <summary>The file, and where it is known, ":" and the line.</summary>
    public string Place => place;

    public string Problem => problem;

    /// <summary>Further mistakes that were found with this one.</summary>
    public IReadOnlyList<AssetException> Others { get; internal set; } = [];
}
