using Pivran.Support.Addressable;

namespace Pivran.Support.FeatureTheme;

/// <summary>Holds the current theme. There is none until somebody sets one.</summary>
public sealed class FeatureThemeService : ServiceBase, IFeatureThemeService
{
    FeatureThemeConfig? currentTheme;
    string currentThemeID = "";

    /// <summary>A theme load has ended, well or not.</summary>
    public bool IsInited { get; private set; }

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.FeatureTheme;

    public override bool IsServiceActive() => IsInited;

    public string? GetAsset(string key) => currentTheme?.ListElements.Find(element => element.key == key)?.asset;

    public List<FeatureThemeElement> GetElements(string prefix) =>
        currentTheme?.ListElements.FindAll(element => element.key.StartsWith(prefix, StringComparison.Ordinal)) ?? [];

    public void SetTheme(string? themeID)
    {
        var asked = currentThemeID = string.IsNullOrEmpty(themeID) ? "default" : themeID;
        var assets = SupportSystem.Require<IAddressableService>(SupportSystem.ServiceIDs.AddressableService);
        assets.LoadAssets<FeatureThemeConfig>($"theme/{asked}", load =>
        {
            // A slow load must not replace the theme that was chosen after it.
            if (asked == currentThemeID)
            {
                currentTheme = load.Result;
                IsInited = true;
            }
        });
    }
}
