namespace Pivran.Engine;

/// <summary>A catalogue's container: opened at its first use, and let go of when the last handle into it is released.</summary>
sealed class Package(Func<AssetStore> open)
{
    readonly Lock gate = new();
    AssetStore? store;
    int handles;

    /// <summary>Fails while the container has not been downloaded, and tries again the next time.</summary>
    public AssetStore Store
    {
        get
        {
            lock (gate)
                return store ??= open();
        }
    }

    public void Hold() => handles++;

    public void Release()
    {
        if (--handles == 0)
            Close();
    }

    /// <summary>The next use opens the file anew. Also after a failed load: a damaged file may be downloaded again.</summary>
    public void Close()
    {
        lock (gate)
            if (store is { Index.HasShared: false })
                store = null;
    }
}
