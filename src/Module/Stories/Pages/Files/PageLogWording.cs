namespace Pivran.Manager.Story.Shared;

/// <summary>The log texts of pipeline and provider that differ between the kinds of story. Monitoring knows them.</summary>
public sealed record PageLogWording
{
    public static PageLogWording Usual { get; } = new();

    public string BundleFailed { get; init; } = "Không thể load bundle";
    public string CountFailed { get; init; } = "Lỗi khi đếm số trang";
    public string PageFailed { get; init; } = "Lỗi khi load trang";
    public string ParseFailed { get; init; } = "JSON parsing failed";
    public string NoRecord { get; init; } = "Không thể parse JSON cho trang";
    public string NotInitialized { get; init; } = "Provider not initialized";
    public string ConversionFailed { get; init; } = "Failed to convert metadata for page";
    public string Loaded { get; init; } = "Successfully loaded";

    /// <summary>Makes the text from the name of the page's file and the page's number, counted from 1.</summary>
    public Func<string, int, string> PageMissing { get; init; } = (name, _) => $"File {name} not found in bundle";
}
