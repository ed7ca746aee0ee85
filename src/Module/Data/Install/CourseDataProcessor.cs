namespace Pivran.Data.CourseInstall;

public sealed class CourseDataProcessor
{
    /// <summary>Null when the file is no bundle.</summary>
    public Task<AssetContainer?> ProcessPackage(string path) => AssetBundleHelper.Instance.LoadBundleAsync(path);

    /// <summary>Bundles are cached by their path, and the course's next version may arrive under the same one.</summary>
    public void ReleasePackage(string path) => AssetBundleHelper.Instance.UnloadBundle(path);
}
