using Pivran.Support;
using Pivran.Support.FeatureTheme;

namespace Pivran.Tools.Testers;

/// <summary>Sets the default theme, and then enables the elements that follow it.</summary>
public sealed class ThemeTester : Component, INeedsServer
{
    [Scene] SceneObject themed;

    protected override void OnStart() => ShowTheme().Forget();

    async Task ShowTheme()
    {
        var themes = SupportSystem.Require<FeatureThemeService>(SupportSystem.ServiceIDs.FeatureTheme);
        themes.SetTheme("default");
        await Wait.Until(themes.IsServiceActive, DestroyToken);
        themed.SetActive(true);
    }
}
