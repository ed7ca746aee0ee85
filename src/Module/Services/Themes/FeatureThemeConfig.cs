namespace Pivran.Support.FeatureTheme;

/// <summary>A seasonal look: which asset each themed element shows. Its address is "theme/" and the theme's id.</summary>
[Scene]
public sealed class FeatureThemeConfig
{
    [Scene] public string ThemeName = "";
    [Scene] public List<FeatureThemeElement> ListElements = [];
}

[Scene]
public sealed class FeatureThemeElement
{
    [Scene] public string key;

    /// <summary>The address of an asset of any kind; whoever shows it loads it.</summary>
    [Scene] public string asset;
}
