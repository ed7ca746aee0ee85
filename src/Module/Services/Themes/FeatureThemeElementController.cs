using Pivran.Support;
using Pivran.Support.FeatureTheme;

/// <summary>The base of elements that show what the current theme has for their key, or hide when it has nothing.</summary>
public class FeatureThemeElementController : Component
{
    /// <summary>When the theme is applied: in the first frame after each enabling, or in the enabling itself.</summary>
    public enum eThemeLoadType { Update, Enable }

    [Scene] public string? key;
    [Scene] public eThemeLoadType loadType = eThemeLoadType.Enable;

    IFeatureThemeService? themeService;
    bool isUpdated;

    public virtual void UpdateUI() => Owner.SetActive(false);

    /// <summary>Blocks until the asset is loaded; null when the theme has none of that kind for the key.</summary>
    protected T? GetAsset<T>() where T : class
    {
        themeService ??= SupportSystem.Find<IFeatureThemeService>(SupportSystem.ServiceIDs.FeatureTheme);
        return !string.IsNullOrEmpty(key) && themeService?.GetAsset(key) is { } address ? Catalogue.LoadNow<T>(address) : null;
    }

    protected override void OnEnable()
    {
        isUpdated = loadType == eThemeLoadType.Enable;
        if (isUpdated)
            UpdateUI();
    }

    protected override void OnFrame()
    {
        if (isUpdated)
            return;

        isUpdated = true;
        UpdateUI();
    }
}
