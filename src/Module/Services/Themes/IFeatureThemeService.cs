namespace Pivran.Support.FeatureTheme;

public interface IFeatureThemeService
{
    /// <summary>The address that the current theme gives the key; null without a theme or such a key.</summary>
    string? GetAsset(string key);
}
