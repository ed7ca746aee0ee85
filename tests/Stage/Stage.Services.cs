using Newtonsoft.Json;
using Pivran.Game.Helper;
using Pivran.Support;
using Pivran.Support.Addressable;

namespace Pivran.Testing;

public sealed partial class Stage
{
    static string ManifestPath => Path.Combine(Folders.Packaged, "ab_info.json");

    /// <summary>Wakes a service host with every service, as the module's scene does.</summary>
    public SupportSystem StartServices()
    {
        AssumeAssetGroups();
        return new SceneObject(nameof(SupportSystem)).Add<SupportSystem>();
    }

    /// <summary>Packages a manifest whose groups are to be had from the media server as "groups/NAME.zip".</summary>
    public void PackageManifest(string version, params string[] groups) => Files.Write(ManifestPath, JsonConvert.SerializeObject(
        new AddressableManifest
        {
            version = version,
            groups = [.. groups.Select(name =>
                new AddressableGroupInfo { groupName = name, downloadUrl = $"groups/{name}.zip", version = version })],
        }));

    /// <summary>Unless the test has packaged a manifest of its own, the groups count as downloaded: assets come from the sources.</summary>
    void AssumeAssetGroups()
    {
        if (File.Exists(ManifestPath))
            return;

        PackageManifest(version: "", [.. AddressableHelper.RequiredGroups]);
        foreach (var group in AddressableHelper.RequiredGroups)
        {
            Files.Write(Path.Combine(Catalogue.GroupFolder, $"{group}_assets"), "");
            SimpleStorageHelper.SetBoolForKey($"AG_Downloaded_{group}", true);
        }
    }
}
