namespace Pivran.Support;

public enum AssetType { Sprite, Audio, Json, Video }

/// <summary>One asset of a bundle, and where the bundle comes from when it is not on the device.</summary>
public record struct RecordBundleInfo
{
    public string? bundle_name;

    /// <summary>Only the part after the last slash is looked for in the bundle.</summary>
    public string? asset_name;
    public string? bundle_local_path;
    public string? bundle_download_link;

    /// <summary>Gets 1 when the file is there.</summary>
    public Action<int>? on_done;

    /// <summary>Gets the download's record, or null when there is no address.</summary>
    public Action<object?>? on_failed;

    /// <summary>Gets a whole percentage.</summary>
    public Action<int>? on_progress;
    public string? lesson_id;
    public int game_id;
    public string? log_caller;
    public AssetType asset_type;
}
