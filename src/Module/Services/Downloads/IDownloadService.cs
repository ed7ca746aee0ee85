namespace Pivran.Support.Download;

public interface IDownloadService
{
    /// <summary>Success gets the size as a long, error a text.</summary>
    void CheckSizeFile(ItemDownload? itemDownload);

    /// <summary>Progress gets a float percentage, or without a stated length a long count of bytes; success the path.</summary>
    void DownLoadFile(ItemDownload? itemDownload);

    /// <summary>
    /// Progress gets the float percentage of finished items; success and error a <c>Dictionary&lt;string, object&gt;</c> from
    /// address to path or error text. A list that is refused as a whole gives error a text.
    /// </summary>
    void DownLoadListFile(ListItemDownload? listItemDownload);
}
