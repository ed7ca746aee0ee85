/// <summary>Counts over the pages of a story.</summary>
public sealed class MetadataStatistics
{
    /// <summary>
    /// Nothing here ties the totals to one another or to the two path lists; each is set on its own
    /// and starts at zero.
    /// </summary>
    public int TotalPages { get; set; }
    public int TotalElements { get; set; }
    public int TotalTextBlocks { get; set; }
    public int TotalTouchAreas { get; set; }
    public int TotalStarHints { get; set; }
    public int UniqueWords { get; set; }
    public List<string> RequiredSpritePaths { get; set; } = [];
    public List<string> RequiredAudioPaths { get; set; } = [];

    /// <summary>
    /// Prints only the lengths of the path lists, so neither list may be null when this runs.
    /// </summary>
    public override string ToString() =>
        $"Pages: {TotalPages}, Elements: {TotalElements}, TextBlocks: {TotalTextBlocks}, "
        + $"TouchAreas: {TotalTouchAreas}, StarHints: {TotalStarHints}, "
        + $"UniqueWords: {UniqueWords}, Sprites: {RequiredSpritePaths.Count}, Audio: {RequiredAudioPaths.Count}";
}
