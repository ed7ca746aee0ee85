namespace Pivran.Engine;

public enum LoadStatus { None, Succeeded, Failed }

/// <summary>One load from the catalogue, and its outcome once it has ended.</summary>
public sealed class AssetHandle<T> where T : class
{
    Package? package;

    internal AssetHandle(bool isValid) => IsValid = isValid;

    /// <summary>The handle of a load that never began.</summary>
    public static AssetHandle<T> Empty => new(isValid: false);

    /// <summary>False for the empty handle and after the release.</summary>
    public bool IsValid { get; private set; }

    public LoadStatus Status { get; private set; }

    public T? Result { get; private set; }

    public Exception? Error { get; private set; }

    /// <summary>Says that the asset is no longer needed. What was made of it stays whole.</summary>
    public void Release()
    {
        IsValid = false;
        package?.Release();
        package = null;
    }

    internal void Succeed(T asset, Package from)
    {
        Status = LoadStatus.Succeeded;
        Result = asset;
        package = from;
        from.Hold();
        if (!IsValid)
            Release();
    }

    internal void Fail(Exception error)
    {
        Status = LoadStatus.Failed;
        Error = error;
    }
}
