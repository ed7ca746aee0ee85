namespace Pivran.Support.Download;

/// <summary>Gathers the outcomes of a list's items and answers for the list after the last one.</summary>
sealed class ListTally(ListItemDownload list, int total)
{
    readonly Dictionary<string, object> outcomes = [];
    readonly Lock listLock = new();
    int finished;
    bool anyFailed;

    public void Count(string url, object outcome, bool succeeded)
    {
        lock (listLock)
        {
            outcomes[url] = outcome;
            anyFailed |= !succeeded;
            var isLast = ++finished == total;
            Log.Guard(list.ProgressCallback, (object)((float)finished / total * 100));
            if (isLast)
                (anyFailed ? list.ErrorCallback : list.SuccessCallback)?.Invoke(outcomes);
        }
    }
}
