namespace Pivran.Support;

/// <summary>One file of the older download service.</summary>
/// <param name="path_extract">The folder into which the file is unpacked; empty for none.</param>
public sealed record InfoItem(string url, string path, string path_extract = "");

/// <summary>What the callbacks of a job receive.</summary>
public sealed record InfoItemReturn(string url, string path, string path_extract);

/// <summary>One job. Progress gets a whole percentage, the rest an <see cref="InfoItemReturn"/>.</summary>
public sealed class ItemDownload
{
    public required InfoItem info_item;
    public Action<object>? successCallback, errorCallback, progressCallback, extractSuccessCallback, extractErrorCallback;
    public bool isPriority;

    internal InfoItemReturn Record => new(info_item.url, info_item.path, info_item.path_extract);

    /// <summary>Takes on the callers of a later job for the same address.</summary>
    internal void Absorb(ItemDownload later)
    {
        successCallback += later.successCallback;
        errorCallback += later.errorCallback;
        progressCallback += later.progressCallback;
        extractSuccessCallback += later.extractSuccessCallback;
        extractErrorCallback += later.extractErrorCallback;
        isPriority |= later.isPriority;
    }
}

/// <summary>Progress gets a float percentage; the rest get a list of records, the failed ones if there are any.</summary>
public sealed class ListItemDownload
{
    public List<InfoItem>? items;
    public Action<object>? successCallback, errorCallback, progressCallback, extractSuccessCallback, extractErrorCallback;

    internal IEnumerable<ItemDownload> ToJobs()
    {
        var files = items ?? [];
        var downloads = new Tally(files.Count, successCallback, errorCallback, progressCallback);
        var unpackings = new Tally(files.Count, extractSuccessCallback, extractErrorCallback, null);
        return files.Select(file => new ItemDownload
        {
            info_item = file,
            successCallback = downloads.Succeed,
            errorCallback = downloads.Fail,
            extractSuccessCallback = unpackings.Succeed,
            extractErrorCallback = unpackings.Fail,
        });
    }

    sealed class Tally(int total, Action<object>? onSuccess, Action<object>? onError, Action<object>? onProgress)
    {
        readonly List<InfoItemReturn> succeeded = [], failed = [];

        int Ended => succeeded.Count + failed.Count;

        public void Succeed(object record)
        {
            succeeded.Add((InfoItemReturn)record);
            Log.Guard(onProgress, (object)((float)Ended / total * 100));
            AnswerAfterLast();
        }

        public void Fail(object record)
        {
            failed.Add((InfoItemReturn)record);
            AnswerAfterLast();
        }

        void AnswerAfterLast()
        {
            if (Ended == total)
                (failed.Count == 0 ? onSuccess : onError)?.Invoke(failed.Count == 0 ? succeeded : failed);
        }
    }
}
